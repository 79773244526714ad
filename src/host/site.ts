/**
 * Shows a page of somebody else's over the app, in the phone's own browser: many sites forbid to be shown within a page
 * of another, and none may see into the app. Resolves when the user has closed it.
 */
export async function showSite(address: string): Promise<void> {
  const { Browser } = await import('@capacitor/browser')
  let end = () => {}
  const ended = new Promise<void>(resolve => (end = resolve))
  const listening = await Browser.addListener('browserFinished', end)
  try {
    await Browser.open({ url: address })
    await ended
  } finally {
    void listening.remove()
  }
}

/** Android's browser is a screen of its own, which the user closes. */
export async function closeSite(): Promise<void> {
  await (await import('@capacitor/browser')).Browser.close().catch(() => {})
}
