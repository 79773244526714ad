import { lookAt } from './pages.ts'

lookAt('wallet')
