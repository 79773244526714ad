import type { Component } from 'vue'
import type { TextKey } from '@/i18n'

/** A page that explains something, as data that reads like the page from top to bottom. */
export interface Story {
  title: TextKey | TextKey[]
  lead?: TextKey[]
  blocks?: Block[]
  /** Parts of which one is open at a time. */
  parts?: { title: TextKey; blocks: Block[] }[]
  /** Which part is open at first, counted from 1, and the option of the page's address that names another. */
  opens?: { part: number; option: string }
  /** Buttons that stay in sight. */
  actions?: StoryAction[]
  /** Loads what the page tells, whenever it is shown. */
  refresh?: () => unknown
}

export interface StoryAction {
  /** It may depend on who reads. */
  text: TextKey | (() => TextKey)
  /** A second, smaller line. */
  hint?: TextKey
  picture?: Component
  look?: 'brand' | 'plain' | 'text'
  go: () => unknown
}

export type Mark = 'dot' | 'plus' | 'tick' | 'cross' | 'number'

export type Block =
  | { text: TextKey[]; look?: 'strong' | 'accent' | 'small' }
  | { heading: TextKey; picture?: Component; step?: number }
  /** Sets two ways apart. */
  | { divider: TextKey }
  | { list: TextKey[]; mark?: Mark }
  | { steps: { title: TextKey; text?: TextKey }[] }
  /** Each a bold beginning and what follows from it. */
  | { facts: { lead: TextKey; text: TextKey }[] }
  /** The usual way beside ours; the first row heads the columns. */
  | { compare: [usual: TextKey, ours: TextKey][] }
  /** Lines led by the flag of a country or union. */
  | { regions: { code: string; text: TextKey }[] }
  /** Pictures over what they stand for, such as firms outside the platform by what they do for it. */
  | { marks: { picture: Component; name: TextKey }[] }
  /** Pictures around another one, and what they stand for. */
  | { drawing: Component; around?: readonly { picture: Component; name?: TextKey }[] }
  | { notice: TextKey; text: TextKey[]; picture?: Component }
  | { action: StoryAction }
  | { box: Block[]; look?: 'faded' }
  /** A piece of the page's own. */
  | { part: Component; with?: Record<string, unknown> }

export const nameOf = ({ text }: StoryAction): TextKey => (typeof text === 'function' ? text() : text)
