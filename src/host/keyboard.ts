import { computed, shallowRef, watch } from 'vue'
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

/** The field that is typed into stays in view, and where there is room what follows from it and the button after it. */
function keepFieldInView(): void {
  const field = document.activeElement
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return
  const form = field.closest('main, [role=dialog]')
  const after = (parts: string) =>
    [...(form?.querySelectorAll(parts) ?? [])].find(
      part => field.compareDocumentPosition(part) & Node.DOCUMENT_POSITION_FOLLOWING,
    )
  const problem = document.getElementById(field.getAttribute('aria-describedby') ?? '')
  // The later ones matter more.
  for (const part of [after('dl'), field.labels?.[0], after('[data-main-action]'), problem, field])
    part?.scrollIntoView({ block: 'nearest' })
}

/** Pages and popups end where the keyboard begins. */
function makeRoom(): void {
  document.documentElement.style.setProperty('--keyboard', `${coveredHeight.value}px`)
  // Some browsers push the whole page up to show the field. It has room now.
  scrollTo(0, 0)
  if (height.value) keepFieldInView()
}

export function followKeyboard(): void {
  followWindow()
  if (phone.isReal) void followPhone()
  else window.visualViewport?.addEventListener('resize', readViewport)
  hear<number>('keyboard', shown => (height.value = shown))
  watch([coveredHeight, shrunkBy, height], makeRoom)
  addEventListener('focusin', () => height.value && keepFieldInView())
}
