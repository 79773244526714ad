export { feeOf } from './fees/fees'
export { formFor } from './standing'
export type { OpeningFeeInfo } from './records'
