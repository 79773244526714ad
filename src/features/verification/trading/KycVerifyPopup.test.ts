/*
 * Drives the mounted questionnaire through its buttons and inputs, with the platform's replies
 * mocked and the clock faked. A test chooses answers, submits them and then compares the events
 * gathered in `told`, whose order counts. The fake clock has to be moved by hand past the flow's
 * 1500 ms pause before an outcome can be seen.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { $api } from '@/api'
import { currentToast } from '@/host/toast'
import { mount } from '../../../../scripts/mount'
import KycVerifyPopup from './KycVerifyPopup.vue'

/**
 * The handlers given at mounting push into this one array, so it is emptied in place before each
 * test.
 */
const told: string[] = []
const popup = ref<InstanceType<typeof KycVerifyPopup>>()
/**
 * A code other than 200 brings the message 'refused', which the tests look for in the toast. The
 * cast to never lets one helper stand in for replies of different types.
 */
const answer = (result: unknown, code = 200) => ({ code, msg: code === 200 ? '' : 'refused', result: result as never })

/**
 * Matches the trimmed text or the aria-label, and the first match in the document wins. A missing
 * button shows up as an error at the click.
 */
const button = (name: string) =>
  [...document.querySelectorAll('button')].find(
    it => it.textContent?.trim() === name || it.getAttribute('aria-label') === name,
  )!
const pass = (time: number) => vi.advanceTimersByTimeAsync(time)

/**
 * Moving the clock by 0 ms lets the mocked reply come in while the 1500 ms pause that follows it
 * is still to run.
 */
async function tap(name: string) {
  button(name).click()
  await pass(0)
}

/** Answers the questions from the last to the first. */
async function choose(place: 'first' | 'last', leaveOut = -1) {
  const questions = [...document.querySelectorAll('fieldset')]
  for (const [position, question] of [...questions.entries()].toReversed()) {
    // Positions count from 0, so the default of -1 leaves no question out.
    if (position !== leaveOut)
      question.querySelectorAll('input')[place === 'first' ? 0 : question.elements.length - 1]!.click()
  }
  await nextTick()
}

beforeEach(async () => {
  // Comes before the popup is mounted, so that the timers it starts are already fake.
  vi.useFakeTimers()
  told.length = 0
  mount(() =>
    h(KycVerifyPopup, {
      ref: popup,
      onClose: () => told.push('close'),
      onSubmit: () => told.push('submit'),
      onEvaluationNotPassed: () => told.push('not passed'),
    }),
  )
  popup.value!.open()
  await pass(800)
})

// The expected ids are the ends of each question's options: 1 to 4 gives 1 or 4, and 22 to 24
// gives 22 or 24.
test.each([
  ['first' as const, [1, 5, 9, 12, 15, 18, 20, 22]],
  ['last' as const, [4, 8, 11, 14, 17, 19, 21, 24]],
])('the %s option of every question goes out in question order', async (place, answers) => {
  const send = vi.spyOn($api, 'submitUserAnswers').mockResolvedValue(answer({ go: true }))
  // With the fourth question open completeAnswers returns nothing, so the tap must not reach the
  // platform.
  await choose(place, 3)
  await tap('emailUpdata.submit')
  expect(send).not.toHaveBeenCalled()
  await choose(place)
  await pass(800)
  await tap('emailUpdata.submit')
  expect(send).toHaveBeenCalledExactlyOnceWith({ answers })
})

test('after a pass the acknowledgement ends it; a refused one keeps everything', async () => {
  vi.spyOn($api, 'submitUserAnswers').mockResolvedValue(answer({ go: true }))
  const acknowledge = vi.spyOn($api, 'confirmRiskDisclosure').mockResolvedValueOnce(answer(null, 500))
  await choose('first')
  await tap('emailUpdata.submit')
  // onPassed is called only 1500 ms after the answers are taken; before that there is nothing to
  // acknowledge.
  await pass(2400)
  await tap('riskDisclosure.continue')
  expect([currentToast.value?.text, told]).toEqual(['refused', []])

  acknowledge.mockResolvedValueOnce(answer(null))
  // Submits again without choosing anew, which works only if the refusal left the answers in
  // place.
  await tap('emailUpdata.submit')
  await pass(2400)
  await tap('riskDisclosure.continue')
  expect(told).toEqual(['close', 'submit'])
})

test('a fault of the platform is not a failed assessment', async () => {
  const send = vi.spyOn($api, 'submitUserAnswers').mockResolvedValueOnce(answer(null, 500))
  await choose('first')
  await tap('emailUpdata.submit')
  expect([currentToast.value?.text, told]).toEqual(['refused', []])

  // The same request now succeeds with a negative verdict, and only this counts as not passed.
  send.mockResolvedValueOnce(answer({ go: false }))
  await pass(800)
  await tap('emailUpdata.submit')
  await pass(2400)
  expect(told).toEqual(['close', 'not passed'])
})

test.each([true, false])('closed in the pause after the answers, it has no outcome (passed: %s)', async go => {
  vi.spyOn($api, 'submitUserAnswers').mockResolvedValue(answer({ go }))
  await choose('first')
  await tap('emailUpdata.submit')
  // Falls into the 1500 ms pause: the reply has arrived, but closing changes `opening`, so the
  // verdict is dropped when the pause ends.
  await tap('ct.close')
  await pass(2000)
  expect(told).toEqual(['close'])
  expect(document.querySelector('[role=dialog]')).toBeNull()
})
