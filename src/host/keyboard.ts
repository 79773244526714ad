import { computed, shallowRef } from 'vue'
import { phone } from './phone'
import { hear } from './stand-in'

const height = shallowRef(0)
/** How much smaller than without a keyboard the window is. */
const shrunkBy = shallowRef(0)

/** The height of the open keyboard in pixels; 0 when it is closed. */
export const keyboardHeight = computed(() => height.value)

/** What the keyboard hides of the window. Some phones make the window smaller by themselves, so that nothing is hidden. */
export const coveredHeight = computed(() => (shrunkBy.value > 100 ? 0 : height.value))

/** Browsers don't tell of the keyboard, but the part of the page that can be seen gets smaller. */
function readViewport(): void {
  const { height: seen = innerHeight, scale = 1 } = window.visualViewport ?? {}
  const hidden = scale === 1 ? innerHeight - seen : 0
  height.value = hidden > 100 ? Math.round(hidden) : 0
}

async function followPhone(): Promise<void> {
  const { Keyboard } = await import('@capacitor/keyboard')
  await Keyboard.addListener('keyboardWillShow', ({ keyboardHeight: shown }) => (height.value = shown))
  await Keyboard.addListener('keyboardWillHide', () => (height.value = 0))
}

function followWindow(): void {
  let whole = { width: innerWidth, height: innerHeight }
  addEventListener('resize', () => {
    const isTurned = innerWidth !== whole.width
    if (isTurned || innerHeight > whole.height) whole = { width: innerWidth, height: innerHeight }
    shrunkBy.value = whole.height - innerHeight
  })
}

export function followKeyboard(): void {
  followWindow()
  if (phone.isReal) void followPhone()
  else window.visualViewport?.addEventListener('resize', readViewport)
  hear<number>('keyboard', shown => (height.value = shown))
}
