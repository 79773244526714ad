import { type FunctionalComponent, h, type VNodeArrayChildren } from 'vue'
import { openOutside } from '@/host/outside'

const blocks = ['p', 'div', 'h1', 'h2', 'h3', 'h4', 'ul', 'ol', 'li', 'blockquote', 'table', 'tbody', 'tr', 'td', 'th']
const known = new Set([...blocks, 'br', 'b', 'strong', 'i', 'em', 'u', 'span'])
/** What they hold is no text. */
const silent = new Set(['script', 'style', 'template', 'noscript', 'iframe', 'object', 'svg', 'math'])

const webAddress = (text: string | null): string | undefined => {
  const url = text && URL.canParse(text) ? new URL(text) : undefined
  return url && /^https?:$/.test(url.protocol) ? url.href : undefined
}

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
  h('div', { class: 'rich-text' }, draw(new DOMParser().parseFromString(html, 'text/html').body.childNodes))
RichText.props = ['html']
export default RichText
