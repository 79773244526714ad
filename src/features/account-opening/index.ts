export { formFor } from './standing'
export type { OpeningFeeInfo } from './records'
