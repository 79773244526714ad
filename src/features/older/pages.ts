/*
 * Joins the routes of the four older areas into one list.
 */
import { pages as accounts } from './accounts/pages'
import { pages as pay } from './pay/pages'
import { pages as sell } from './sell/pages'
import { pages as views } from './views/pages'

export const pages = [...accounts, ...pay, ...sell, ...views]
