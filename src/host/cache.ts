/** Files that the app has fetched and can fetch again. What the user has stored lies elsewhere and is never touched. */
const open = () => (typeof caches === 'undefined' ? undefined : caches)

async function sizeOf(name: string, store: CacheStorage): Promise<number> {
  const cache = await store.open(name)
  const files = await Promise.all((await cache.keys()).map(async key => (await cache.match(key))?.blob()))
  return files.reduce((sum, file) => sum + (file?.size ?? 0), 0)
}

/** In bytes; nothing where it can't be told. */
export async function cacheSize(): Promise<number | undefined> {
  const store = open()
  if (!store) return undefined
  try {
    const sizes = await Promise.all((await store.keys()).map(name => sizeOf(name, store)))
    return sizes.reduce((sum, size) => sum + size, 0)
  } catch {
    return undefined
  }
}

export async function clearCache(): Promise<boolean> {
  const store = open()
  if (!store) return false
  try {
    await Promise.all((await store.keys()).map(name => store.delete(name)))
    return true
  } catch {
    return false
  }
}
