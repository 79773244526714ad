/** Runs in the page: a key that is seen or read out in place of its text is a fault; the end of an email address is none. */
export function watchTexts(namespaces: string[]): void {
  const key = new RegExp(`(?<!@)\\b(${namespaces.join('|')})(\\.[a-z]\\w*)+\\b(?!\\.?(com|html))`, 'i')
  const timer = setInterval(() => {
    const named = [...document.querySelectorAll('[aria-label], [placeholder]')]
    const labels = named.map(element => `${element.getAttribute('aria-label')} ${element.getAttribute('placeholder')}`)
    const [missing] = key.exec([document.body?.innerText, ...labels].join('\n')) ?? []
    if (!missing) return
    clearInterval(timer)
    throw new Error(`no text for ${missing}`)
  }, 250)
}
