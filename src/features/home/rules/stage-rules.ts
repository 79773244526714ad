/**
 * Composes the stage popup's headline and lists the activity rules, both as text keys. A headline
 * is an array of lines, each an array of pieces, so a marked piece can stand within a line.
 */
interface Piece {
  text: string
  marked?: true
}

const piece = (name: string, marked?: true): Piece => ({ text: `frules.${name}`, marked })

/** The headline of the stage popup; an unknown stage reads like the second one. */
export function stageHeadline(stage: number): Piece[][] {
  if (stage === 1) return [[piece('heroTitle1'), piece('heroTitle1Highlight', true), piece('heroTitle1Suffix')]]
  if (stage === 4) return [[piece('heroTitle4Line1')], [piece('heroTitle4Line2', true)]]
  if (stage === 2 || stage === 3) {
    // Stage 3 reads `heroTitle3`, `heroTitle3Highlight`, `heroTitle3Suffix` and `heroTitle3End`,
    // with the second and the last marked.
    const name = `heroTitle${stage}`
    return [[piece(name), piece(`${name}Highlight`, true), piece(`${name}Suffix`), piece(`${name}End`, true)]]
  }
  // Any other number borrows the first three pieces of stage 2 but closes with two of its own.
  const second = [piece('heroTitle2'), piece('heroTitle2Highlight', true), piece('heroTitle2Suffix')]
  return [[...second, piece('heroTitle100Get'), piece('heroTitleDefaultEnd', true)]]
}

export const activityRules = [
  { text: 'frules.rule1' },
  { text: 'frules.rule2', items: ['frules.rule2Item1', 'frules.rule2Item2'], bullets: true },
  { text: 'frules.rule3' },
  { text: 'frules.rule4', items: ['frules.rule4Item1', 'frules.rule4Item2'] },
  { text: 'frules.rule5' },
  { text: 'frules.rule6' },
  { text: 'frules.rule7' },
]
