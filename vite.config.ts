import vue from '@vitejs/plugin-vue'
import pxtorem from 'postcss-pxtorem'
import icons from 'unplugin-icons/vite'
import { defineConfig } from 'vite'
import { answers } from './scripts/answers-plugin.ts'
import { chunkGroups } from './scripts/chunks.ts'
import { contentPolicyPlugin } from './scripts/content-policy.ts'
import { operator } from './scripts/operator.ts'
import { opening } from './scripts/opening.ts'
import { texts } from './scripts/texts-plugin.ts'

const sandbox = process.env.SANDBOX ?? 'http://127.0.0.1:8787'

export default defineConfig({
  base: './',
  plugins: [
    vue(),
    icons({ compiler: 'vue3', scale: 1 }),
    texts(),
    answers(),
    opening(),
    contentPolicyPlugin(),
    operator(),
  ],
  resolve: { alias: { '@': new URL('./src', import.meta.url).pathname } },
  // Lengths are drawn at a width of 375 and scale with the screen: the root's font size follows its width.
  css: {
    postcss: {
      plugins: [
        pxtorem({ rootValue: 16, propList: ['*'], minPixelValue: 2, unitPrecision: 4, selectorBlackList: [/^html$/] }),
      ],
    },
  },
  server: {
    watch: { ignored: ['**/.cache/**', '**/dist/**'] },
    proxy: {
      '/blockchain': sandbox,
      // Not the sandbox's own modules, which the app's settings are read from.
      '^/sandbox/(?!.*\\.ts)': sandbox,
      '/files': sandbox,
      // What else lies at a platform's addresses.
      '^/(link|pages|agent|zelvocard|hc|static/\\w+-practice)\\b': sandbox,
      // The web app's own base is the root here.
      '/h5/': {
        bypass: ({ url }) => url?.replace(/^\/h5(\/static\/\w+(?=\?|$))?/, (_, page) => (page ? `${page}.html` : '')),
      },
      '/zelvo-wallet/ws': { target: sandbox, ws: true },
    },
  },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 1500,
    rolldownOptions: {
      // How long a plug-in takes on a slow machine is no news to whoever starts the app.
      checks: { pluginTimings: false },
      // A component that a page doesn't use stays away, also when the page imports others from the same index.
      treeshake: { moduleSideEffects: [{ test: /\.vue$/, sideEffects: false }] },
      output: { codeSplitting: { groups: chunkGroups() } },
    },
  },
})
