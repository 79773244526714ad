export interface Mail {
  to: string
  subject: string
  text: string
  /** The one-time code that the mail carries, if any. */
  code?: string
  time: number
}

/** Every mail and text message that the platform would have sent. */
export class Inbox {
  readonly mails: Mail[] = []

  constructor(private readonly now: () => number) {}

  deliver(mail: Omit<Mail, 'time'>): void {
    this.mails.unshift({ ...mail, time: this.now() })
  }

  of(address?: string): Mail[] {
    return address ? this.mails.filter(mail => mail.to.toLowerCase() === address.toLowerCase()) : this.mails
  }
}
