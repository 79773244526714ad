import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'
import type { AssetAccountType } from '@/money/balance/records'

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
    transferRecordList: { sends: { pageNum: number; pageSize: number }; gives: PagedResult<TransferRecord> }
  }
}
