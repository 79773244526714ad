import { phone } from './phone'
import { readAsDataUrl } from './save-file'
import { play } from './stand-in'

/** Looks that drawings take from style sheets, which their copies in a picture don't have. */
const drawnLooks = ['fill', 'stroke', 'stroke-width', 'stroke-linecap', 'stroke-linejoin', 'vector-effect', 'opacity']

/** Writes them into the drawings themselves until the returned function is called. */
function holdLooks(element: HTMLElement): () => void {
  const parts = [...element.querySelectorAll<SVGElement>('svg *')].map(part => {
    const looks = getComputedStyle(part)
    return { part, before: part.getAttribute('style'), looks: drawnLooks.map(name => looks.getPropertyValue(name)) }
  })
  for (const { part, looks } of parts) {
    for (const [index, name] of drawnLooks.entries()) part.style.setProperty(name, looks[index] ?? '')
  }
  return () => {
    for (const { part, before } of parts) {
      if (before === null) part.removeAttribute('style')
      else part.setAttribute('style', before)
    }
  }
}

/** A face of a font with its file in it: the copy in a picture can load none. */
async function embedFont(face: string, sheet: string): Promise<string> {
  const [, address = ''] = /url\("?([^")]+)"?\)/.exec(face) ?? []
  const file = await fetch(new URL(address, sheet))
  return face.replace(address, await readAsDataUrl(await file.blob()))
}

const embedFonts = async (): Promise<string> => {
  const faces = [...document.styleSheets].flatMap(({ cssRules, href }) =>
    [...cssRules]
      .filter(rule => rule instanceof CSSFontFaceRule)
      .map(({ cssText }) => embedFont(cssText, href ?? location.href)),
  )
  return (await Promise.all(faces)).join('')
}

/** A picture in the phone's own letters is better than none. */
const forgetFonts = (): string => {
  fonts = undefined
  return ''
}

let fonts: Promise<string> | undefined

async function draw(element: HTMLElement): Promise<Blob | null> {
  const { toBlob } = await import('html-to-image')
  fonts ??= embedFonts().catch(forgetFonts)
  const options = { pixelRatio: Math.max(2, devicePixelRatio), fontEmbedCSS: await fonts }
  const release = holdLooks(element)
  try {
    // An iPhone's web view leaves pictures out the first time.
    if (phone.platform === 'ios') await toBlob(element, options)
    return await toBlob(element, options)
  } finally {
    release()
  }
}

/** Draws an element as a PNG picture, as sharp as it is on screen. */
export async function captureElement(element: HTMLElement): Promise<Blob> {
  const picture = await play('captureElement', element.id, () => draw(element))
  if (!picture) throw new Error('The area could not be drawn')
  return picture
}
