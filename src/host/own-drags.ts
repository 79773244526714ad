/**
 * Whether a control under the finger takes a drag itself. It says so by `data-drag="x"` (sideways), `"y"` or `"xy"`,
 * or by preventing what the browser would do with the drag.
 */
export function isOwnDrag({ target, defaultPrevented }: Event, way: 'x' | 'y'): boolean {
  const control = target instanceof Element ? target.closest<HTMLElement>('[data-drag]') : null
  return defaultPrevented || Boolean(control?.dataset.drag?.includes(way))
}
