import { pages } from '@/host/pages'
import { usePage } from '@/host/page'

/** Answers come late. By then the user may have left the page, or opened another one over it. */
export function usePlace() {
  const page = usePage()
  return {
    isOnTop: () => pages.top()?.id === page.id,
    /** Also beneath others. */
    isOpen: () => pages.stack.some(({ id }) => id === page.id),
  }
}
