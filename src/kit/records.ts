declare module '@/api/operations' {
  interface Operations {
    signOut: { sends: object; gives: null }
    /** Sends the user's push messages to this phone. */
    BindDevice: { sends: { appType: string; deviceId: string }; gives: null }
    /** The code of the link or campaign that brought the user; empty without one. */
    getLinkCode: { sends: object; gives: string }
  }
}

export {}
