/*
 * Joins the page lists of the exchange's five sections into one, and passes on the tab's screen.
 */
import { pages as alerts } from './alerts/pages'
import { pages as buySell } from './buy-sell/pages'
import { pages as card } from './card/pages'
import { pages as swap } from './swap/pages'
import { pages as tab } from './tab/pages'

export const pages = [...tab, ...buySell, ...alerts, ...card, ...swap]

export { tab } from './tab/pages'
