/** The element on the page on top, popups included. One that is missing or takes no room is reported as missing. */
export function findOnPage(selector: string): HTMLElement | undefined {
  const layer = document.querySelector('.layer:not([inert])') ?? document
  return [...layer.querySelectorAll<HTMLElement>(selector)].findLast(element => element.getClientRects().length > 0)
}

export const measureOnPage = (selector: string): DOMRect | undefined => findOnPage(selector)?.getBoundingClientRect()
