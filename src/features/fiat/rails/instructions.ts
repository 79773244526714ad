/*
 * Turns the deposit instructions of a bank into what a payer gets to see. The instructions are
 * first narrowed to open rails and sorted; one of them then becomes labelled lines for the screen
 * or a single text to copy. Both forms take their numbers from the same table by rail, so a change
 * there shows in both. They differ on gaps: lines for the screen may have an empty value, while
 * the text drops empty numbers and address fields. Fees are looked up apart from this, by the
 * label of the rail.
 */
import { labelled, t, type TextKey } from '@/i18n'
import type { Rail } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { railInfo } from '@/money/bank/rails'
import type { CommissionConfig, DepositInstruction, InstructionAddress } from '../records'

/** The ways to send money to an account, the usual one first. While the open rails aren't known, none is left out. */
export function offeredInstructions(
  given: DepositInstruction | DepositInstruction[] | undefined,
  open: string[] = [],
): DepositInstruction[] {
  // Wrapping and flattening lets one instruction and a list take the same path. An empty list of
  // open rails filters nothing, just like a missing one. Sorting works on a copy, and rails of
  // equal priority keep the order they were given in.
  return (given ? [given].flat() : [])
    .filter(({ instruction_type }) => !open.length || open.includes(instruction_type))
    .toSorted((a, b) => railInfo(a.instruction_type).priority - railInfo(b.instruction_type).priority)
}

/** Something that the payer's bank asks for. Banks everywhere know the numbers by their English names. */
export interface InstructionLine {
  label: string
  value: string
  /** Without it the money can't be told from somebody else's. */
  isRequired?: boolean
}

const numberNames = {
  account_number: 'Account number',
  iban: 'IBAN',
  swift_bic: 'SWIFT/BIC',
  account_routing_number: 'Routing number',
  sort_code: 'Sort code',
} as const
type NumberField = keyof typeof numberNames

/**
 * The order here is the order on screen and in the copied text.
 */
const numbersOf: Record<Rail, NumberField[]> = {
  ACH: ['account_number', 'account_routing_number'],
  SWIFT: ['account_number', 'iban', 'swift_bic'],
  FEDWIRE: ['account_number', 'account_routing_number'],
  SEPA_CT: ['iban', 'swift_bic'],
  FPS: ['account_number', 'sort_code'],
  CHAPS: ['account_number', 'sort_code'],
}

function numberLines(instruction: DepositInstruction): InstructionLine[] {
  const rail = instruction.instruction_type
  // A rail outside the table still shows its account number. Missing numbers stay as empty lines,
  // except the IBAN: a SWIFT account without one shows only account number and BIC, while SEPA_CT
  // keeps the empty line because it has no account number to go by.
  return (numbersOf[rail] ?? (['account_number'] as const))
    .map(field => ({ field, label: numberNames[field], value: instruction[field] ?? '' }))
    .filter(({ field, value }) => value || field !== 'iban' || rail === 'SEPA_CT')
    .map(({ label, value }) => ({ label, value }))
}

/**
 * The reference goes second, before the holder's name, and is the one line marked as required. A
 * missing bank or holder name gives an empty value and not a missing line.
 */
export function accountLines(instruction: DepositInstruction, showsMemo: boolean): InstructionLine[] {
  const { institution_name, account_holder_name, memo = '' } = instruction
  return [
    { label: t('fiatBankNew.bankName'), value: institution_name ?? '' },
    ...(showsMemo ? [{ label: t('fiatBankNew.referenceInfoLabel'), value: memo, isRequired: true }] : []),
    { label: t('fiatBankNew.accountHolderName'), value: account_holder_name ?? '' },
    ...numberLines(instruction),
  ]
}

type AddressField = keyof InstructionAddress
type Side = 'account_holder_address' | 'institution_address'

/**
 * The order of these keys is the order of the address lines.
 */
