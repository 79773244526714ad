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
  identity: { picture: IconIdentity, role: 'firm.identity' },
  custodian: { picture: IconCustodian, role: 'firm.custodian' },
  secondCustodian: { picture: IconCustodian, role: 'firm.secondCustodian' },
  analytics: { picture: IconAnalytics, role: 'firm.analytics' },
  wallets: { picture: IconWallets, role: 'firm.wallets' },
  audit: { picture: IconAudit, role: 'firm.audit' },
  liquidity: { picture: IconLiquidity, role: 'firm.liquidity' },
  marketData: { picture: IconData, role: 'firm.marketData' },
  bank: { picture: IconBank, role: 'firm.bank' },
} as const
