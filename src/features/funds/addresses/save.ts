import { $api, type ApiResponse } from '@/api'
import { askForCheck } from '@/features/security'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { refusalText } from '@/kit/refusal'
import type { NavTarget } from '@/router/router'
import type { AddressBookChange, AddressBookEntry } from './records'
import { askEntry, type EntryKey } from './saved-entry'

interface Outcome {
  /** The book, where the user can see whether a change without an answer was saved. */
  book: NavTarget
  /** Both go on from the page that asks. */
  saved(): void
  refused(problem: string): void
}

type Answer = Promise<ApiResponse<null> | undefined>

function sendAfterCheck(send: () => Answer, { book, saved, refused }: Outcome): void {
  askForCheck({
    type: 'verify',
    seenAt: book,
    send,
    done(answer) {
      if (answer.code !== 200) return refused(refusalText(answer))
      showToast(t('pinCodeUpdata.success'), { icon: 'success' })
      saved()
    },
  })
}

/** Adds to the address book: after a check, and once. */
export const saveAfterCheck = (added: AddressBookChange, outcome: Outcome): void =>
  sendAfterCheck(() => $api.addOrUpdateUserWithdrawAccount(added), outcome)

/**
 * Changes an entry. All of it is sent, so what the user hasn't changed is taken from what is saved when the check is
 * passed: an address that was changed elsewhere meanwhile must not come back.
 */
export function changeAfterCheck(
  entry: EntryKey,
  change: (saved: AddressBookEntry) => AddressBookChange,
  outcome: Outcome,
): void {
  sendAfterCheck(async () => {
    const options = inTime()
    const saved = await askEntry(entry, options)
    if (saved?.code !== 200) return saved && { ...saved, result: null }
    if (!saved.result) return { code: 404, msg: t('addresses.isGone'), result: null }
    return $api.addOrUpdateUserWithdrawAccount(change(saved.result), options)
  }, outcome)
}
