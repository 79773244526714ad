import { beforeEach, expect, it, vi } from 'vitest'
import { phoneStandIn } from '@/host/stand-in'
import { currentToast } from '@/host/toast'
import { copyText } from './copy'

beforeEach(() => {
  phoneStandIn.calls = []
  phoneStandIn.answers = { copyText: true }
  currentToast.value = undefined
})

const copies = () => phoneStandIn.calls.filter(call => call.service === 'copyText').map(call => call.details)

it('says that a text was copied, or lets the page say it', async () => {
  await copyText(4820)
  expect(copies()).toEqual(['4820'])
  expect(currentToast.value?.text).toBeTruthy()

  currentToast.value = undefined
  const copied = vi.fn()
  await copyText('TQn9', copied)
  expect(copied).toHaveBeenCalledOnce()
  expect(currentToast.value).toBeUndefined()
})

it('never claims a copy that did not happen', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  phoneStandIn.answers.copyText = new Error('refused')
  const copied = vi.fn()
  await copyText('TQn9', copied)
  await copyText('TQn9')
  await copyText('')
  expect(copies()).toEqual(['TQn9', 'TQn9'])
  expect(copied).not.toHaveBeenCalled()
  expect(currentToast.value).toBeUndefined()
})
