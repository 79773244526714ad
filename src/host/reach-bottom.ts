/** A scroll listener that tells once when the end comes near, and once again after the content has grown. */
export function watchEnd(distance: number, reached: () => void): (event: Event) => void {
  let toldAt: number | undefined
  return ({ target }) => {
    const { scrollHeight, scrollTop, clientHeight } = target as HTMLElement
    const isNear = scrollHeight - scrollTop - clientHeight < distance
    if (isNear && toldAt !== scrollHeight) reached()
    toldAt = isNear ? scrollHeight : undefined
  }
}
