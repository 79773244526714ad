/*
 * Decides what a tap on a service leads to, without doing it: `openingOf` takes a menu entry and
 * the user's standing and returns an `Opening` for the caller to carry out. Bank entries go
 * through `bankOpening`, the rest through a table, and what no rule mentions opens as a plain
 * service.
 */
import type { HandedRecords } from '@/kit/hand-over'
import type { NamedTarget } from '@/router/pages'
import type { ServiceMenuEntry } from './menu'

export type ServiceQuestion =
  'openBankAccount' | 'noBankAccount' | 'apiOnComputer' | 'developerOnComputer' | 'stockOpened' | 'stockNeedsCheck'

/** What a tap on a service leads to. */
export type Opening =
  | { kind: 'service' }
  | { kind: 'bankIsOpen' }
  | { kind: 'question'; question: ServiceQuestion }
  | ({ kind: 'page' } & NamedTarget)
  | { kind: 'bankTab'; begin: HandedRecords['bankJumpParams'] }
  | { kind: 'stockTab'; begin: HandedRecords['stockJumpParams'] }
  | { kind: 'exchangeTab'; begin: HandedRecords['currencyExchangeJumpParams'] }

const ask = (question: ServiceQuestion): Opening => ({ kind: 'question', question })
const page = (target: NamedTarget): Opening => ({ kind: 'page', ...target })
const inBank = (type: HandedRecords['bankJumpParams']['type']): Opening => ({ kind: 'bankTab', begin: { type } })
const inStocks = (type: HandedRecords['stockJumpParams']['type']): Opening => ({ kind: 'stockTab', begin: { type } })

/**
 * Read only once the account is open. Bank entries without a row, such as 'receive' or 'autoCoin',
 * then open as plain services.
 */
const withBankAccount: Partial<Record<ServiceMenuEntry['path'], Opening>> = {
  bankCreate: { kind: 'bankIsOpen' },
  pay: inBank('pay'),
  bankAddAccount: inBank('addAccount'),
  bankCancelAccount: inBank('cancelAccount'),
}

const otherServices: Partial<Record<ServiceMenuEntry['path'], Opening>> = {
  apiReceive: ask('apiOnComputer'),
  developer: ask('developerOnComputer'),
  usUS: inStocks('US'),
  usHK: inStocks('HK'),
  stockTransfer: inStocks('transfer'),
  stockDividend: page({ name: 'orderHistory', params: { type: 'STOCK' } }),
  dca: { kind: 'exchangeTab', begin: { type: 'menuList' } },
}

export interface Standing {
  isBankOpened: boolean
  /** The bank application's status. */
  bankStatus: number
  hasAdvancedAuth: boolean
}

/**
 * An open account outweighs the status. Otherwise 5 and 4 lead to the result page, and any other
 * status asks: 3 with 'receive' gives 'openBankAccount', while 'bankCancelAccount' gives
 * 'noBankAccount'.
 */
function bankOpening(path: ServiceMenuEntry['path'], { isBankOpened, bankStatus }: Standing): Opening {
  if (isBankOpened) return withBankAccount[path] ?? { kind: 'service' }
  if (bankStatus === 5) return page({ name: 'openAccountSuccess', params: { status: 'opening' } })
  if (bankStatus === 4) return page({ name: 'openAccountSuccess', params: { status: 'refuse' } })
  return ask(path === 'bankCancelAccount' ? 'noBankAccount' : 'openBankAccount')
}

/**
 * `relayOn` is checked before the path, so a bank entry never reaches `otherServices`.
 */
export function openingOf({ path, relayOn }: ServiceMenuEntry, standing: Standing): Opening {
  if (relayOn === 'bank') return bankOpening(path, standing)
  if (path === 'stockAccount') return ask(standing.hasAdvancedAuth ? 'stockOpened' : 'stockNeedsCheck')
  return otherServices[path] ?? { kind: 'service' }
}
