import { parsePaymentLink } from '../bank/payment-link'

/** Whom an entry names: "UID: 10482" does it, and so does the link with which somebody asks for money. */
export const readUser = (entry: string): string => parsePaymentLink(entry)?.uid ?? entry.replace(/^U?ID:/i, '')
