/** Calls the action once, when the given time has passed since the last call of a burst. */
export function debounce<Arguments extends unknown[]>(
  action: (...args: Arguments) => void,
  wait: number,
): (...args: Arguments) => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...args) => {
    clearTimeout(timer)
    timer = setTimeout(() => action(...args), wait)
  }
}

export const sleep = (milliseconds: number): Promise<void> =>
  new Promise(resolve => {
    setTimeout(resolve, milliseconds)
  })
