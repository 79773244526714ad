import { computed, watch } from 'vue'
import { $api, type ApiResponse, type RequestOptions, rowsOf } from '@/api'
import { storage } from '@/host/storage'
import { useLoaded } from '@/kit/loaded'
import { contractNames, selectContract, useContract } from './contract'
import type { ContractSymbol } from './records'
import { readRules } from './rules'

/**
 * The record of a contract by its id, or by its name where the phone remembers none that fits. Without one there is no
 * answer: nothing can be ordered then, so it is asked for again.
 */
async function ask(symbol: string, options: RequestOptions): Promise<ApiResponse<ContractSymbol> | undefined> {
  const isWanted = (record: ContractSymbol) =>
    contractNames(record).symbol?.toLowerCase() === symbol && readRules(record) !== undefined
  const known = storage.get<ContractSymbol>('currentContract')
  const id = (known?.contractId as number | undefined) ?? known?.id
  if (id !== undefined) {
    const reply = await $api.getContractSymbol({ id }, options)
    if (!reply || (reply.code === 200 && reply.result && isWanted(reply.result))) return reply
  }
  const reply = await $api.contractSymbolList({ pageNum: 1, pageSize: 100 }, options)
  const found = reply?.code === 200 ? rowsOf(reply.result).find(isWanted) : undefined
  return reply && found && { ...reply, result: found }
}

/**
 * Keeps what orders for the contract on screen are held to. It is unknown until its own record has come, and older than
 * so many milliseconds only when no newer one can be had.
 */
export function useContractRules(lifetime = 10 * 60_000) {
  const contract = useContract()
  const { answer, load } = useLoaded(ask, { of: () => contract.symbol, visitors: true, lifetime, every: lifetime })
  watch(answer, record => record && selectContract(record))
  return { rules: computed(() => contract.rules), load }
}
