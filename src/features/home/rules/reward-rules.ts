/**
 * Holds the reward rules as a flat list of blocks, where `kind` tells which other field a block
 * carries: `text`, `items` or `rows`. Small builders turn short names into blocks, and the list
 * below puts them in reading order. Blocks hold text keys and not finished text, so the list is
 * built once, when the module loads. Order is the only structure: a chapter or label isn't linked
 * to the blocks that follow it.
 */
export type Block =
  | { kind: 'title' | 'chapter' | 'label' | 'text' | 'note'; text: string }
  | { kind: 'list'; items: string[] }
  | { kind: 'steps'; items: string[] }
  | { kind: 'table'; rows: [string, string][] }

/**
 * `map` also hands over an index and the array, so a second parameter here would receive them in
 * `list` and `steps`.
 */
const key = (name: string) => `rules.${name}`
/**
 * Takes the kind first and returns a builder for it: `block('note')('footer')` gives a note with
 * the text `rules.footer`.
 */
const block =
  (kind: 'title' | 'chapter' | 'label' | 'text' | 'note') =>
  (name: string): Block => ({ kind, text: key(name) })

const chapter = block('chapter')
const label = block('label')
const text = block('text')
const note = block('note')
const list = (...names: string[]): Block => ({ kind: 'list', items: names.map(key) })
const steps = (...names: string[]): Block => ({ kind: 'steps', items: names.map(key) })

/**
 * The first row is the heading, and four numbered rows follow. The return type keeps each row a
 * pair, where TypeScript would otherwise infer a plain string array.
 */
const ratioTable: Block = {
  kind: 'table',
  rows: [
    [key('tableHeaderTime'), key('tableHeaderRatio')],
    ...[1, 2, 3, 4].map((row): [string, string] => [key(`tableRow${row}Time`), key(`tableRow${row}Ratio`)]),
  ],
}

/**
 * Day 2 gives the label `section3Day2`, the text `section3Day2Task` and the note that all days
 * share. It returns an array, which `flatMap` spreads into the document.
 */
const day = (number: number) => [
  label(`section3Day${number}`),
  text(`section3Day${number}Task`),
  note('section3TaskNote'),
]

/** The rules document, from top to bottom. */
export const rewardRules: Block[] = [
  { kind: 'title', text: key('docTitle') },
  text('docIntro1'),
  text('docIntro2'),
  text('docIntro3'),
  chapter('chapter1'),
  text('chapter1Intro'),
  ratioTable,
  label('importantNote'),
  list('noteStockOnly', 'notePrincipalNoWithdraw', 'noteMax500'),
  chapter('chapter2'),
  text('chapter2Intro'),
  list('batch1', 'batch2', 'batch3'),
  label('splitRuleLabel'),
  list('noteSingleMax50', 'noteAutoSplit'),
  label('exampleLabel'),
  text('exampleIntro'),
  text('exampleGet'),
  text('exampleSystem'),
  list('exampleBatch1', 'exampleBatch2', 'exampleBatch3'),
  chapter('chapter3'),
  label('section1Title'),
  list('section1Unlock', 'section1Valid'),
  text('section1Desc'),
  label('section2Title'),
  list('section2Valid'),
  text('section2Intro'),
  steps('section2Item1', 'section2Item2'),
  label('tradeReq'),
  text('section2Note'),
  label('section3Title'),
  text('section3Intro1'),
  text('section3Intro2'),
  ...[1, 2, 3].flatMap(day),
  label('importantNote'),
  list('section3Note1', 'section3Note2'),
  note('section3Valid'),
  chapter('chapter4'),
  text('chapter4Intro'),
  steps('limitAbnormal', 'limitMinAmount'),
  note('footer'),
]
