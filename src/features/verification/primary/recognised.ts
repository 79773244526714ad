import { handOver } from '@/kit/hand-over'

/** What the platform read from an identity card. It travels in memory alone. */
export interface RecognisedCard {
  idNumber?: string
  name?: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    recognisedCard: RecognisedCard
  }
}

export const passCard = (card: RecognisedCard) => handOver.put('recognisedCard', card)
export const forgetCard = () => handOver.remove('recognisedCard')
export const passedCard = (): RecognisedCard => handOver.peek('recognisedCard') ?? {}
