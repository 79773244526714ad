import { $api } from '@/api'
import { t } from '@/i18n'
import { totalText } from '../adverts/total'
import type { CodedChange } from '../handed'
import { payMethodOf } from './methods'

/** In plain words what a mailed code is about to approve. */
export function describeChange({ type, body }: CodedChange): string {
  if (type === 'c2cPublishOrder') {
    return t(body.orderType === 1 ? 'c2c.approveSale' : 'c2c.approvePurchase', {
      amount: totalText(body),
      price: String(body.price),
      fiat: body.fiatType,
    })
  }
  const method = t(payMethodOf(body.payType)?.name ?? '')
  if (type === 'deletePay') return t('c2c.approveRemoval', { method })
  const { accountCode, accountNumber, username, email } = body
  return t('c2c.approveAccount', { method, account: accountCode || accountNumber || username || email })
}

/** Sends what the code is for, together with the code. */
export function sendChange({ type, body }: CodedChange, emailCode: string) {
  if (type === 'c2cPayAddUpdate') return $api.c2cAddUpdate({ ...body, emailCode })
  if (type === 'deletePay') return $api.c2cPayRemove({ ...body, emailCode })
  return $api.c2cShopOrderAdd({ ...body, emailCode })
}
