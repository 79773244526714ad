declare module '@/api/operations' {
  interface Operations {
    /** Scores the chosen options, named by their ids in the order of the questions. */
    submitUserAnswers: { sends: { answers: number[] }; gives: { go: boolean } }
    confirmRiskDisclosure: { sends: { acknowledge: boolean }; gives: null }
  }
}

export {}
