/** The address and code that the first step proved; the code never reaches the phone's storage. */
export interface ForgetInfo {
  email: string
  verificationCode: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    forgetInfo: ForgetInfo
  }
}
