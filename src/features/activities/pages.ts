/*
 * Joins the page lists of questions, gift and landing into one.
 */
import { pages as gift } from './gift/pages'
import { pages as landing } from './landing/pages'
import { pages as questions } from './questions/pages'

export const pages = [...questions, ...gift, ...landing]
