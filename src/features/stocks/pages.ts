import { pages as account } from './account/pages'
import { pages as detail } from './detail/pages'
import { pages as help } from './help/pages'
import { pages as positions } from './positions/pages'
import { pages as trade } from './trade/pages'

export const pages = [...trade, ...detail, ...positions, ...account, ...help]

export { tab } from './trade/pages'
