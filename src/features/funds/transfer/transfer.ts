import type { PageOptions } from '@/host/pages'
import type { TextKey } from '@/i18n'
import type { TransferFailureReport } from '@/kit/transfer-alert'
import { dec } from '@/lib/decimal'
import type { BankAccount } from '@/money/bank/records'
import type { BankToBankRequest, FundsAndBankRequest } from '@/money/bank/transfer-records'

/** One of the user's own accounts: the two on the platform, and those at the bank. */
export interface Account {
  id: string
  kind: 'FUNDS' | 'CONTRACT' | 'BANK'
  name: string
  /** What can be moved; nothing while it is unknown. */
  available?: string
  /** What the bank calls its owner. */
  customerId?: string
}

/** The ids of both accounts. */
export interface Ends {
  from: string
  to: string
}

/** Coins between the platform's accounts. */
export interface CoinStart {
  kind: 'coins'
  ends: Ends
  /** The coin that the opener was about. */
  wanted: string
}

/** Money to or from the bank. */
export interface BankStart {
  kind: 'bank'
  comesFromBank: boolean
  currency: string
  accountId: string
}

/** What the opener meant. */
export function readStart(options: PageOptions): CoinStart | BankStart {
  const { from = '', isFiat, coin = '', symbol = '', accountId = '' } = options
  const wanted = (coin || symbol).toUpperCase()
  const comesFromBank = isFiat === '1'
  if (!comesFromBank && from === 'funds') return { kind: 'coins', ends: { from: 'FUNDS', to: 'CONTRACT' }, wanted }
  if (!comesFromBank && from === 'contract') return { kind: 'coins', ends: { from: 'CONTRACT', to: 'FUNDS' }, wanted }
  return { kind: 'bank', comesFromBank, currency: wanted, accountId }
}

/** That of the account that was meant, else the one that was named; that of the first account where neither was. */
export function pickCurrency(accounts: BankAccount[], { accountId, currency }: BankStart): string {
  const meant = accounts.find(account => account.accountId === accountId)
  return meant?.coin || currency || (accounts[0]?.coin ?? '')
}

/** The funding account and one at the bank: the one that was meant, also when it is gone, and the first where none was. */
export function bankEnds(accounts: Account[], comesFromBank: boolean, accountId = ''): Ends {
  const bank = accountId || (accounts.find(({ kind }) => kind === 'BANK')?.id ?? '')
  return comesFromBank ? { from: bank, to: 'FUNDS' } : { from: 'FUNDS', to: bank }
}

/** What is confirmed and sent. */
export interface OwnTransfer {
  from: Omit<Account, 'available'>
  to: Omit<Account, 'available'>
  symbol: string
  amount: string
  /** How the bank knows the funding account, where money goes from one to the other. */
  fundsId?: string
}

/** The key of what is wrong with the amount; nothing while it can be sent, is empty, or the balance is unknown. */
export function findProblem(amount: string, from: Account | undefined): TextKey | undefined {
  if (!amount) return dec.isZero(from?.available) ? 'transferPage.nothingThere' : undefined
  if (!dec.isPositive(amount)) return 'ct.transferAmountCannotBeZero'
  return dec.compare(amount, from?.available) === 1 ? 'ct.transferAmountExceedsBalance' : undefined
}

/** Nothing unless two different accounts are chosen, and the first is known to hold the amount. */
export function createTransfer(
  symbol: string,
  entry: string,
  from: Account | undefined,
  to: Account | undefined,
): OwnTransfer | undefined {
  const amount = dec.plain(entry)
  if (!from || !to || from.id === to.id) return undefined
  if (!amount || !dec.isPositive(amount) || !dec.isAtLeast(from.available, amount)) return undefined
  const end = ({ id, kind, name, customerId }: Account) => ({ id, kind, name, customerId })
  return { from: end(from), to: end(to), symbol, amount }
}

type Way = 'coins' | 'betweenBanks' | 'toBank' | 'fromBank'

export function wayOf({ from, to }: Pick<OwnTransfer, 'from' | 'to'>): Way {
  if (from.kind === 'BANK') return to.kind === 'BANK' ? 'betweenBanks' : 'fromBank'
  return to.kind === 'BANK' ? 'toBank' : 'coins'
}

export const betweenBanksRequest = ({ from, to, amount }: OwnTransfer): BankToBankRequest => ({
  assetType: 1,
  sourceAccountId: from.id,
  destinationCounterpartyId: to.id,
  memo: '银行内部划转',
  amount,
  fiatTransferDirection: 0,
})

export function fundsAndBankRequest(transfer: OwnTransfer): FundsAndBankRequest {
  const { from, to, symbol, amount, fundsId = '' } = transfer
  const isToBank = wayOf(transfer) === 'toBank'
  return {
    assetType: 1,
    type: isToBank ? 3 : 4,
    sourceAccountId: isToBank ? fundsId : from.id,
    destinationCounterpartyId: isToBank ? to.id : fundsId,
    amount,
    uidTo: fundsId,
    feeType: 1,
    coinSymbol: symbol,
    fiatTransferDirection: isToBank ? 0 : 1,
  }
}

const directions: Record<Way, string> = {
  coins: '',
  betweenBanks: '银行→银行',
  toBank: '余额→银行',
  fromBank: '银行→余额',
}

/** A transfer as the operations team knows it. For the funding account one of the platform's own stands at the bank. */
export function describeTransfer(transfer: OwnTransfer): TransferFailureReport {
  const { from, to, symbol, amount } = transfer
  const isFromFunds = from.kind === 'FUNDS'
  const idOf = ({ id, kind }: OwnTransfer['from']) => (kind === 'FUNDS' ? 'BALANCE' : id)
  return {
    bankCustomerId: (isFromFunds ? to : from).customerId,
    coin: symbol,
    amount,
    direction: directions[wayOf(transfer)],
    fromAccount: idOf(from),
    toAccount: idOf(to),
    fromAccountName: from.name,
    toAccountName: to.name,
    selfAccountId: isFromFunds ? `B2C2-${symbol}` : `${symbol}userDeposit`,
  }
}
