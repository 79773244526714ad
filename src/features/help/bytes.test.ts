import { expect, test } from 'vitest'
import { formatBytes } from './bytes'

test.each([
  [undefined, '--'],
  [0, '0 B'],
  [1023, '1023 B'],
  [1536, '1.50 KB'],
  [1_048_576, '1.00 MB'],
  [5 * 1024 ** 4, '5120.00 GB'],
])('%s bytes read %s', (bytes, text) => expect(formatBytes(bytes)).toBe(text))
