import { fullPhone } from '../fields/checks'
import type { Entries } from '../fields/field'

/** Who signed, as it travels. */
export type Signer = Record<'printName' | 'position' | 'date', string>

export interface CompanyApplication {
  /** The currencies of the accounts, joined by commas. */
  assetTypeId: string
  productStatus: 'DEPOSIT_BASIC'
  applicationType: 'CORPORATION'
  companyInfo: Record<string, string | boolean>
}

const addressParts = ['Country', 'State', 'Address1', 'Address2', 'City', 'PostCode']

/** Where the company does business: where it is registered, unless told otherwise. */
function actualAddress(registration: Entries, contact: Entries): Entries {
  const [source, name] = contact.addressSame === 'no' ? [contact, 'actualBusiness'] : [registration, 'registration']
  return Object.fromEntries(addressParts.map(part => [`actualBusiness${part}`, source[name + part] ?? '']))
}

/** How the answers about money are called where they go. */
const fundingNames = {
  fundingSource: 'primarySourceOfFunds',
  fiatValue: 'usdValueOfFiat',
  cryptoValue: 'usdValueOfCrypto',
  monthlyDeposit: 'monthlyInvestmentDeposit',
  monthlyDepositCount: 'monthlyDeposits',
  monthlyWithdrawal: 'monthlyInvestmentWithdrawal',
  monthlyWithdrawalCount: 'monthlyWithdrawals',
  cryptoMonthlyDeposit: 'monthlyCryptoInvestmentDeposit',
  cryptoMonthlyDepositCount: 'monthlyCryptoDeposits',
  cryptoMonthlyWithdrawal: 'monthlyCryptoInvestmentWithdrawal',
  cryptoMonthlyWithdrawalCount: 'monthlyCryptoWithdrawals',
}

/** What the company applies with; `answers` are those of the form's pages, in their order. */
export function buildApplication(
  assetTypeId: string,
  [profile = {}, registration = {}, contact = {}, funding = {}, activity = {}]: Entries[],
  signature: string,
  signer: Signer,
): CompanyApplication {
  const { email = '', websiteAddress = '', dateOfIncorporation = '', registrationAddressState = '' } = contact
  return {
    assetTypeId,
    productStatus: 'DEPOSIT_BASIC',
    applicationType: 'CORPORATION',
    companyInfo: {
      ...profile,
      ...registration,
      ...actualAddress(registration, contact),
      phone: fullPhone(contact.phoneDialCode ?? '', contact.phoneNumber ?? ''),
      email,
      websiteAddress,
      dateOfIncorporation,
      registrationAddressState,
      ...Object.fromEntries(Object.entries(fundingNames).map(([name, sent]) => [sent, funding[name] ?? ''])),
      ...activity,
      complexOwnershipStructure: activity.complexOwnershipStructure === 'yes',
      signature,
      signatureInfo: JSON.stringify(signer),
    },
  }
}
