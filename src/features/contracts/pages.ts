import { pages as book } from './book/pages'
import { pages as detail } from './detail/pages'
import { pages as history } from './history/pages'
import { pages as trade } from './trade/pages'

export const pages = [...trade, ...book, ...detail, ...history]

export { tab } from './trade/pages'
