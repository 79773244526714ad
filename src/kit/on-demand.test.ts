import { expect, test, vi } from 'vitest'
import { createApp, h, ref } from 'vue'
import { currentToast } from '@/host/toast'
import { loadOnDemand } from './on-demand'

test('a part that could not be had is told of, and the next tap tries again', async () => {
  const load = vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(() => 'cropper')
  const isAsked = ref(true)
  const Part = loadOnDemand(load, () => (isAsked.value = false))
  const root = document.createElement('div')
  const app = createApp(() => isAsked.value && h(Part))
  app.config.errorHandler = () => {}
  app.mount(root)
  await expect.poll(() => isAsked.value).toBe(false)
  expect(currentToast.value?.text).toBeTruthy()

  isAsked.value = true
  await expect.poll(() => root.textContent).toBe('cropper')
})
