import type { TextKey } from '@/i18n'

export type Block =
  | { kind: 'title' | 'chapter' | 'label' | 'text' | 'note'; text: TextKey }
  | { kind: 'list'; items: TextKey[] }
  | { kind: 'steps'; items: TextKey[] }
  | { kind: 'table'; rows: [TextKey, TextKey][] }

const block =
  (kind: 'title' | 'chapter' | 'label' | 'text' | 'note') =>
  (text: TextKey): Block => ({ kind, text })

const chapter = block('chapter')
const label = block('label')
const text = block('text')
const note = block('note')
const list = (...items: TextKey[]): Block => ({ kind: 'list', items })
const steps = (...items: TextKey[]): Block => ({ kind: 'steps', items })

const ratioTable: Block = {
  kind: 'table',
  rows: [
    ['rules.tableHeaderTime', 'rules.tableHeaderRatio'],
    ['rules.tableRow1Time', 'rules.tableRow1Ratio'],
    ['rules.tableRow2Time', 'rules.tableRow2Ratio'],
    ['rules.tableRow3Time', 'rules.tableRow3Ratio'],
    ['rules.tableRow4Time', 'rules.tableRow4Ratio'],
  ],
}

const day = (title: TextKey, task: TextKey) => [label(title), text(task), note('rules.section3TaskNote')]

/** The rules document, from top to bottom. */
export const rewardRules: Block[] = [
  { kind: 'title', text: 'rules.docTitle' },
  text('rules.docIntro1'),
  text('rules.docIntro2'),
  text('rules.docIntro3'),
  chapter('rules.chapter1'),
  text('rules.chapter1Intro'),
  ratioTable,
  label('rules.importantNote'),
  list('rules.noteStockOnly', 'rules.notePrincipalNoWithdraw', 'rules.noteMax500'),
  chapter('rules.chapter2'),
  text('rules.chapter2Intro'),
  list('rules.batch1', 'rules.batch2', 'rules.batch3'),
  label('rules.splitRuleLabel'),
  list('rules.noteSingleMax50', 'rules.noteAutoSplit'),
  label('rules.exampleLabel'),
  text('rules.exampleIntro'),
  text('rules.exampleGet'),
  text('rules.exampleSystem'),
  list('rules.exampleBatch1', 'rules.exampleBatch2', 'rules.exampleBatch3'),
  chapter('rules.chapter3'),
  label('rules.section1Title'),
  list('rules.section1Unlock', 'rules.section1Valid'),
  text('rules.section1Desc'),
  label('rules.section2Title'),
  list('rules.section2Valid'),
  text('rules.section2Intro'),
  steps('rules.section2Item1', 'rules.section2Item2'),
  label('rules.tradeReq'),
  text('rules.section2Note'),
  label('rules.section3Title'),
  text('rules.section3Intro1'),
  text('rules.section3Intro2'),
  ...day('rules.section3Day1', 'rules.section3Day1Task'),
  ...day('rules.section3Day2', 'rules.section3Day2Task'),
  ...day('rules.section3Day3', 'rules.section3Day3Task'),
  label('rules.importantNote'),
  list('rules.section3Note1', 'rules.section3Note2'),
  note('rules.section3Valid'),
  chapter('rules.chapter4'),
  text('rules.chapter4Intro'),
  steps('rules.limitAbnormal', 'rules.limitMinAmount'),
  note('rules.footer'),
]
