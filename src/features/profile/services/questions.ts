/*
 * Gives each question that `openingOf` can raise its texts and the action behind its confirm
 * button. Texts are kept as keys rather than translated when the module loads, so they can follow
 * the language on screen.
 */
import { apiPcOverviewUrl } from '@/config'
import type { TextKey } from '@/i18n'
import { copyText } from '@/kit/copy'
import { jumpToTab } from '@/kit/tab-jumps'
import { switchTabbar } from '@/router/tabs'
import { navigateToThirdPartyAuth } from '../../verification'
import type { ServiceQuestion } from './opening'

/**
 * `cancel` and `act` may both be absent: 'noBankAccount' just informs and has a single button.
 */
export interface Question {
  /** Keys of the texts. */
  title: TextKey
  lines: TextKey[]
  cancel?: TextKey
  confirm: TextKey
  act?: () => Promise<void> | void
  /** An address to be opened on a computer; the question stays open when it is copied. */
  link?: string
}

/**
 * The address is given twice, as `link` to go with the question and inside `act` to be copied.
 */
const onComputer = (title: TextKey, line: TextKey): Question => ({
  title,
  lines: [line],
  link: apiPcOverviewUrl,
  cancel: 'ct.apiReceivePcOnlyReturn',
  confirm: 'ct.apiReceivePcOnlyCopyLink',
  act: () => copyText(apiPcOverviewUrl),
})

/**
 * The `Record` type makes the compiler demand an entry here for each new `ServiceQuestion`.
 */
export const questions: Record<ServiceQuestion, Question> = {
  openBankAccount: {
    title: 'ct.openBankAccountConfirmTitle',
    lines: ['ct.openBankAccountConfirmDesc'],
    cancel: 'ct.openBankAccountConfirmCancel',
    confirm: 'ct.openBankAccountConfirmConfirm',
    act: () => jumpToTab('bankJumpParams', { type: 'open' }),
  },
  noBankAccount: {
    title: 'ct.cancelBankAccountConfirmTitle',
    lines: ['ct.cancelBankAccountConfirmDesc'],
    confirm: 'ct.gotIt',
  },
  apiOnComputer: onComputer('ct.apiReceivePcOnlyTitle', 'ct.apiReceivePcOnlyDesc'),
  developerOnComputer: onComputer('ct.devDocPcOnlyTitle', 'ct.devDocPcOnlyDesc'),
  stockOpened: {
    title: 'ct.stockAccountOpenedTitle',
    lines: ['ct.stockAccountOpenedDesc1', 'ct.stockAccountOpenedDesc2'],
    confirm: 'ct.stockAccountOpenedGoStock',
    act: () => switchTabbar({ tab: 'us' }),
  },
  stockNeedsCheck: {
    title: 'ct.stockKycRequiredTitle',
    lines: ['ct.stockKycRequiredDesc'],
    cancel: 'ct.stockKycRequiredCancel',
    confirm: 'ct.stockKycRequiredConfirm',
    act: () => navigateToThirdPartyAuth(),
  },
}
