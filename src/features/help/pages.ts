import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/about/coop',
    name: 'aboutCoop',
    title: 'about.coop.title',
    component: () => import('./CoopPage.vue'),
  },
  { path: 'pagesA/about/fee', name: 'aboutFee', title: 'about.fee.title', component: () => import('./FeesPage.vue') },
  {
    path: 'pagesA/about/feedback',
    name: 'aboutFeedback',
    title: 'about.feedback.title',
    component: () => import('./FeedbackPage.vue'),
  },
  { path: 'pagesA/about/index', name: 'about', title: 'about.title', component: () => import('./AboutPage.vue') },
  {
    path: 'pagesA/about/intro',
    name: 'aboutIntro',
    title: 'about.intro.title',
    component: () => import('./IntroPage.vue'),
  },
  {
    path: 'pagesA/about/license',
    name: 'aboutLicense',
    title: 'about.license.title',
    component: () => import('./LicencePage.vue'),
  },
  {
    path: 'pagesA/about/strategy',
    name: 'aboutStrategy',
    title: 'safeNew.securityTitle',
    component: () => import('./SafetyPage.vue'),
  },
])
