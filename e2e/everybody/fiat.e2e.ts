import { lookAt } from './pages.ts'

lookAt('fiat')
