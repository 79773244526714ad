import { computed, shallowRef } from 'vue'
import { phone } from './phone'
import { hear } from './stand-in'

const height = shallowRef(0)
const windowHeight = shallowRef(innerHeight)
let tallest = innerHeight

/** The height of the open keyboard in pixels; 0 when it is closed. */
export const keyboardHeight = computed(() => height.value)

/** What the keyboard hides of the window; some phones make the window smaller by themselves. */
export const coveredHeight = computed(() => Math.max(0, height.value - (tallest - windowHeight.value)))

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

export function followKeyboard(): void {
  addEventListener('resize', () => {
    tallest = Math.max(tallest, innerHeight)
    windowHeight.value = innerHeight
  })
  if (phone.isReal) void followPhone()
  else window.visualViewport?.addEventListener('resize', readViewport)
  hear<number>('keyboard', shown => (height.value = shown))
}
