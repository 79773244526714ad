import { expect, test } from 'vitest'
import { findPictureProblem } from './picture-upload'

const limits = { largest: 4_194_304, endings: ['png', 'jpg', 'jpeg'] }

test.each([
  ['card.JPG', 4_194_304, undefined],
  ['card.front.png', 4_194_305, 'nc.oversize'],
  ['card.heic', 10, 'nc.invalidType'],
  ['card', 10, 'nc.invalidType'],
])('%s of %i bytes', (name, size, problem) => expect(findPictureProblem({ name, size }, limits)).toBe(problem))
