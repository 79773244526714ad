/// <reference types="vite/client" />
/// <reference types="unplugin-icons/types/vue" />

declare module 'virtual:texts' {
  /** The pack that has every text. */
  export const wholePack: string
  export function fetchTexts(room: string, language: string): Promise<Record<string, string | string[]>>
}

declare module 'opencc-js' {
  export function Converter(options: { from: string; to: string }): (text: string) => string
}

declare module 'postcss-pxtorem'
