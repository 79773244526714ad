import { lin } from '../harness.ts'
import { lookAt } from './pages.ts'

const container = 'pages/project/index/index'
const assets = { paths: [container], options: { [container]: '?tab=personal' } }

lookAt('wallet', undefined, { 'a visitor on the assets tab': assets, 'lin on the assets tab': { as: lin, ...assets } })
