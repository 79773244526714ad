/*
 * Creates the app with its store, waits for keychain and language together, then follows the
 * theme, starts and mounts. If either wait fails, nothing is mounted.
 */
import './host/older-phones'
import './host/zoom'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import './ui/tokens.css'
import './ui/base.css'
import App from './app/App.vue'
import { startApp } from './app/start'
import { openKeychain } from './host/keychain'
import { t } from './i18n'
import { followLanguage } from './store/language'
import { followTheme } from './store/theme'

const app = createApp(App).use(createPinia())
app.config.globalProperties.$t = t
await Promise.all([openKeychain(), followLanguage()])
followTheme()
startApp()
app.mount('#app')
