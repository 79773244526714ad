/** The user asked for less motion. */
export const isCalm = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** Scrolls by code: browsers glide then also for those who asked them not to. */
export const glide = (): ScrollBehavior => (isCalm() ? 'instant' : 'smooth')
