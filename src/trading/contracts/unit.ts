import { ref } from 'vue'
import { t } from '@/i18n'
import { sessionEnd } from '@/store/session-life'
import { quotedName } from '@/market/contracts/names'
import { type ContractUnit } from './amounts'

/** In what the user reads and enters quantities of contracts. */
export const contractUnit = ref<ContractUnit>('QUOTE')
sessionEnd.add(() => (contractUnit.value = 'QUOTE'))

/** The key of the unit's name, where it is not a coin's code. */
export const contractsKey = 'nt.contractUnitAbbr'

/** What stands behind a quantity. */
export const unitLabel = (unit: ContractUnit, { base, quote }: { base: string; quote: string }): string =>
  ({ QUOTE: quote, BASE: quotedName(base), CONTRACT: t(contractsKey) })[unit]
