/*
 * Builds the detail lines of a funds movement and of a swap. movementLines first lets
 * withOwnDetails settle which part of the record counts, then tries the parts in a fixed order and
 * returns the layout of the first one present. Amounts of a coin go through amountOf, which drops
 * the sign, and times through timeOf; both give undefined when there is nothing to tell, and the
 * line then stays in the list without a value. swapLines works apart from this, from a swap order
 * and the user's bank accounts.
 */
import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import { balanceText } from '@/money/balance/account-coins'
import { bankAccountName } from '@/money/bank/account-name'
import type { BankAccount } from '@/money/bank/records'
import { arrivalLines, outcomeOf } from '@/money/outcome'
import { withOwnDetails } from '@/money/records/details'
import { accountName, swapPrice } from '@/money/records/names'
import type { FundsTransactionDetail, SwapOrderDetail } from '@/money/records/records'
import { router } from '@/router/router'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

/**
 * Takes the sign off by subtracting from zero: -41.27595 becomes 41.27595.
 */
const size = (figure: Figure) => (dec.compare(figure, 0) === -1 ? dec.sub(0, figure) : figure)
/**
 * Undefined, rather than a placeholder with a coin behind it, marks a figure that can't be told.
 * Callers rely on this, as the fees of a quick trade do with their own fallback.
 */
const amountOf = (figure: Figure, coin: string): string | undefined =>
  dec.plain(figure) === undefined ? undefined : `${balanceText(coin, size(figure))} ${coin}`
/**
 * Turns seconds into the formatter's milliseconds. 0 counts as no time, so an unset one doesn't
 * read as a day in 1970.
 */
const timeOf = (seconds: number | undefined) => (seconds ? formatTimestamp(seconds * 1000) : undefined)

const invitedAccountStates: Record<number, TextKey> = {
  2: 'agent.bankInvitees.statuses.success',
  3: 'agent.bankInvitees.statuses.rejected',
  8: 'agent.bankInvitees.statuses.materialPending',
  9: 'agent.bankInvitees.statuses.bankPending',
}

