/*
 * Joins the routes of three folders into one list.
 */
import { pages as application } from './application/pages'
import { pages as invites } from './invites/pages'
import { pages as programme } from './programme/pages'

export const pages = [...programme, ...application, ...invites]
