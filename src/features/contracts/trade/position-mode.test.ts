import { beforeEach, expect, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { storage } from '@/host/storage'
import { switchMode } from './position-mode'

const sent: string[] = []
const answer = <Result>(result: Result, code = 200): ApiResponse<Result> => ({ code, msg: 'no', result })
const [merged, split] = [answer({ isMerge: true }), answer({ isMerge: false })]
const done = answer(null)
const refused = answer(null, 400)

interface Answers {
  modes: (typeof merged | typeof split | undefined)[]
  closing?: typeof done
  flip?: typeof done
}

beforeEach(() => void (sent.length = 0))

function platform({ modes, closing, flip }: Answers): void {
  const tell = <Reply>(name: string, reply: Reply) => {
    sent.push(name)
    return Promise.resolve(reply)
  }
  const left = [...modes]
  vi.spyOn($api, 'getUserInfos').mockImplementation(() => Promise.resolve(left.shift()))
  vi.spyOn($api, 'closePositionAll').mockImplementation(() => tell('close', closing))
  vi.spyOn($api, 'changeMergeStatus').mockImplementation(() => tell('flip', flip))
}

test('whoever signs in while the mode is asked for keeps their positions', async () => {
  platform({ modes: [merged], closing: done, flip: done })
  const switching = switchMode('SPLIT')
  storage.set('token', 'of somebody else')
  await switching
  expect(sent).toEqual([])
})

test.each<[string, Answers, string[], string]>([
  ['the mode can’t be read', { modes: [undefined] }, [], 'positionMode.unread'],
  ['it was changed on another phone', { modes: [split] }, [], 'positionMode.same'],
  ['positions stay open', { modes: [merged], closing: refused }, ['close'], 'ct.ctNew.closeFailed'],
  ['nobody knows whether they are closed', { modes: [merged] }, ['close'], 'positionMode.closingUnknown'],
  ['it is switched', { modes: [merged], closing: done, flip: done }, ['close', 'flip'], 'ct.ctNew.switchSuccess'],
  ['it is refused', { modes: [merged], closing: done, flip: refused }, ['close', 'flip'], 'positionMode.notSwitched'],
  ['a lost answer meant yes', { modes: [merged, split], closing: done }, ['close', 'flip'], 'ct.ctNew.switchSuccess'],
  ['a lost answer meant no', { modes: [merged, merged], closing: done }, ['close', 'flip'], 'positionMode.notSwitched'],
  ['nobody knows', { modes: [merged, undefined], closing: done }, ['close', 'flip'], 'positionMode.unknown'],
])('to split positions: %s', async (_, answers, requests, text) => {
  platform(answers)
  expect((await switchMode('SPLIT')).text).toBe(text)
  expect(sent).toEqual(requests)
})
