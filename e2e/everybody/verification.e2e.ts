/*
 * Hands lookAt the name 'verification', with one path for a newcomer and one for a visitor.
 */
import { newcomer } from '../harness.ts'
import { lookAt } from './pages.ts'

lookAt(
  'verification',
  {},
  {
    'a new user': { as: newcomer, paths: ['pagesA/project/user/realNameHigh'] },
    'a visitor': { paths: ['pagesA/project/user/realName'] },
  },
)
