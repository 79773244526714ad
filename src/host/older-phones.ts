/** What phones of the last few years lack. */
URL.canParse ??= (address: string | URL, base?: string | URL) => {
  try {
    return Boolean(new URL(address, base))
  } catch {
    return false
  }
}
