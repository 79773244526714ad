import { definePages } from '@/router/pages'
import { id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/reward/blindbox',
    name: 'blindbox',
    title: 'page.blindbox',
    takes: { boxId: id, userBoxId: id },
    component: () => import('./BlindBoxPage.vue'),
  },
])
