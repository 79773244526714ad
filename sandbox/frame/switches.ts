/*
 * Steers the sandbox over HTTP: the mails can be read as a page or as JSON, and a POST to a switch
 * sets faults, moves the clock or starts over. A name is looked up among the fixed switches first,
 * then among the controls registered in the present world. That world is asked for at every
 * request, because a reset replaces it.
 */
import type { HttpBindings } from '@hono/node-server'
import type { Hono } from 'hono'
import { type Faults, readFault } from './faults.ts'
import { numberOf } from './index.ts'
import type { Mail } from './inbox.ts'
import type { RunningWorld } from './world.ts'

interface Running {
  world(): RunningWorld
  faults: Faults
  dropSockets(): void
  reset(): void
  speak(manner: unknown): void
}

/**
 * Works in a single pass, so the & of an inserted code is not escaped again: < has the character
 * code 60 and becomes &#60;.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

function mailPage(mails: Mail[]): string {
  const rows = mails.map(
    ({ to, subject, text, time }) =>
      `<article><small>${new Date(time).toLocaleTimeString()} · ${escape(to)}</small><h2>${escape(subject)}</h2><p>${escape(text)}</p></article>`,
  )
  return `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<meta http-equiv="refresh" content="5"><title>Inbox</title>
<style>body{font:16px/1.5 system-ui;max-width:36em;margin:2em auto;padding:0 1em}article{border-top:1px solid #ddd;padding:1em 0}
h2{font-size:1em;margin:.2em 0}p{margin:0;white-space:pre-line}small{color:#666}</style>
<h1>Inbox</h1>${rows.join('') || '<p>No mail yet.</p>'}</html>`
}

/** Lets tests, and whoever tries the app out, decide what happens. Nothing of this exists on the real platform. */
export function serveSwitches(app: Hono<{ Bindings: HttpBindings }>, running: Running): void {
  const { world, faults, dropSockets, reset, speak } = running
  const switches: Record<string, (order: Record<string, unknown>) => unknown> = {
    fault: order => faults.add(readFault(order)),
    'clear-faults': () => faults.clear(),
    clock: order => world().clock.move(numberOf(order.move)),
    'drop-sockets': dropSockets,
    reset,
    manner: order => speak(order.name),
  }

  app.get('/sandbox/inbox', context => context.html(mailPage(world().inbox.of(context.req.query('to')))))
  app.get('/sandbox/mails', context => context.json(world().inbox.of(context.req.query('to'))))
  app.post('/sandbox/:name', async context => {
    const name = context.req.param('name')
    const act = switches[name] ?? world().controls.get(name)
    if (!act) return context.json({ error: `there is no switch "${name}"` }, 404)
    // A missing or unreadable body counts as an empty order, so a switch such as `reset` can be
    // posted with nothing.
    const order: unknown = await context.req.json().catch(() => ({}))
    try {
      // The `await` allows asynchronous controls and brings their failures to the `catch`, which
      // answers 400. Without a result null is sent, as JSON would leave undefined out.
      const result = await act(typeof order === 'object' && order !== null ? { ...order } : {})
      return context.json({ code: 0, result: result ?? null })
    } catch (error) {
      return context.json({ error: String(error) }, 400)
    }
  })
}
