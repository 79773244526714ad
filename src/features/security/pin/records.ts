declare module '@/api/operations' {
  interface Operations {
    /** 1 right, 0 none is set, -1 wrong, -11 locked after too many. */
    checkTradePass: { sends: { tradePass: string }; gives: { resultCode: number } }
  }
}

export {}
