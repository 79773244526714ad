/** The address and code that the first step proved. */
export interface ForgetInfo {
  email: string
  verificationCode: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    forgetInfo: ForgetInfo
  }
}
