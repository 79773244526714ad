import type { TextKey } from '@/i18n'

interface Piece {
  text: TextKey
  marked?: true
}

const piece = (text: TextKey, marked?: true): Piece => ({ text, marked })

/** The headline of the stage popup; an unknown stage reads like the second one. */
export function stageHeadline(stage: number): Piece[][] {
  if (stage === 1)
    return [[piece('frules.heroTitle1'), piece('frules.heroTitle1Highlight', true), piece('frules.heroTitle1Suffix')]]
  if (stage === 4) return [[piece('frules.heroTitle4Line1')], [piece('frules.heroTitle4Line2', true)]]
  if (stage === 3) {
    const third = [piece('frules.heroTitle3'), piece('frules.heroTitle3Highlight', true)]
    return [[...third, piece('frules.heroTitle3Suffix'), piece('frules.heroTitle3End', true)]]
  }
  const second = [
    piece('frules.heroTitle2'),
    piece('frules.heroTitle2Highlight', true),
    piece('frules.heroTitle2Suffix'),
  ]
  if (stage === 2) return [[...second, piece('frules.heroTitle2End', true)]]
  return [[...second, piece('frules.heroTitle100Get'), piece('frules.heroTitleDefaultEnd', true)]]
}

export const activityRules: { text: TextKey; items?: TextKey[]; bullets?: true }[] = [
  { text: 'frules.rule1' },
  { text: 'frules.rule2', items: ['frules.rule2Item1', 'frules.rule2Item2'], bullets: true },
  { text: 'frules.rule3' },
  { text: 'frules.rule4', items: ['frules.rule4Item1', 'frules.rule4Item2'] },
  { text: 'frules.rule5' },
  { text: 'frules.rule6' },
  { text: 'frules.rule7' },
]
