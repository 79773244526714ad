import type { Page } from '@/router/pages'

const page = (name: string, route: string, title: string, component: Page['component']): Page => ({
  path: `pagesA/about/${name}`,
  name: route,
  title,
  component,
})

export const pages: Page[] = [
  page('coop', 'aboutCoop', 'about.coop.title', () => import('./CoopPage.vue')),
  page('fee', 'aboutFee', 'about.fee.title', () => import('./FeesPage.vue')),
  page('feedback', 'aboutFeedback', 'about.feedback.title', () => import('./FeedbackPage.vue')),
  page('index', 'about', 'about.title', () => import('./AboutPage.vue')),
  page('intro', 'aboutIntro', 'about.intro.title', () => import('./IntroPage.vue')),
  page('license', 'aboutLicense', 'about.license.title', () => import('./LicencePage.vue')),
  page('strategy', 'aboutStrategy', 'safeNew.securityTitle', () => import('./SafetyPage.vue')),
]
