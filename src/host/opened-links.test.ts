import { beforeEach, expect, test, vi } from 'vitest'

/** The phone's side: it keeps links until somebody listens, and names the one that started the app as long as it runs. */
const service = vi.hoisted(() => ({
  waiting: [] as string[],
  started: '',
  listener: undefined as ((event: { url: string }) => void) | undefined,
}))
vi.mock('./phone', () => ({ phone: { isReal: true } }))
vi.mock('@capacitor/app', () => ({
  App: {
    getLaunchUrl: async () => (service.started ? { url: service.started } : undefined),
    addListener: async (_: string, listener: NonNullable<typeof service.listener>) => {
      service.listener = listener
      for (const url of service.waiting.splice(0)) listener({ url })
    },
  },
}))

function open(url: string): void {
  if (service.listener) service.listener({ url })
  else service.waiting.push(url)
}

/** A page that is loaded knows nothing of the one before it, except what the session's storage holds. */
async function loadPage(): Promise<string[]> {
  service.listener = undefined
  vi.resetModules()
  const { followOpenedLinks } = await import('./opened-links')
  const seen: string[] = []
  await followOpenedLinks(link => seen.push(link))
  return seen
}

beforeEach(() => {
  sessionStorage.clear()
  Object.assign(service, { waiting: [], started: '', listener: undefined })
})

test('each link is followed once, also when the app loads itself anew after the second', async () => {
  service.started = 'zelvora://first'
  open(service.started)
  const seen = await loadPage()
  open('zelvora://second')
  expect(seen).toEqual(['zelvora://first', 'zelvora://second'])
  expect(await loadPage()).toEqual([])
})

test('a link that comes while the app loads itself anew is not lost', async () => {
  await loadPage()
  service.listener = undefined
  open('zelvora://between')
  expect(await loadPage()).toEqual(['zelvora://between'])
})
