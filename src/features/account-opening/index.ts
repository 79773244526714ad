export { feeOf } from './fees/fees'
export { dollars, useFees } from './fees/use-fees'
export { askStanding, formFor, type Standing } from './standing'
