export { feeOf } from './fees/fees'
export { dollars, useFees } from './fees/use-fees'
export { openForm } from './lead-on'
export { askStanding, type Standing } from './standing'
