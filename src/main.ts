import { createPinia } from 'pinia'
import { createApp } from 'vue'
import './ui/tokens.css'
import './ui/base.css'
import App from './app/App.vue'
import { startApp } from './app/start'
import { t } from './i18n'
import { followLanguage } from './store/language'

const app = createApp(App).use(createPinia())
app.config.globalProperties.$t = t
await followLanguage()
startApp()
app.mount('#app')
