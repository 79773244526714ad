/*
 * Joins the page lists of the bank's five parts into one and passes on the tab's own entry.
 */
import { pages as account } from './account/pages'
import { pages as receive } from './receive/pages'
import { pages as statements } from './statements/pages'
import { pages as tab } from './tab/pages'
import { pages as toUser } from './to-user/pages'

export const pages = [...tab, ...account, ...statements, ...toUser, ...receive]

export { tab } from './tab/pages'
