/*
 * Checks what the user enters about a deposit and builds the request from it and the account
 * details. Pictures travel as one text joined by commas, which is split again when a record is
 * read.
 */
import type { TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { DepositVoucherRecord, DepositVoucherRequest } from '../records'
import type { Remittance } from './records'

export interface VoucherForm {
  amount: string
  /** Addresses of the pictures, where the platform keeps them. */
  pictures: string[]
}

export const mostPictures = 6
const least = 50

/** The keys of what is wrong. */
export function findProblems({ amount, pictures }: VoucherForm): { amount?: TextKey; pictures?: TextKey } {
  // Spreading false or an empty text adds no key, so an empty result means that nothing is wrong.
  // An empty amount gets only the first text.
  return {
    ...(!amount && { amount: 'fiatBankNew.enterRemittanceAmount' }),
    ...(amount && !dec.isAtLeast(amount, least) && { amount: 'fiatBankNew.amountMinError' }),
    ...(!pictures.length && { pictures: 'fiatBankNew.uploadVoucher' }),
  }
}

export function createVoucher(about: Remittance, { amount, pictures }: VoucherForm): DepositVoucherRequest {
  return {
    changeId: about.changeId,
    voucher: pictures.join(','),
    amount,
    type: about.rail,
    accountId: about.accountId,
    bankName: about.bankName,
    bankAccount: about.accountNumber,
    coin: about.coin,
  }
}

export const isPdf = (address: string): boolean => /\.pdf/i.test(address)

/**
 * Splitting an empty text gives one empty piece, which the filter drops.
 */
export const picturesOf = ({ image }: DepositVoucherRecord): string[] => image?.split(',').filter(Boolean) ?? []
