/** What is too long for its field is never cut, so nothing is sent with it: the user is led to the field instead. */
export function leadToTooLong(from: EventTarget | null): boolean {
  const place = from instanceof Element ? from.closest('[role="dialog"], .layer, body') : undefined
  const field = place?.querySelector<HTMLElement>('[data-too-long]')
  field?.focus()
  return Boolean(field)
}
