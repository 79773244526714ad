/*
 * Checks the service menu, the decision where a tap leads, and the opener that joins both with the
 * stores. The first two are tested as plain functions, the opener with a mocked bank request and a
 * list of the questions it asked. The language is fixed to English because names are compared as
 * text.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { setLocale } from '@/i18n'
import { useSession } from '@/store/session'
import { flattenMenu, getMenuList, searchServices } from './menu'
import { openingOf, type Standing } from './opening'
import { useServiceOpener } from './use-service-opener'

beforeAll(() => setLocale('en'))

const services = () => flattenMenu(getMenuList())
/**
 * Finds by path, so it returns the first entry where several share one.
 */
const service = (path: string) => services().find(entry => entry.path === path)!

test('each service is found once, by its name', () => {
  // The sections hold 42 entries. Five are second uses of a shared tuple, and one more falls away
  // because two text keys read the same in English.
  expect(services()).toHaveLength(36)
  expect(searchServices(services(), ' P2p ').map(({ params }) => params)).toEqual([{ type: 'c2c' }])
  expect(searchServices(services(), 'open bank').map(({ path }) => path)).toEqual(['bankCreate'])
  expect(searchServices(services(), 'nothing like it')).toEqual([])
})

const nobody: Standing = { isBankOpened: false, bankStatus: 0, hasAdvancedAuth: false }
const holder: Standing = { isBankOpened: true, bankStatus: 2, hasAdvancedAuth: true }
const question = (name: string) => ({ kind: 'question', question: name })

// Rows that lead to a page leave out `kind`, which works because `toMatchObject` ignores
// properties that aren't listed.
test.each<[string, Standing, object]>([
  ['bankCreate', holder, { kind: 'bankIsOpen' }],
  ['bankAddAccount', holder, { kind: 'bankTab', begin: { type: 'addAccount' } }],
  ['autoCoin', holder, { kind: 'service' }],
  ['bankCreate', { ...nobody, bankStatus: 5 }, { name: 'openAccountSuccess', params: { status: 'opening' } }],
  ['receive', { ...nobody, bankStatus: 4 }, { name: 'openAccountSuccess', params: { status: 'refuse' } }],
  ['receive', { ...nobody, bankStatus: 3 }, question('openBankAccount')],
  ['bankCancelAccount', nobody, question('noBankAccount')],
  ['Mutualtransfer', nobody, { kind: 'service' }],
  ['stockAccount', nobody, question('stockNeedsCheck')],
  ['stockAccount', holder, question('stockOpened')],
  ['stockDividend', nobody, { name: 'orderHistory', params: { type: 'STOCK' } }],
  ['usHK', nobody, { kind: 'stockTab', begin: { type: 'HK' } }],
])('%s opens by what the user has', (path, standing, opening) => {
  expect(openingOf(service(path), standing)).toMatchObject(opening)
})

type Answer = ApiResponse<{ status?: number; manualStatus?: number }> | undefined

/**
 * Returns the questions asked after a tap on 'bankCancelAccount'. Two answers are queued because a
 * signed-in opener loads the bank record at once, and the tap loads it again while no application
 * is known.
 */
async function askedAfter(...answers: Answer[]): Promise<string[]> {
  const asked: string[] = []
  const ask = vi.spyOn($api, 'applicationStatus')
  for (const answer of answers) ask.mockResolvedValueOnce(answer as never)
  // The opener requests this during setup; it plays no part in the outcome here.
  vi.spyOn(useSession(), 'getAgentApplyStatus').mockResolvedValue(undefined)
  const opener = effectScope().run(() => useServiceOpener(name => asked.push(name)))!
  await opener.run(service('bankCancelAccount'))
  return asked
}

const reply = (result: object): Answer => ({ code: 200, msg: '', result })

beforeEach(() => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
})

test('nobody is told to have no bank account before that is known', async () => {
  // With no answer at all the standing stays unknown, so the tap ends without a question.
  expect(await askedAfter(undefined, undefined)).toEqual([])
  expect(await askedAfter(undefined, reply({ status: 2 }))).toEqual([])
})

test('an account that staff opened counts, and none is none', async () => {
  expect(await askedAfter(reply({ status: 1, manualStatus: 12 }), reply({ status: 1, manualStatus: 12 }))).toEqual([])
  // A fresh store is needed, because an application kept from the first half would make the tap
  // skip its load.
  setActivePinia(createPinia())
  expect(await askedAfter(reply({}), reply({}))).toEqual(['noBankAccount'])
})
