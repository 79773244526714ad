/*
 * Feeds small scripts to `lateMoves` and counts the calls it reports.
 */
import { expect, test } from 'vitest'
import { lateMoves } from './late-moves.ts'

const page = (send: string) => `<script setup lang="ts">\nconst save = useSubmit(${send})\n</script>\n<template/>`

// A move is reported only behind the first `await`, and only inside the first argument: `done`
// sits in the second, so its `router.back()` counts for nothing.
test.each([
  ['after the answer', page("async () => { await ask(); router.push({ name: 'done' }) }"), 1],
  ['in a function of the same file', `async function send() { await ask(); pages.close() }\nuseRequest(send)`, 1],
  ['before anything is asked', page("async () => { if (!isLogin) return router.push('/login'); await ask() }"), 0],
  ['in what follows', page('async () => await ask(), { done: () => router.back() }'), 0],
])('a page that opens %s', (_, code, faults) => expect(lateMoves('SavePage.vue', code)).toHaveLength(faults))
