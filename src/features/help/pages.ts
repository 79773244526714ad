import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/about/coop', name: 'aboutCoop', title: 'about.coop.title' },
  { path: 'pagesA/about/fee', name: 'aboutFee', title: 'about.fee.title' },
  { path: 'pagesA/about/feedback', name: 'aboutFeedback', title: 'about.feedback.title' },
  { path: 'pagesA/about/index', name: 'about', title: 'about.title' },
  { path: 'pagesA/about/intro', name: 'aboutIntro', title: 'about.intro.title' },
  { path: 'pagesA/about/license', name: 'aboutLicense', title: 'about.license.title' },
  { path: 'pagesA/about/strategy', name: 'aboutStrategy', title: 'about.strategy.title' },
]
