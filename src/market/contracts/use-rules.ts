import { computed, watch } from 'vue'
import { $api, type ApiResponse, type RequestOptions, rowsOf } from '@/api'
import { storage } from '@/host/storage'
import { useLoaded } from '@/kit/loaded'
import { contractNames, selectContract, useContract } from './contract'
import type { ContractSymbol } from './records'
import { contractIdOf, readRules } from './rules'

/**
 * The record of a contract by its id, which the phone remembers or the list of all contracts tells. Without one there is
 * no answer: nothing can be ordered then, so it is asked for again.
 */
async function ask(symbol: string, options: RequestOptions): Promise<ApiResponse<ContractSymbol> | undefined> {
  const isNamed = (record: ContractSymbol) => contractNames(record).symbol?.toLowerCase() === symbol
  const isWhole = (record: ContractSymbol) => isNamed(record) && readRules(record) !== undefined
  async function askFor(record: ContractSymbol) {
    const reply = await $api.getContractSymbol({ id: contractIdOf(record) }, options)
    return reply?.code === 200 && reply.result && isWhole(reply.result) ? reply : undefined
  }
  const known = storage.get<ContractSymbol>('currentContract')
  const own = known && isNamed(known) ? await askFor(known) : undefined
  if (own) return own
  const reply = await $api.contractSymbolList({ pageNum: 1, pageSize: 100 }, options)
  const found = reply?.code === 200 ? rowsOf(reply.result).find(isNamed) : undefined
  // Lists needn't tell how large an order may be.
  return reply && found && (isWhole(found) ? { ...reply, result: found } : askFor(found))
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
