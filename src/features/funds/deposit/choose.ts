import { pages } from '@/host/pages'
import { pathOf, router } from '@/router/router'

const targetPage = 'addCapital'

export const chooseCoin = () => router.replace({ name: 'symbol', params: { targetPage } })

/** Back to the networks; where none were shown before, they take this page's place. */
export function chooseNetwork({ symbol, image }: Record<string, string | undefined>): void {
  const beneath = pages.stack.at(-2)?.path
  if (beneath === pathOf('network')) router.back()
  else router.replace({ name: 'network', params: { symbol, image, targetPage } })
}
