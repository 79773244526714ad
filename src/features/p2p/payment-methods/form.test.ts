import { expect, test } from 'vitest'
import type { C2CPayInfo, C2CPayMethodForm } from '../records'
import { createRequest, findProblems, firstFree, startForm } from './form'
import { isPayTypeSaved } from './saved'

const info: C2CPayInfo = {
  phone: '13188888888',
  usernameWx: 'Old name',
  accountWx: 'lin-wechat',
  codeWx: '/code.png',
  bankCode: '6228',
  bankName: 'Harbour',
  payInfoListForCan: [{ payType: 12, name: 'Lin', email: 'lin@example.com' }],
}

test('an account that is being added holds nothing of another way of payment', () => {
  expect(startForm(1, info, 'Lin')).toMatchObject({ name: 'Lin', accountCode: 'lin-wechat', ewUrl: '/code.png' })
  expect(startForm(2, info, 'Lin')).toEqual({ payType: 2, name: 'Lin' })
  expect(startForm(1, info).name).toBe('Old name')
})

test('a card without a branch counts as saved, and an account of blanks does not', () => {
  const types = [1, 2, 3, 11, 12] as const
  expect(types.filter(type => isPayTypeSaved(info, type))).toEqual([1, 3, 12])
  expect(isPayTypeSaved({ accountZfb: '  ' }, 2)).toBe(false)
  expect([firstFree('CNY', info), firstFree('CAD', info)]).toEqual([2, 11])
})

test.each<[string, C2CPayMethodForm, object]>([
  [
    'nothing',
    { payType: 3, name: '', accountCode: ' ', bankName: 'Bank' },
    { name: 'ct.cannotBeEmpty', accountCode: 'ct.cannotBeEmpty' },
  ],
  [
    'a phone',
    { payType: 3, name: 'L', accountCode: '1', bankName: 'B', phone: '12345' },
    { phone: 'ct.invalidPhoneFormat' },
  ],
  ['a phone with its country', { payType: 3, name: 'L', accountCode: '1', bankName: 'B', phone: '+8613188888888' }, {}],
  ['a phone with blanks', { payType: 3, name: 'L', accountCode: '1', bankName: 'B', phone: '131 8888 8888' }, {}],
  ['an address', { payType: 12, name: 'L', email: 'lin@' }, { email: 'ct.invalidEmailFormat' }],
  ['any text where it is optional', { payType: 15, name: 'L', username: '@l', qrCodeUrl: '/c', email: 'x' }, {}],
])('finds what is wrong with %s', (_, form, problems) => expect(findProblems(form)).toEqual(problems))

test('sends only what belongs to the way of payment, and saved numbers without their gaps', () => {
  const form = {
    payType: 12,
    name: 'Lin',
    email: ' lin@example.com ',
    accountCode: 'wechat',
    phoneNumber: '604 555 0199',
  } as const
  expect(createRequest(form)).toEqual({
    payType: 12,
    name: 'Lin',
    email: 'lin@example.com',
    phoneNumber: '6045550199',
    payNote: '',
    currency: 'CAD',
  })
})
