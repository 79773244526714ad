import type { AssetAccountType } from '@/money/balance/records'
import type { OwnTransfer } from './transfer'

declare module '@/api/operations' {
  interface Operations {
    assettransfer: {
      sends: { fromAccount: AssetAccountType; toAccount: AssetAccountType; amount: string; symbol: string }
      gives: null
    }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** A transfer between own accounts that was carried out, or is on its way at the bank. */
    movedMoney: OwnTransfer & { isPending: boolean }
  }
}
