/*
 * Carries out a transfer between the user's own accounts in two steps. completeTransfer adds the
 * bank's id of the funding account where one is needed, and must come first, because the request
 * of sendTransfer contains that id. Failures on a way that involves the bank are reported; a
 * refusal in the second step is left for the caller to show.
 */
import { $api } from '@/api'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { showRefusal } from '@/kit/refusal'
import { notifyTransferFailure } from '@/kit/transfer-alert'
import { useSession } from '@/store/session'
import { betweenBanksRequest, describeTransfer, fundsAndBankRequest, type OwnTransfer, wayOf } from './transfer'

/** The operations team learns what went wrong, and between which accounts. */
const report = (transfer: OwnTransfer, apiName: string, error: unknown = 'no answer') =>
  notifyTransferFailure({ ...describeTransfer(transfer), apiName, error })

/** Between funding account and bank, the platform first says how the bank knows the funding account. */
export async function completeTransfer(transfer: OwnTransfer): Promise<OwnTransfer | undefined> {
  const way = wayOf(transfer)
  if (way === 'coins' || way === 'betweenBanks') return transfer
  const session = useSession()
  // The user's data are fetched only when no uid is stored. If there is still none, nothing is
  // asked, and the absent reply counts as a failure below.
  const frontUid = session.userInfo.uid || (await session.getUserInfo()).uid
  const reply = frontUid ? await $api.getTransferAccount({ frontUid, coin: transfer.symbol }, inTime()) : undefined
  if (reply?.code === 200 && reply.result?.uidTo) return { ...transfer, fundsId: reply.result.uidTo }
  // Without a reply the report says "no answer", by its default.
  report(transfer, 'getTransferAccount', reply)
  showRefusal(reply ?? {}, t('transferPage.getAccountInfoFailed'))
  return undefined
}

export async function sendTransfer(transfer: OwnTransfer) {
  const { from, to, symbol, amount } = transfer
  // Neither end is at the bank, so the kinds of the accounts are enough to name them.
  if (from.kind !== 'BANK' && to.kind !== 'BANK') {
    return $api.assettransfer({ fromAccount: from.kind, toAccount: to.kind, amount, symbol })
  }
  const isInBank = wayOf(transfer) === 'betweenBanks'
  const reply = isInBank
    ? await $api.createTransfers(betweenBanksRequest(transfer))
    : await $api.qxTransferRail(fundsAndBankRequest(transfer))
  if (reply?.code !== 200) report(transfer, isInBank ? 'createTransfers' : 'qxTransferRail', reply)
  return reply
}
