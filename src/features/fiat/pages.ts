/*
 * Joins the page lists of five fiat features into one, deposit first and convert last.
 */
import { pages as convert } from './convert/pages'
import { pages as deposit } from './deposit/pages'
import { pages as payees } from './payees/pages'
import { pages as payout } from './payout/pages'
import { pages as requests } from './requests/pages'

export const pages = [...deposit, ...payout, ...payees, ...requests, ...convert]
