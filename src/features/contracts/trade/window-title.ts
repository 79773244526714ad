import { t } from '@/i18n'
import { useWindowTitle } from '@/kit/window-title'
import { amountText } from '@/lib/amounts'
import { useContract } from '@/market/contracts/contract'
import { useConnection } from '@/store/connection'

export function useContractTitle(): void {
  const contract = useContract()
  const connection = useConnection()
  useWindowTitle(() => {
    const price = amountText(connection.isLive ? contract.lastPrice : undefined)
    return `${price}｜ ${contract.base}${t('ct.ctNew.uBasedPerpetualContract')}`
  })
}
