import { $api } from '@/api'
import { askForCheck } from '@/features/security'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { refusalText } from '@/kit/refusal'
import type { NavTarget } from '@/router/router'
import type { AddressBookChange } from './records'

interface Outcome {
  /** The book, where the user can see whether a change without an answer was saved. */
  book: NavTarget
  /** Both go on from the page that asks. */
  saved(): void
  refused(problem: string): void
}

/** Saves a change of the address book: after a check, and once. */
export function saveAfterCheck(change: AddressBookChange, { book, saved, refused }: Outcome): void {
  askForCheck({
    type: 'verify',
    seenAt: book,
    send: () => $api.addOrUpdateUserWithdrawAccount(change),
    done(answer) {
      if (answer.code !== 200) return refused(refusalText(answer))
      showToast(t('pinCodeUpdata.success'), { icon: 'success' })
      saved()
    },
  })
}
