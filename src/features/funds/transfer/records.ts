import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'
import type { AssetAccountType } from '@/money/balance/records'
import type { OwnTransfer } from './transfer'

/** Money moved between two of the user's accounts on the platform. */
export interface TransferRecord {
  fromAccount: AssetAccountType
  toAccount: AssetAccountType
  amount: Figure
  coin: string
  crateAt: Seconds
}

declare module '@/api/operations' {
  interface Operations {
    assettransfer: {
      sends: { fromAccount: AssetAccountType; toAccount: AssetAccountType; amount: string; symbol: string }
      gives: null
    }
    transferRecordList: { sends: { pageNum: number; pageSize: number }; gives: PagedResult<TransferRecord> }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** A transfer between own accounts that was carried out, or is on its way at the bank. */
    movedMoney: OwnTransfer & { isPending: boolean }
  }
}
