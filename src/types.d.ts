/// <reference types="vite/client" />
/// <reference types="unplugin-icons/types/vue" />

declare module 'virtual:texts/*' {
  const pack: Record<string, string | string[]>
  export default pack
}

declare module 'opencc-js' {
  export function Converter(options: { from: string; to: string }): (text: string) => string
}

declare module 'postcss-pxtorem'
