/** What is chosen after a tap. Several accounts always include the one in dollars. */
export function toggle(chosen: string[], coin: string, isMultiple: boolean): string[] {
  if (isMultiple && coin === 'USD') return chosen
  const others = chosen.filter(one => one !== coin)
  if (others.length < chosen.length) return others
  return isMultiple ? [...chosen, coin] : [coin]
}
