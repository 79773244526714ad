import type { TextKey } from '@/i18n'

/** The keys of the texts on an e-mail check. */
export interface EmailCheckWords {
  title: TextKey
  topDesc: TextKey
  codeTitle: TextKey
  codePlaceholder: TextKey
  gettingCode: TextKey
  codeSent: TextKey
  waitReget: TextKey
  input6Code: TextKey
  submit: TextKey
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
