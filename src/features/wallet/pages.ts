/*
 * Joins the page lists of the wallet's sections into one flat list and passes the tab on, so that
 * importers need just this module.
 */
import { pages as accounts } from './accounts/pages'
import { pages as older } from './older/pages'
import { pages as recordsBank } from './records/bank/pages'
import { pages as recordsContracts } from './records/contracts/pages'
import { pages as recordsFunds } from './records/funds/pages'
import { pages as recordsStocks } from './records/stocks/pages'

export const pages = [...accounts, ...older, ...recordsFunds, ...recordsBank, ...recordsStocks, ...recordsContracts]

export { tab } from './tab/pages'
