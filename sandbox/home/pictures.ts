/*
 * Serves banner and coin pictures as SVG. A banner is put together on request from its drawing and
 * its two lines of text in the language named by the file; coin pictures come ready from
 * `coinPicture`. An unknown name gives null all the way out.
 */
import { coinPicture } from '../frame/coins.ts'
import { type BannerName, bannerTexts } from './home.ts'
import type { Language, World } from '../frame/index.ts'
import { say } from '../frame/texts.ts'

/**
 * Drawings use the banner's own coordinates, 343 by 112, and keep to the right, from about x 212,
 * because the words start at x 20.
 */
const art: Record<BannerName, string> = {
  stocks:
    '<g fill="none" stroke-linecap="round" stroke-width="5"><path stroke="#ff82a3" d="M212 78l26-20 22 10 30-36 30-14"/><path stroke="#1a1c1e" opacity=".14" d="M212 92h108"/></g><circle cx="320" cy="18" r="7" fill="#1a1c1e"/>',
  lottery:
    '<circle cx="276" cy="56" r="38" fill="#ff82a3"/><path d="M276 56V18a38 38 0 0 1 33 19ZM276 56l33 19a38 38 0 0 1-33 19ZM276 56l-33 19a38 38 0 0 1 0-38Z" fill="#1a1c1e" opacity=".88"/><circle cx="276" cy="56" r="7" fill="#ffeff3"/>',
  invite:
    '<circle cx="256" cy="56" r="30" fill="#ff82a3"/><circle cx="292" cy="56" r="30" fill="#1a1c1e" opacity=".88"/>',
  newcomers:
    '<path fill="none" stroke="#1a1c1e" stroke-linecap="round" stroke-width="4" stroke-dasharray="1 10" d="M222 84c24-48 48 4 74-40"/><circle cx="308" cy="36" r="14" fill="#ff82a3"/>',
}

/** Pictures of the home page's banners, drawn with their words in the reader's language. */
function bannerPicture(file: string): string | null {
  // "stocks-en.svg" becomes "stocks" and "en". The cast proves nothing, so the name is tested
  // next.
  const [name, lang] = file.replace('.svg', '').split('-') as [BannerName, Language]
  // An own key is asked for, so inherited names such as "toString" are not taken for banners.
  if (!Object.hasOwn(bannerTexts, name)) return null
  const { english, chinese } = bannerTexts[name]
  // English and Chinese lines are paired by position, and only the first two are drawn.
  const [first, second] = english.map((line, index) => say(lang, line, chinese[index] ?? ''))
  // The size is three times the view box. The words go in as they are, so the banner texts must
  // not contain characters such as & or <.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 112" width="1029" height="336"><rect width="343" height="112" fill="#ffeff3"/>${art[name]}<g font-family="Manrope,PingFang SC,Noto Sans CJK SC,system-ui,sans-serif" font-size="17" font-weight="700" fill="#1a1c1e"><text x="20" y="52">${first}</text><text x="20" y="76">${second}</text></g></svg>`
}

export function operations(world: World): void {
  const type = 'image/svg+xml'
  world.file('banners', name => {
    const content = bannerPicture(name)
    return content === null ? null : { type, content }
  })
  world.file('coins', name => {
    const content = coinPicture(name.replace('.svg', ''))
    return content === null ? null : { type, content }
  })
}
