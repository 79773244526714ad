/*
 * Checks which addresses are offered while an email is typed, before and after the "@".
 */
import { expect, test } from 'vitest'
import { suggestEmails } from './email-suggestions'

/**
 * In the order of mailProviders, which filtering keeps; a change of order there shows up here.
 */
const all = ['gmail.com', 'qq.com', '163.com', 'hotmail.com', 'outlook.com', 'icloud.com']

test.each([
  ['', []],
  ['gm', []],
  ['ja', []],
  ['gma', ['gma@gmail.com']],
  ['163', ['163@163.com']],
  ['lin@', all.map(domain => `lin@${domain}`)],
  ['Lin@Gm', ['Lin@gmail.com']],
  ['lin@o', ['lin@hotmail.com', 'lin@outlook.com', 'lin@icloud.com']],
  ['lin@ho@x', ['lin@hotmail.com']],
  ['lin@example.com', []],
  ['lin@gmail.com', []],
])('%j suggests %j', (typed, emails) => {
  expect(suggestEmails(typed)).toEqual(emails)
})
