import { onPageShow } from '@/host/page'
import { t } from '@/i18n'
import { useRepeated } from '@/kit/repeat'
import { amountText } from '@/lib/amounts'
import { useContract } from '@/market/contracts/contract'
import { useConnection } from '@/store/connection'

/** In a browser the window's title tells the price, also to those who look at another window. */
export function useWindowTitle(): void {
  const contract = useContract()
  const connection = useConnection()
  function write(): void {
    const price = amountText(connection.isLive ? contract.lastPrice : undefined)
    document.title = `${price}｜ ${contract.base}${t('ct.ctNew.uBasedPerpetualContract')}`
  }
  onPageShow(write)
  useRepeated(write, 1000)
}
