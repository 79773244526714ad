import { type FunctionalComponent, h, type VNodeArrayChildren } from 'vue'
import { globalData } from '@/config'
import { openOutside } from '@/host/outside'

const sections = ['p', 'div', 'section', 'article', 'header', 'footer', 'figure', 'figcaption', 'blockquote', 'pre']
const headings = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6']
const lists = ['ul', 'ol', 'li', 'dl', 'dt', 'dd']
const tables = ['table', 'caption', 'thead', 'tbody', 'tfoot', 'tr', 'td', 'th']
const known = new Set([
  ...sections,
  ...headings,
  ...lists,
  ...tables,
  'hr',
  'br',
  'b',
  'strong',
  'i',
  'em',
  'u',
  'span',
])
/** What they hold is no text. */
const silent = new Set(['script', 'style', 'template', 'noscript', 'iframe', 'object', 'svg', 'math'])

/** Addresses without a host lie at the platform's site. */
const webAddress = (text: string | null): string | undefined => {
  const url = text && URL.canParse(text, globalData.originUrl) ? new URL(text, globalData.originUrl) : undefined
  return url && /^https?:$/.test(url.protocol) ? url.href : undefined
}

/** What was written without HTML has its paragraphs in lines of their own. */
const asHtml = (text: string) => (/<[a-z][^>]*>/i.test(text) ? text : text.trim().replaceAll(/\r?\n/g, '<br>'))

function draw(nodes: NodeListOf<ChildNode>): VNodeArrayChildren {
  return [...nodes].flatMap(node => {
    if (node instanceof Text) return [node.data]
    if (!(node instanceof Element)) return []
    const name = node.localName
    if (silent.has(name)) return []
    const inner = () => draw(node.childNodes)
    const address = webAddress(node.getAttribute(name === 'a' ? 'href' : 'src'))
    if (name === 'img') return address ? [h('img', { src: address, alt: node.getAttribute('alt') ?? '' })] : []
    if (name === 'a' && address) {
      return [
        h('a', { href: address, onClick: (event: Event) => (event.preventDefault(), openOutside(address)) }, inner()),
      ]
    }
    return known.has(name) ? [h(name, inner())] : inner()
  })
}

/** Text that the platform wrote as HTML: its words, pictures and web links, and nothing that could act. */
const RichText: FunctionalComponent<{ html: string }> = ({ html }) =>
  h('div', { class: 'rich-text' }, draw(new DOMParser().parseFromString(asHtml(html), 'text/html').body.childNodes))
RichText.props = ['html']
export default RichText
