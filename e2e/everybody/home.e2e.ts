/*
 * Checks the home pages as lin, and the start page also as newcomer and without a login.
 */
import { newcomer } from '../harness.ts'
import { lookAt } from './pages.ts'

const home = 'pages/project/index/index'

lookAt(
  'home',
  { 'pages/project/index/CurrentCryptocurrencyDetails': '?symbol=BTC' },
  { 'a new user': { as: newcomer, paths: [home] }, 'a visitor': { paths: [home] } },
)
