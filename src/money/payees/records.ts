/** Another user of the app, as the platform names them to a payer. */
export interface FoundUser {
  /** The platform's own number, which payments to a balance name. Nobody sees it. */
  uid: string
  userName: string
  email: string
  avatar: string
  /** The two have sent each other money before. */
  isTrade?: boolean
}

/** With the e-mail address or user id that the payer entered: by nothing else can they be looked up again. */
export interface Payee extends FoundUser {
  entry: string
}

/** Exactly one of the two is given. */
export interface UserName {
  email: string | null
  /** The user id that people see. */
  frontUid: string | null
}

/** An address on a blockchain, as the address book hands it back to the form that asked for one. */
export interface PickedAddress {
  address: string
  /** As the platform names it. */
  network: string
  /** Empty where the network takes none. */
  memo: string
  /** What the user calls the address; may be empty. */
  name: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** Taken by the form when it shows again, or by the new one that the address book opens. */
    pickedAddress: PickedAddress
    /** The same for another user: an e-mail address or user id, as `findUser` takes it. */
    pickedPayee: { account: string }
  }
}

declare module '@/api/operations' {
  interface Operations {
    getWithdrawDestinationUserInfo: { sends: UserName; gives: FoundUser }
  }
}
