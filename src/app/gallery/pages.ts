import type { Page } from '@/router/pages'

/** All shared components in their states, for those who build pages; the released app leaves it out. */
export const pages: Page[] =
  import.meta.env.DEV || import.meta.env.VITE_GALLERY
    ? [{ path: 'gallery', name: 'gallery', component: () => import('./GalleryPage.vue') }]
    : []
