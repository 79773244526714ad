import { expect, test } from 'vitest'
import { letterOf } from './letters'

const letters = {
  ...{
    mara: 'M',
    Zoé: 'Z',
    张伟: 'Z',
    陳: 'C',
    安: 'A',
    欧阳: 'O',
    鄂: 'E',
    白: 'B',
    邱: 'Q',
    尹: 'Y',
    贾: 'J',
    吴: 'W',
  },
  ...{ '7 Wonders': '#', ' Mara': '#', '🙂': '#', '': '#' },
}

test.each(Object.entries(letters))('%j is found under %s', (name, letter) => {
  expect(letterOf(name)).toBe(letter)
})
