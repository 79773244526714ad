import { expect, test } from 'vitest'
import { ref } from 'vue'
import { storage } from '@/host/storage'
import { useSearchHistory } from './search-history'

test('searches are remembered in the order of their last use, each list by itself and only so many', () => {
  storage.set('coins', ['a', 'b', 'c'])
  storage.set('shares', 'not a list')
  const key = ref('coins')
  const { texts, add, remove } = useSearchHistory(() => key.value, 3)
  add('b')
  expect(texts.value).toEqual(['b', 'a', 'c'])
  add('d')
  remove('a')
  expect([texts.value, storage.get('coins')]).toEqual([
    ['d', 'b'],
    ['d', 'b'],
  ])
  key.value = 'shares'
  add('x')
  expect(texts.value).toEqual(['x'])
})
