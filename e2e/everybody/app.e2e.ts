/*
 * Checks the pages under `src/app`; the web view is given an address.
 */
import { lookAt } from './pages.ts'

lookAt('app', { 'pages/project/notice/webView': '?url=static/serve' })
