/** Music that plays once, from the first show of the page to its end or until the page goes. */
export function createMusic(source: string) {
  let player: HTMLAudioElement | undefined
  let hasStarted = false
  let retry: ReturnType<typeof setTimeout> | undefined

  /** Browsers refuse music before the first touch. */
  const play = () => player?.play().catch(() => undefined)

  function stopBgm(): void {
    clearTimeout(retry)
    player?.pause()
    player = undefined
  }

  function playBgmOnce(): void {
    if (hasStarted) return
    if (!player) {
      player = new Audio(source)
      player.addEventListener('playing', () => (hasStarted = true))
      player.addEventListener('canplay', () => !hasStarted && play())
      player.addEventListener('ended', stopBgm)
      player.addEventListener('error', () => console.warn('startup bgm play error'))
    }
    void play()
    retry = setTimeout(() => !hasStarted && play(), 240)
  }

  return { playBgmOnce, stopBgm }
}
