import { computed, watch } from 'vue'
import { $api, rowsOf } from '@/api'
import { storage } from '@/host/storage'
import { useCatchUp } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { contractNames, selectContract, useContract } from './contract'
import type { ContractSymbol } from './records'

const lifetime = 10 * 60_000
/** Without rules nothing can be ordered, so they are asked for again soon. */
const patience = 5000

const isOf = (record: ContractSymbol, symbol: string) => contractNames(record).symbol?.toLowerCase() === symbol

/** The record of the contract on screen by its id, or by its name where the phone remembers none that fits. */
async function ask(symbol: string): Promise<ContractSymbol | undefined> {
  const known = storage.get<ContractSymbol>('currentContract')
  const id = (known?.contractId as number | undefined) ?? known?.id
  if (id !== undefined) {
    const reply = await $api.getContractSymbol({ id })
    if (!reply) return undefined
    if (reply.code === 200 && reply.result && isOf(reply.result, symbol)) return reply.result
  }
  const reply = await $api.contractSymbolList({ pageNum: 1, pageSize: 100 })
  const rows = reply?.code === 200 ? rowsOf(reply.result) : []
  return rows.find(row => isOf(row, symbol))
}

/** Keeps what orders for the contract on screen are held to. It is unknown until its own record has come. */
export function useContractRules() {
  const contract = useContract()
  const latest = useLatest()
  let loadedAt = 0

  async function load(): Promise<void> {
    const { symbol } = contract
    const record = (await latest(ask(symbol)))?.answer
    if (record && contract.symbol === symbol && selectContract(record)) loadedAt = Date.now()
  }
  watch(() => contract.symbol, load, { immediate: true })
  useRepeated(() => (contract.rules && Date.now() - loadedAt < lifetime ? undefined : load()), patience)
  useCatchUp(load, lifetime)
  return { rules: computed(() => contract.rules), load }
}
