import { lookAt } from './pages.ts'

lookAt('rewards')
