import { pages as adverts } from './adverts/pages'
import { pages as market } from './market/pages'
import { pages as merchant } from './merchant/pages'
import { pages as older } from './older/pages'
import { pages as orders } from './orders/pages'
import { pages as paymentMethods } from './payment-methods/pages'
import { pages as take } from './take/pages'

export const pages = [...market, ...take, ...orders, ...paymentMethods, ...merchant, ...adverts, ...older]
