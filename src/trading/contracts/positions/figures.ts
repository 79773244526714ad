import { t } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { pairOf } from '@/market/contracts/names'
import { sizeIn } from '../amounts'
import type { ContractPosition } from '../records'
import { contractUnit, unitLabel } from '../unit'

/** So many contracts of a position in the unit that the user reads, with its name: 0.051 BTC. */
export function sizeText(position: ContractPosition, contracts = position.volume): string {
  const { multiplier, avgPrice, contractName } = position
  const size = sizeIn(contractUnit.value, { contracts, multiplier, price: avgPrice })
  return `${size} ${unitLabel(contractUnit.value, pairOf(contractName))}`
}

export const openingFigures = (position: ContractPosition) => [
  { label: t('ct.positionSize'), value: sizeText(position) },
  { label: t('ct.ctNew.averageOpeningPrice'), value: amountText(position.avgPrice) },
  {
    label: t('ct.ctNew.positionMargin'),
    value: `${fixedText(position.holdAmount)} ${pairOf(position.contractName).quote}`,
  },
]