const addressNames: Record<AddressField, string> = {
  address_line1: 'Street',
  address_line2: 'Street 2',
  city: 'City',
  state: 'State',
  postal_code: 'Post Code',
  country_code: 'Country',
}
/** Abroad they are read by people who fill in forms in their own language. */
const addressNamesAbroad: Record<Side, Record<AddressField, TextKey>> = {
  account_holder_address: {
    address_line1: 'fiatTransferIn.accountHolderStreet',
    address_line2: 'fiatTransferIn.accountHolderStreet2',
    city: 'fiatTransferIn.accountHolderCity',
    state: 'fiatTransferIn.accountHolderState',
    postal_code: 'fiatTransferIn.accountHolderPostalCode',
    country_code: 'fiatTransferIn.accountHolderCountry',
  },
  institution_address: {
    address_line1: 'fiatTransferIn.institutionStreet',
    address_line2: 'fiatTransferIn.institutionStreet2',
    city: 'fiatTransferIn.institutionCity',
    state: 'fiatTransferIn.institutionState',
    postal_code: 'fiatTransferIn.institutionPostalCode',
    country_code: 'fiatTransferIn.institutionCountry',
  },
}
const railsWithAddresses = ['SWIFT', 'FEDWIRE', 'FPS', 'CHAPS', 'SEPA_CT']

/** What stands of an address; banks that send money within their own country by ACH ask for none. */
export function addressLines(instruction: DepositInstruction, side: Side): InstructionLine[] {
  const { instruction_type: rail, [side]: address } = instruction
  // An address without its first line counts as none, even if city and country are known.
  if (!railsWithAddresses.includes(rail) || !address?.address_line1) return []
  return (Object.keys(addressNames) as AddressField[]).flatMap(field => {
    // Only SWIFT gets translated labels, and these tell the holder's street from the bank's; other
    // rails use the same English names for both sides.
    const label = rail === 'SWIFT' ? t(addressNamesAbroad[side][field]) : addressNames[field]
    return address[field] ? [{ label, value: address[field] }] : []
  })
}

interface Account {
  coin: string
  name: string
  showsMemo: boolean
}

/** All of it as one text, for whoever is to pay. */
export function instructionText(instruction: DepositInstruction, { coin, name, showsMemo }: Account): string {
  const { instruction_type: rail, institution_name = '', account_holder_name = '', memo = '', swift_bic } = instruction
  // A BIC may come along with the details of another rail; it's written out only for these two.
  const hasBic = rail === 'SWIFT' || rail === 'SEPA_CT'
  const write = (lines: InstructionLine[]) =>
    lines.filter(({ value }) => value).map(({ label, value }) => labelled(label, value))
  // Coin, account name, holder and bank are written even when empty. The empty strings become
  // blank lines between the blocks.
  const lines = [
    t('fiatTransferIn.clipTitle'),
    '',
    labelled(t('fiatTransferIn.coinLabel'), coin),
    labelled(t('fiatTransferIn.depositAccountLabel'), name),
    '',
    ...(showsMemo ? [labelled(t('fiatTransferIn.referenceLabelCombined'), memo)] : []),
    labelled(t('fiatTransferIn.accountHolderNameLabel'), account_holder_name),
    labelled(t('fiatTransferIn.bankNameLabel'), institution_name),
    ...write(numberLines(instruction)),
    ...write(addressLines(instruction, 'account_holder_address')),
    ...(hasBic && swift_bic ? [`SWIFT Code: ${swift_bic}`] : []),
    ...write(addressLines(instruction, 'institution_address')),
  ]
  return lines.join('\n').trim()
}

/** What a rail costs; nothing while that isn't known. */
export function railFee(fees: CommissionConfig[], rail: string, way: 'feeIn' | 'feeOut'): Figure {
  // No entry for the rail gives undefined and not 0, so callers can tell an unknown fee from a
  // free transfer.
  return fees.find(({ paymentType }) => paymentType === railInfo(rail).label)?.[way]
}
