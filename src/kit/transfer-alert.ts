import { alertRelay } from '@/config'
import { pages } from '@/host/pages'
import { signedIn } from '@/host/signed-in'
import type { TextKey } from '@/i18n'
import { readable } from './refusal'
import { describeSituation, sendReport } from './report'

/** A fiat transfer that failed, as the operations team needs to know it. */
export interface TransferFailureReport {
  uid?: string | number
  bankCustomerId?: string
  coin?: string
  amount?: string | number | null
  direction?: string
  fromAccount?: string
  toAccount?: string
  fromAccountName?: string
  toAccountName?: string
  selfAccountId?: string
  apiName?: string
  error?: unknown
  fromBalance?: string | number | null
}

type Category = 'user_insufficient' | 'company_pool_insufficient' | 'other'

const categories: Record<Category, { headline: string; label: string }> = {
  user_insufficient: {
    headline: '🟡 Zelvora 法币划转失败告警（用户余额不足）',
    label: '🟡 用户钱包余额不足（用户侧问题）',
  },
  company_pool_insufficient: {
    headline: '🔴 Zelvora 法币划转失败告警（公司池余额不足）',
    label: '🔴 公司 Rail 账户余额不足（需补金）',
  },
  other: { headline: '🚨 Zelvora 法币划转失败告警', label: '⚠️ 其他异常' },
}

function read(error: unknown): { code?: unknown; message: string } {
  if (typeof error === 'string') return { message: error }
  const { code, msg, message, errMsg } = (error ?? {}) as Record<string, unknown>
  return { code, message: String(msg || message || errMsg || '') }
}

function classify(error: unknown): Category {
  const { code, message } = read(error)
  const says = (...words: string[]) => words.some(word => message.includes(word))
  if (Number(code) === 50000 || says('app.rail.balance.not.qx.enough', 'qx 余额不足')) return 'user_insufficient'
  return says('app.rail.system.busy', '公司账户余额') ? 'company_pool_insufficient' : 'other'
}

function reasonOf(error: unknown): string {
  const { code, message } = read(error)
  if (typeof error === 'string' || code === undefined || code === null) return message || '(未返回错误信息)'
  return message ? `${message} (code=${String(code)})` : `code=${String(code)}`
}

function balanceText(balance: TransferFailureReport['fromBalance']): string {
  if (balance === undefined || balance === null || balance === '') return '(未知)'
  return Number.isFinite(Number(balance)) ? String(Number(balance)) : String(balance)
}

export function alertText(report: TransferFailureReport): string {
  const { headline, label } = categories[classify(report.error)]
  const situation = describeSituation()
  const accountText = (id = '', name = '') =>
    id === 'BALANCE' ? `BALANCE (self account: ${report.selfAccountId || name || '余额账户'})` : id || '-'
  return [
    headline,
    '',
    `归类: ${label}`,
    '',
    `用户 UID: ${report.uid || signedIn.uid || '(未登录)'}`,
    ...(report.bankCustomerId ? [`Bank Customer ID: ${report.bankCustomerId}`] : []),
    `币种: ${report.coin || '-'}`,
    `本次划转金额: ${report.amount ?? '-'}`,
    `用户钱包余额（前端读到）: ${balanceText(report.fromBalance)}`,
    `方向: ${report.direction || '-'}`,
    `From: ${accountText(report.fromAccount, report.fromAccountName)}`,
    `To: ${accountText(report.toAccount, report.toAccountName)}`,
    `接口: ${report.apiName || '-'}`,
    '',
    `失败原因: ${reasonOf(report.error)}`,
    '',
    `时间: ${situation.time}`,
    `平台: ${situation.platform}`,
    `设备: ${situation.device}`,
    `OS: ${situation.os}`,
    `APP 版本: ${situation.appVersion}`,
    `分辨率: ${situation.screen}`,
    `语言: ${situation.language}`,
    `页面: ${pages.top() ? `/${pages.top()?.path}` : '-'}`,
  ].join('\n')
}

/** Tells the operations team in the background, where the platform has set a relay for it. */
export function notifyTransferFailure(report: TransferFailureReport): void {
  if (!alertRelay) return
  sendReport(alertRelay, alertText(report)).catch((error: unknown) => console.warn('the alert was not sent', error))
}

/** What the user reads when a transfer failed: a text key's translation, or the platform's own words. */
export function getUserFacingMessage(error: unknown, translate: (key: TextKey) => string): string {
  if (!error) return translate('transferPage.transferFailed')
  const category = classify(error)
  if (category === 'user_insufficient') return translate('transferPage.userBalanceInsufficient')
  const message = typeof error === 'string' ? '' : read(error).message
  const isInternal =
    /^app\.[a-z][\w.]*$/i.test(message) || /公司账户|Rail/.test(message) || /system\.busy/i.test(message)
  if (category !== 'other' || isInternal) return translate('transferPage.systemUnavailable')
  return readable(message) || translate('transferPage.transferFailed')
}
