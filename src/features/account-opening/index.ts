export type { OpeningFeeInfo } from './records'
