import { computed, reactive, ref } from 'vue'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { handOver } from '@/kit/hand-over'
import { useMeant } from '@/kit/meant'
import { firstMissing } from '@/kit/missing'
import { onlyOne, useNetworks } from '@/money/networks/networks'
import { goBackByName } from '@/router/router'
import { keyed } from './entry-list'
import { addAddresses, blankAddress, findAddressProblems } from './new-addresses'
import { saveAfterCheck } from './save'
import { useCoins } from './use-coins'

/** New addresses of one coin on one network. After a withdrawal the form begins with its address. */
export function useNewAddresses() {
  const { isWithdraw, ...bookOptions } = usePage().options
  const sent = isWithdraw ? handOver.peek('sentWithdrawal') : undefined
  const symbol = ref(sent?.symbol ?? bookOptions.symbol ?? 'USDT')
  const networks = useNetworks(symbol, 'withdraw')
  const network = useMeant(() => networks.networks.value, 'network', { meant: sent?.network, usual: onlyOne })
  const form = reactive({ symbol, network: network.key })
  const entries = ref([keyed({ ...blankAddress, address: sent?.address ?? '', memo: sent?.memo ?? '' })])

  /** From the first try to save, problems go as soon as they are mended. */
  const isTried = ref(false)
  const problems = computed(() => findAddressProblems(form.network ?? '', entries.value))

  /** False while something has to be mended first. */
  function save(): boolean {
    isTried.value = true
    if (!form.network || problems.value.some(Boolean)) return false
    saveAfterCheck(addAddresses(form.symbol, form.network, entries.value), {
      book: { name: 'address', params: bookOptions },
      saved: () => goBackByName('address', bookOptions),
      refused: reason => showToast(reason, { icon: 'error' }),
    })
    return true
  }

  return {
    form,
    entries,
    networks,
    gone: network.problem,
    ...useCoins(),
    problems: computed(() => (isTried.value ? problems.value : [])),
    missing: computed(() =>
      firstMissing(
        [form.network, 'ct.selectNetwork'],
        [entries.value.some(({ address }) => address), 'payees.addressMissing'],
      ),
    ),
    save,
  }
}
