import { onPageShow } from '@/host/page'
import { useRepeated } from './repeat'

/** In a browser the window's title tells the price, also to those who look at another window. */
export function useWindowTitle(text: () => string): void {
  const write = () => (document.title = text())
  onPageShow(write)
  useRepeated(write, 1000)
}
