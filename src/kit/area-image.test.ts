import { beforeEach, expect, test, vi } from 'vitest'
import { phoneStandIn } from '@/host/stand-in'
import { currentToast } from '@/host/toast'
import { saveAreaImage } from './area-image'

beforeEach(() => {
  phoneStandIn.calls.length = 0
  phoneStandIn.answers = { captureElement: new Blob(['png']), saveToAlbum: null }
})

const saved = () => phoneStandIn.calls.filter(({ service }) => service === 'saveToAlbum').length

test('two taps save one picture', async () => {
  const poster = document.createElement('div')
  await Promise.all([saveAreaImage(poster), saveAreaImage(poster)])
  expect(saved()).toBe(1)
  expect(currentToast.value).toMatchObject({ text: 'ct.imageSaved', icon: 'success' })
})

test('after a refusal by the album the next try works again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  phoneStandIn.answers.saveToAlbum = new Error('refused')
  await saveAreaImage(document.createElement('div'))
  expect(currentToast.value).toMatchObject({ text: 'ct.saveFailed', icon: 'error' })
  phoneStandIn.answers.saveToAlbum = null
  await saveAreaImage(document.createElement('div'))
  expect(currentToast.value?.text).toBe('ct.imageSaved')
})
