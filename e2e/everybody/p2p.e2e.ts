import { lookAt } from './pages.ts'

lookAt('p2p')
