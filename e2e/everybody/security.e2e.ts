import { newcomer } from '../harness.ts'
import { lookAt } from './pages.ts'

lookAt(
  'security',
  {
    'pagesA/project/user/password': '?type=password',
    'pagesA/project/user/security/googleStep': '?type=createGoogle',
    'pagesA/project/user/security/securityVerify': '?type=password',
  },
  { 'a new user': { as: newcomer, paths: ['pagesA/project/user/security/pinCodeUpdata'] } },
)
