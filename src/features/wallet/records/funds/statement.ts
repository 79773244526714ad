/*
 * Builds the state of the funds statement: a filter that starts from the page's options, a list in
 * pages of 20, the coins to choose from and the labelled kinds. Each page request reads the
 * filter, so kind, coin and days reach the platform as fields of the query. The coins are fetched
 * once per call, and neither they nor the list wait for the other.
 */
import { computed, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { usePage } from '@/host/page'
import { t, type TextKey } from '@/i18n'
import { readPage, usePagedList } from '@/kit/paged-list'
import type { FundsTransaction, MovementFamily } from '@/money/records/records'
import { dayStart, type RecordFilter } from '../filter'

/**
 * The order of the keys is the order of the choices, since `kinds` is built from them. The Record
 * type makes a family without a label a type error.
 */
const kindNames: Record<MovementFamily | '', TextKey> = {
  '': 'records.allKinds',
  DEPOSIT: 'service.charge',
  WITHDRAW: 'Types.Withdrawal',
  REAL_DEPOSIT: 'ct.fiatDeposit',
  REAL_WITHDRAW: 'ct.fiatWithdraw',
  TRANSFER: 'personal.transfer',
  C2C: 'nt.c2c',
  BUY: 'ct.buyCryptoWithCard',
  RAIL_SELL: 'ct.bankCardSellWithdraw',
  STOCK: 'ct.stockFundDetails',
  FLASH: 'service.flashSwap',
  ACTIVITY: 'ct.eventRewards',
  REBATE: 'ct.rebate',
  AIRDROP: 'service.airdrop',
}
const isKind = (kind: string): kind is MovementFamily | '' => kind in kindNames

/** Every movement of the user's money, narrowed by what the page was opened with and the user has chosen. */
export function useStatement() {
  const { type = '', coinSymbol = '' } = usePage().options
  // A type that `isKind` turns down becomes '', the choice of all kinds, while the coin is taken
  // as it was given.
  const filter = ref<RecordFilter<MovementFamily | ''>>({
    kind: isKind(type) ? type : '',
    coin: coinSymbol,
    start: '',
    end: '',
  })

  const list = usePagedList<FundsTransaction>(
    async (pageNum, isQuiet) => {
      const { kind, coin, start, end } = filter.value
      const days = { timeAtStart: dayStart(start), timeAtEnd: dayStart(end) }
      const wanted = { pageNum, pageSize: 20, showType: kind, coinSymbol: coin, ...days }
      return readPage(await $api.searchFundsTransactionList(wanted, { isQuiet }), isQuiet)
    },
    ({ transactionId }) => transactionId,
    { of: () => filter.value },
  )

  const coins = shallowRef<string[]>([])
  // Until a reply with code 200 arrives, and after any other reply, `coins` stays an empty list.
  void $api.symbolListPaged({ pageNum: 1, pageSize: 1000 }).then(reply => {
    if (reply?.code === 200) coins.value = rowsOf(reply.result).map(({ symbol }) => symbol)
  })

  return {
    filter,
    list,
    coins,
    kinds: computed(() =>
      (Object.keys(kindNames) as (MovementFamily | '')[]).map(value => ({ value, label: t(kindNames[value]) })),
    ),
    /** Money that is waited for: the user may want to ask about it. */
    offersHelp: computed(() => filter.value.kind === 'DEPOSIT' || filter.value.kind === 'WITHDRAW'),
  }
}
