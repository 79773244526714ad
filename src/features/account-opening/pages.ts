/*
 * Joins the page lists of all steps of opening an account into one.
 */
import { pages as company } from './company/pages'
import { pages as documents } from './documents/pages'
import { pages as fees } from './fees/pages'
import { pages as personal } from './personal/pages'
import { pages as start } from './start/pages'

export const pages = [...start, ...fees, ...personal, ...documents, ...company]
