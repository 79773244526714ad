import { definePages } from '@/router/pages'
import type { Parameter } from '@/router/parameters'

const family: Parameter<string> = { fromLink: text => /^[A-Za-z]{1,30}$/.exec(text)?.[0] }

/** All shared components in their states, for those who build pages; the released app leaves it out. */
export const pages =
  import.meta.env.DEV || import.meta.env.VITE_GALLERY
    ? definePages([
        { path: 'gallery', name: 'gallery', takes: { only: family }, component: () => import('./GalleryPage.vue') },
      ])
    : []