/** Who paid whom, how much and what it cost, by what the record holds for its kind. */
export function movementLines(told: FundsTransactionDetail): DetailLine[] {
  // This has to come before the parts are read, since a record may carry parts of other kinds and
  // the checks below take the first they meet. With type 10009 and both fiat parts filled, the
  // deposit would otherwise win because it is checked earlier.
  const record = withOwnDetails(told)
  const { coinSymbol: coin } = record
  const line = (label: TextKey, value: DetailLine['value'], rest: Partial<DetailLine> = {}): DetailLine => ({
    label: t(label),
    value,
    ...rest,
  })
  const outcome = outcomeOf('movement', record.status)
  const copied = { copy: true }
  const time = line('ct.time', timeOf(record.timeAt))
  const number = (id: string | undefined) => line('ct.ctNew.orderNumber', id, copied)
  // The record's own number. The fiat parts show their orderId instead, and a trade with another
  // user its relatedId if it has one.
  const own = number(record.transactionId)
  // Gives the extra fields for a line: a way to open the merchant's page, or nothing when there is
  // no shopId, which leaves the name without an action.
  const merchant = (shopId?: string | number) =>
    shopId ? { open: () => router.push({ name: 'merchantDetails', params: { shopId } }) } : {}

  if (record.depositInSideVO) {
    const { depositAccount, nickName, email } = record.depositInSideVO
    return [
      line('ct.depositAccount', accountName(depositAccount)),
      line('profile.nickname', nickName, copied),
      line('ct.senderEmail', email, copied),
      time,
      own,
    ]
  }
  if (record.withdrawOffSideVO) {
    const { network, destinationAddress, memo, txHash, fee, account } = record.withdrawOffSideVO
    // The part's amount goes before the record's. Either may carry a minus, so the sizes are taken
    // before the fee comes off: 20 - 0.2 = 19.8, whereas -20 - 0.2 would read as 20.2.
    const sent = record.withdrawOffSideVO.amount ?? record.amount
    return [
      line('Transfer.Network', network),
      line('ct.withdrawAddress', destinationAddress, copied),
      // Where many share an address, it decides whose coins they are.
      line('records.memo', memo, copied),
      line('ct.blockchainTransactionId', txHash, copied),
      line('ct.amount', amountOf(sent, coin)),
      ...arrivalLines(
        outcome,
        line('ct.networkFees', amountOf(fee, coin)),
        amountOf(dec.sub(size(sent), size(fee)), coin),
      ),
      line('ct.withdrawalAccount', accountName(account)),
      time,
      own,
      line('ct.rejectionReason', outcome === 'failed' ? t('ct.withdrawFailedRiskControl') : undefined),
    ]
  }
  if (record.withdrawInSideVO) {
    const { nickName, email } = record.withdrawInSideVO
    return [line('ct.recipientUser', nickName), line('records.email', email, copied), time, own]
  }
  if (record.faitDepositVO) {
    const { payerName, payerUid, qxFee, payAmount, orderId, otherAmount, otherCoin } = record.faitDepositVO
    return [
      line('ct.payerNickname', payerName),
      line('ct.payerUid', payerUid),
      line('ct.fiatTransferFee', amountOf(qxFee, coin)),
      line('ct.remittanceAmount', otherCoin ? amountOf(otherAmount, otherCoin) : amountOf(payAmount, coin)),
      number(orderId),
      time,
    ]
  }
  // With another currency, what was paid gets a line of its own and the other amount is what
  // arrives: 41.27595 USDT paid, 40.00 EUR received. Without one the paid line stays empty and
  // payAmount arrives in the record's coin.
  if (record.fiatWithdrawVO) {
    const { userName, userId, payAmount, qxFee, orderId, otherAmount, otherCoin } = record.fiatWithdrawVO
    return [
      line('ct.recipientNickname', userName),
      line('ct.recipientUid', userId),
      line('nt.alreadyPaid', otherCoin && amountOf(payAmount, coin)),
      ...arrivalLines(
        outcome,
        line('ct.zelvoraFee', amountOf(qxFee, coin)),
        otherCoin ? amountOf(otherAmount, otherCoin) : amountOf(payAmount, coin),
      ),
      number(orderId),
      time,
    ]
  }
  if (record.transferVO) {
    const { sourceAccount, destinationAccount } = record.transferVO
    return [
      line('ct.fromAccount', accountName(sourceAccount)),
      line('ct.toAccount', accountName(destinationAccount)),
      time,
      own,
    ]
  }
  if (record.rebateRailOpenAccountVO) {
    const { frontUid, openAccountStatus, ...rebate } = record.rebateRailOpenAccountVO
    // A status outside the table gives undefined, and the check before t keeps the line empty
    // instead of asking for a text without a key.
    const state = invitedAccountStates[openAccountStatus]
    return [
      line('agent.bankInvitees.invitedUser', `UID:${frontUid}`),
      line('agent.bankInvitees.accountStatus', state && t(state)),
      line('agent.bankInvitees.orderNumber', rebate.rebateTransactionId, copied),
      line('agent.bankInvitees.accountOpenTime', timeOf(rebate.openAccountSuccessTime)),
      line('agent.bankInvitees.settlementTime', timeOf(rebate.rebateSettleTime)),
    ]
  }
  if (record.quickBuyDetailVO) {
    const trade = record.quickBuyDetailVO
    // Both fees below are told in this currency. One that is unknown reads "- USD" for USD, so its
    // line stays filled, unlike other missing amounts.
    const fiat = trade.fiatCoinSymbol
    return [
      line('Sell.YouSell', amountOf(trade.cryptoAmount, trade.cryptoCoinSymbol)),
      line('ct.thirdPartyProvider', trade.thirdPart),
      line('ct.paymentAmount', amountOf(trade.payOutFait, fiat)),
      line('ct.paymentMethodNew', trade.payOutMethod),
      line('ct.networkFee', amountOf(trade.thirdPartNetworkCost, fiat) ?? `- ${fiat}`),
      line('ct.thirdPartyFee', amountOf(trade.thirdPartFee, fiat) ?? `- ${fiat}`),
      own,
      time,
    ]
  }
  const { c2cSellDetailVO: sale, c2cBuyDetailVO: purchase } = record
  // Sale and purchase share one layout, and a sale goes first if both are there. Whether sale is
  // set then picks the label of the money and the other user's name.
  const trade = sale ?? purchase
  if (trade) {
    return [
      line(
        sale ? 'ct.receivedAmount' : 'ct.paymentAmount',
        trade.otherCoin && amountOf(trade.otherAmount, trade.otherCoin),
      ),
      line('ct.price', `${amountText(trade.price)} ${trade.fait} / ${trade.coin}`),
      line('ct.totalAmountNew', amountOf(trade.totalNumber, trade.coin)),
      number(record.relatedId ?? record.transactionId),
      line('ct.ctNew.creationTime', timeOf(record.timeAt)),
      sale
        ? line('ct.buyerNickname', sale.buyerName, merchant(trade.shopId))
        : line('ct.sellerNickname', purchase?.sellerName, merchant(trade.shopId)),
    ]
  }
  if (record.depositOffSideVO) {
    const { network, depositAccount, destinationAddress, txHash } = record.depositOffSideVO
    return [
      line('Transfer.Network', network),
      line('ct.depositAccount', accountName(depositAccount)),
      line('ct.depositAddress', destinationAddress, copied),
      line('ct.blockchainTransactionId', txHash, copied),
      time,
      own,
    ]
  }
  // Reached by a record without any of the parts above, such as a reward.
  return [time, own]
}

/** What was exchanged for what, at which price, and between which accounts. */
export function swapLines(order: SwapOrderDetail, accounts: BankAccount[]): DetailLine[] {
  const account = accounts.find(({ accountId }) => accountId === order.railAccountId)
  // The position counts from 1 and follows the order of the list passed in, so a differently
  // sorted list may name the same account differently. An account that isn't found gets the
  // general name.
  const bank = account ? bankAccountName(account, accounts.indexOf(account) + 1) : t('Swap.bankAccount')
  // The bank stands on one side at most. Paid from the bank, the swap is received in the funds
  // account; paid otherwise, a railAccountId means that the bank received it.
  const isFromBank = order.payType === 'BANK'
  const paid = { coin: order.fromCoin, amount: order.fromCoinAmount }
  const received = { coin: order.toCoin, amount: order.toCoinAmount }
  return [
    { label: t('movements.received'), value: amountOf(received.amount, received.coin) },
    { label: t('nt.alreadyPaid'), value: amountOf(paid.amount, paid.coin) },
    { label: t('ct.price'), value: swapPrice(paid, received) },
    { label: t('ct.swapPaidAccount'), value: isFromBank ? bank : t('Swap.fundsAccount') },
    { label: t('records.receivedIn'), value: order.railAccountId && !isFromBank ? bank : t('Swap.fundsAccount') },
    { label: t('ct.time'), value: timeOf(order.flashAt) },
    { label: t('ct.ctNew.orderNumber'), value: order.orderId, copy: true },
  ]
}
