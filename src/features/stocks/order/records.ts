declare module '@/api/operations' {
  interface Operations {
    /** Tells the platform that somebody wanted to trade in an account of their own. */
    switchLog: { sends: { transferDirection: 'personal' }; gives: null }
  }
}
export {}
