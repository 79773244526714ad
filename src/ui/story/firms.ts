import IconAnalytics from '~icons/ph/graph'
import IconAudit from '~icons/ph/magnifying-glass'
import IconBank from '~icons/ph/bank'
import IconCustodian from '~icons/ph/vault'
import IconData from '~icons/ph/pulse'
import IconIdentity from '~icons/ph/fingerprint'
import IconLiquidity from '~icons/ph/drop'
import IconWallets from '~icons/ph/wallet'

/** Outside firms by what they do for the platform; whoever runs one knows their names. */
export const firms = {
  identity: { picture: IconIdentity, name: 'firm.identity' },
  custodian: { picture: IconCustodian, name: 'firm.custodian' },
  secondCustodian: { picture: IconCustodian, name: 'firm.secondCustodian' },
  analytics: { picture: IconAnalytics, name: 'firm.analytics' },
  wallets: { picture: IconWallets, name: 'firm.wallets' },
  audit: { picture: IconAudit, name: 'firm.audit' },
  liquidity: { picture: IconLiquidity, name: 'firm.liquidity' },
  marketData: { picture: IconData, name: 'firm.marketData' },
  bank: { picture: IconBank, name: 'firm.bank' },
} as const
