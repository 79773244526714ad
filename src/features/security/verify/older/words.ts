/** The keys of the texts on an e-mail check. */
export interface EmailCheckWords {
  title: string
  topDesc: string
  codeTitle: string
  codePlaceholder: string
  gettingCode: string
  codeSent: string
  waitReget: string
  input6Code: string
  submit: string
}

export const passwordWords: EmailCheckWords = {
  title: 'passwordVerify.title',
  topDesc: 'passwordVerify.topDesc',
  codeTitle: 'passwordVerify.codeTitle',
  codePlaceholder: 'passwordVerify.codePlaceholder',
  gettingCode: 'passwordVerify.gettingCode',
  codeSent: 'passwordVerify.codeSent',
  waitReget: 'passwordVerify.waitReget',
  input6Code: 'passwordVerify.input6Code',
  submit: 'passwordVerify.submit',
}
