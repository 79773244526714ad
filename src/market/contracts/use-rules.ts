import { computed, watch } from 'vue'
import { $api, rowsOf } from '@/api'
import { storage } from '@/host/storage'
import { useCatchUp } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { contractNames, selectContract, useContract } from './contract'
import type { ContractSymbol } from './records'
import { readRules } from './rules'

const lifetime = 10 * 60_000

/** The record of the contract on screen by its id, or by its name where nobody has chosen one yet. */
async function ask(symbol: string): Promise<ContractSymbol | undefined> {
  const known = storage.get<ContractSymbol>('currentContract')
  const id = (known?.contractId as number | undefined) ?? known?.id
  if (id !== undefined) {
    const reply = await $api.getContractSymbol({ id })
    return reply?.code === 200 ? reply.result : undefined
  }
  const reply = await $api.contractSymbolList({ pageNum: 1, pageSize: 100 })
  const rows = reply?.code === 200 ? rowsOf(reply.result) : []
  return rows.find(row => contractNames(row).symbol?.toLowerCase() === symbol)
}

/** Keeps what orders for the contract on screen are held to. It is unknown until its own record has come. */
export function useContractRules() {
  const contract = useContract()
  const latest = useLatest()

  async function load(): Promise<void> {
    const { symbol } = contract
    const found = await latest(ask(symbol))
    const record = found?.answer
    if (!record || contract.symbol !== symbol || contractNames(record).symbol?.toLowerCase() !== symbol) return
    if (storage.get('currentContract')) contract.rules = readRules(record)
    else selectContract(record)
  }
  watch(() => contract.symbol, load, { immediate: true })
  useRepeated(load, lifetime)
  useCatchUp(load, lifetime)
  return { rules: computed(() => contract.rules), load }
}
