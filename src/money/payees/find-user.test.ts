import { expect, test } from 'vitest'
import { nameUser } from './find-user'

const request = 'https://app.test/#/pagesA/project/fiatDAW/receivePay?uid=41486002&amount=12.5&symbol=USDT'

test.each([
  ['mara@example.com', { email: 'mara@example.com', frontUid: null }],
  ['41486002', { email: null, frontUid: '41486002' }],
  ['UID:41486002', { email: null, frontUid: '41486002' }],
  [request, { email: null, frontUid: '41486002' }],
])('a payee is looked up and saved by whom %s names', (entry, user) => {
  expect(nameUser(entry)).toEqual(user)
})
