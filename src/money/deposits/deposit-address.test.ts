import { expect, test, vi } from 'vitest'
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick, ref } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useDepositAddress } from './deposit-address'
import { leastText } from './least'

test('an address is shown for the network that is chosen, whatever arrives late', async () => {
  const answers: ((address: string) => void)[] = []
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  vi.spyOn($api, 'getWalletAddress').mockImplementation(
    () =>
      new Promise(resolve =>
        answers.push(address => resolve({ code: 200, msg: '', result: { address, memo: '', minAmount: 1 } })),
      ),
  )
  const network = ref('ERC20')
  const { address } = effectScope().run(() => useDepositAddress('USDT', network))!
  answers[0]?.('0x1')
  await expect.poll(() => address.value?.address).toBe('0x1')

  const seen: unknown[] = []
  for (const next of ['TRC20', 'BEP20', '']) {
    network.value = next
    seen.push(address.value)
    await nextTick()
  }
  answers[2]?.('0x3')
  answers[1]?.('T2')
  await new Promise(resolve => setTimeout(resolve))
  expect([...seen, address.value]).toEqual([undefined, undefined, undefined, undefined])
})

test.each([
  ['10.00', '10 USDT'],
  [0.0000001, '0.0000001 USDT'],
  ['0.000000001', '0.00000001 USDT'],
  ['1.123456789', '1.12345678 USDT'],
  ['0', undefined],
  [undefined, undefined],
])('a least deposit of %s reads %s', (least, text) => expect(leastText(least, 'USDT')).toBe(text))
