/*
 * Lets the app in a desktop browser believe that it runs on an Android phone. Capacitor's real
 * bridge script is loaded into the page, and `connectBridge` stands in for the native side: each
 * call goes through `callNative` to a table of answers in Node, and the result travels back with
 * the call's `callbackId`. Events take the other way, from `tell` through `window.tellApp` to the
 * listeners that the app has registered. `playAndroid` has to finish before the app's page is
 * loaded, since its scripts take effect on loading.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { WebSocket } from 'ws'

/**
 * Values of type `never` fit wherever a type is asked for, so an answer can take its options apart
 * without casts.
 */
type Answer = (options: Record<string, never>) => unknown

declare global {
  interface Window {
    /** Makes something happen to the app, as a plug-in does. */
    tellApp?(plugin: string, event: string, data: object): void
  }
}

interface NativeCall {
  pluginId: string
  methodName: string
  options: Record<string, never>
}

/** What every plug-in offers. */
const common = ['addListener', 'removeListener'].map(name => ({ name, rtype: 'none' }))
const promised = (name: string) => ({ name, rtype: 'promise' })

/** The plug-ins of the Android project with the methods that they really have, read from their code. */
function readPlugins() {
  // Paths are relative, so the tests have to run from the project's root folder.
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8')) as { dependencies: Record<string, string> }
  const folders = Object.keys(dependencies).map(name => `node_modules/${name}/android/src/main`)
  const core = 'node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor/plugin'
  const files = [...folders, core].flatMap(folder => {
    try {
      const names = readdirSync(folder, { recursive: true, encoding: 'utf8' })
      return names.filter(name => /\.(java|kt)$/.test(name)).map(name => join(folder, name))
    } catch {
      // Most often a package simply has no Android folder; it then contributes no files.
      return []
    }
  })
  return files.flatMap(file => {
    const code = readFileSync(file, 'utf8')
    // `head` is the text from the annotation to the name of the first class after it. Files
    // without the annotation are passed over.
    const [head] = /^@CapacitorPlugin[^]*?\bclass (\w+)/m.exec(code) ?? []
    if (!head) return []
    // The name in the annotation counts; without one, the last word of `head` does, so "… class
    // BrowserPlugin" gives "BrowserPlugin".
    const name = /\bname = "(\w+)"/.exec(head)?.[1] ?? head.split(' ').at(-1)
    const methods = [
      ...code.matchAll(/@PluginMethod(?:\([^)]*\))?\s+(?:public |override |@\w+\s+)*(?:void|fun) (\w+)/g),
    ]
    const own = methods.map(([, method]) => promised(method ?? ''))
    return [{ name, methods: [...common, promised('checkPermissions'), promised('requestPermissions'), ...own] }]
  })
}

/** Hands calls to the test and its answers back, as a phone's native side does. */
function connectBridge(): void {
  // Runs inside the page, where it arrives as source text, so it can't use anything from the
  // module around it.
  const view = window as unknown as {
    androidBridge: { postMessage(text: string): void; onmessage?(event: { data: string }): void }
    callNative(call: object): Promise<object>
  }
  const listeners: { pluginId: string; eventName: string; callbackId: string }[] = []
  const reply = (result: object) => view.androidBridge.onmessage?.({ data: JSON.stringify(result) })
  view.androidBridge = {
    postMessage(text) {
      const call = JSON.parse(text)
      const { callbackId, pluginId, methodName, options } = call
      // A listener gets no answer now. Its `callbackId` is kept, and `tellApp` replies to it each
      // time the event happens.
      if (methodName === 'addListener')
        return void listeners.push({ pluginId, callbackId, eventName: options.eventName })
      void view.callNative(call).then(answer => reply({ callbackId, pluginId, methodName, ...answer }))
    },
  }
  window.tellApp = (plugin, event, data) => {
    for (const { pluginId, eventName, callbackId } of listeners) {
      if (pluginId === plugin && eventName === event) reply({ callbackId, pluginId, save: true, success: true, data })
    }
  }
}

/**
 * Runs in Node, where the browser's rules on requests to other origins don't apply. JSON is handed
 * on parsed, anything else as text.
 */
async function send({ url, method, headers, data }: Record<string, never>): Promise<object> {
  const reply = await fetch(url, { method, headers, body: data })
  const isJson = reply.headers.get('content-type')?.includes('json')
  const content = isJson ? await reply.json() : await reply.text()
  return { url, status: reply.status, headers: Object.fromEntries(reply.headers), data: content }
}

/**
 * Makes a browser's page an Android phone to the app: the phone's own bridge, with this in the place of its native side.
 * Gives the calls that reach it, the headers of each socket, and a way to let something happen.
 */
export async function playAndroid(page: Page, keychain: Map<string, string>) {
  const calls: string[] = []
  const sockets: Record<string, string>[] = []
  let socket: WebSocket | undefined

  async function tell(plugin: string, event: string, data: object = {}): Promise<void> {
    // News may still arrive while a test is closing its page. That failure is swallowed; on an
    // open page it is passed on.
    await page
      .evaluate(([...news]) => window.tellApp?.(...news), [plugin, event, data] as const)
      .catch((error: unknown) => page.isClosed() || Promise.reject(error))
  }

  // The keys are plug-in and method joined by a dot. A call without an entry still succeeds, with
  // empty data.
  const answers: Record<string, Answer> = {
    'CapacitorHttp.request': send,
    'SecureStorage.internalGetItem': ({ prefixedKey }) => ({ data: keychain.get(prefixedKey) ?? null }),
    'SecureStorage.internalSetItem': ({ prefixedKey, data }) => void keychain.set(prefixedKey, data),
    'SecureStorage.internalRemoveItem': ({ prefixedKey }) => ({ success: keychain.delete(prefixedKey) }),
    'HeaderSocket.connect': ({ url, headers, connection }) => {
      // The headers are noted for the tests. A page's own WebSocket can't set them, which is why
      // the socket is opened in Node.
      sockets.push(headers)
      socket = new WebSocket(url, { headers })
      const news = (event: string, content = '') => void tell('HeaderSocket', 'news', { connection, event, content })
      socket.on('open', () => news('open'))
      // The bridge carries JSON text, so binary messages travel as base64 under an event name of
      // their own.
      socket.on('message', (data: Buffer, isBinary) =>
        isBinary ? news('bytes', data.toString('base64')) : news('text', data.toString()),
      )
      socket.on('close', () => news('lost'))
      // An 'error' event without a listener would throw and end the process. The 'close' that
      // follows tells the app 'lost'.
      socket.on('error', () => {})
    },
    'HeaderSocket.send': ({ text }) => socket?.send(text),
    'HeaderSocket.close': () => socket?.close(),
  }

  await page.exposeFunction('callNative', async ({ pluginId, methodName, options }: NativeCall) => {
    const name = `${pluginId}.${methodName}`
    // Noted before it is answered, so unanswered calls can be checked too.
    calls.push(name)
    const data = await answers[name]?.(options)
    return { success: true, data: data ?? {} }
  })
  await page.addInitScript(connectBridge)
  const bridge = readFileSync('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', 'utf8')
  // Init scripts run in frames as well; only the top window becomes a phone. The plug-in headers
  // tell the bridge which methods exist.
  await page.addInitScript(`if (window === top) {
    window.WEBVIEW_SERVER_URL = 'https://localhost'
    window.CapacitorHttpAndroidInterface = { isEnabled: () => true }
    window.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} }
    ${bridge}
    window.Capacitor.PluginHeaders = ${JSON.stringify(readPlugins())}
  }`)
  return { calls, sockets, tell }
}
