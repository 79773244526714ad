/*
 * Joins the page lists of the folders beside it into one flat list; a new folder's pages have to
 * be added here as well.
 */
import { pages as addresses } from './addresses/pages'
import { pages as balances } from './balances/pages'
import { pages as coins } from './coins/pages'
import { pages as deposit } from './deposit/pages'
import { pages as older } from './older/pages'
import { pages as toUser } from './to-user/pages'
import { pages as transfer } from './transfer/pages'
import { pages as withdraw } from './withdraw/pages'

export const pages = [...coins, ...deposit, ...withdraw, ...addresses, ...toUser, ...transfer, ...balances, ...older]
