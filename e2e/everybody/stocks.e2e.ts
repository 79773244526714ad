import { lookAt } from './pages.ts'

lookAt('stocks')
