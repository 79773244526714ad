import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { router } from '@/router/router'
import { checks } from './checks'

type Entry = Record<string, unknown>

/** Saves the address-book entry that was handed over and gives it back; false when the user has been told why not. */
async function submitAddress(): Promise<Entry | false | undefined> {
  const entry = handOver.take('withdrawCryptoDTO')
  if (!entry) {
    showToast(t('security.nothingWaiting'))
    return false
  }
  const reply = await $api.addOrUpdateUserWithdrawAccount(entry)
  if (!reply) return undefined
  if (reply.code === 200) return entry
  handOver.put('withdrawCryptoDTO', entry)
  showToast(reply.msg)
  return false
}

/** Opens the address book anew, as it was when the user began to add. */
function showAddressBook({ type }: Entry): void {
  showToast(t('pinCodeUpdata.success'))
  const params = handOver.peek('addAddressParams')
  handOver.remove('addAddressParams')
  router.replaceAll({ name: Number(type) === 2 ? 'address' : 'addressQx', params })
}

/** For the page on which an address-book entry was handed over: it is saved after a security check. */
export function verifyAddress(): void {
  const place = { name: Number(handOver.peek('withdrawCryptoDTO')?.type) === 2 ? 'address' : 'addressQx' }
  checks.ask({ type: 'verify', startsAt: place, send: submitAddress, done: showAddressBook })
}
