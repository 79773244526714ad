declare module '@/api/operations' {
  interface Operations {
    setUserName: { sends: { userName: string }; gives: null }
    /** The address of an uploaded picture. */
    setUserPicture: { sends: { avatar: string }; gives: null }
    deactivateAccount: { sends: object; gives: null }
  }
}

export {}
