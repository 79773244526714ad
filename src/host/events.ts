/** App-wide events and what travels with them. Features add their own by declaring a member. */
export interface AppEvents {
  update_login_status: { isLogin: boolean }
}

type Listener<T> = (detail: T) => void

const listeners = new Map<keyof AppEvents, Set<Listener<never>>>()

export function emit<Name extends keyof AppEvents>(name: Name, detail: AppEvents[Name]): void {
  for (const listener of [...(listeners.get(name) ?? [])]) (listener as Listener<AppEvents[Name]>)(detail)
}

/** Listens until the returned function is called. */
export function listen<Name extends keyof AppEvents>(name: Name, listener: Listener<AppEvents[Name]>): () => void {
  const set = listeners.get(name) ?? new Set()
  listeners.set(name, set.add(listener))
  return () => set.delete(listener)
}
