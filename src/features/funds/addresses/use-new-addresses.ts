import { computed, reactive, ref, watch } from 'vue'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { handOver } from '@/kit/hand-over'
import { useNetworks } from '@/money/networks/networks'
import { goBackByName } from '@/router/router'
import { keyed } from './entry-list'
import { addAddresses, blankAddress, findAddressProblems } from './new-addresses'
import { saveAfterCheck } from './save'
import { useCoins } from './use-coins'

/** New addresses of one coin on one network. After a withdrawal the form begins with its address. */
export function useNewAddresses() {
  const { isWithdraw, ...bookOptions } = usePage().options
  const sent = isWithdraw ? handOver.peek('sentWithdrawal') : undefined
  const form = reactive({ symbol: sent?.symbol ?? bookOptions.symbol ?? 'USDT', network: sent?.network ?? '' })
  const entries = ref([keyed({ ...blankAddress, address: sent?.address ?? '', memo: sent?.memo ?? '' })])

  const networks = useNetworks(() => form.symbol, 'withdraw')
  /** A lone network needs no choosing. */
  watch(networks.networks, found => {
    if (!found || found.some(({ network }) => network === form.network)) return
    form.network = found.length === 1 ? (found[0]?.network ?? '') : ''
  })

  /** From the first try to save, problems go as soon as they are mended. */
  const isTried = ref(false)
  const problems = computed(() => findAddressProblems(form.network, entries.value))

  /** False while something has to be mended first. */
  function save(): boolean {
    isTried.value = true
    if (problems.value.some(Boolean)) return false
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
    ...useCoins(),
    problems: computed(() => (isTried.value ? problems.value : [])),
    canSave: computed(() => Boolean(form.network) && entries.value.some(({ address }) => address)),
    save,
  }
}
