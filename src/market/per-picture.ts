/** Runs at most once a picture with the newest value; a hidden page draws none, so a timer stands in. */
export function perPicture(run: () => void): () => void {
  let isWaiting = false
  const runNow = () => {
    isWaiting = false
    run()
  }
  return () => {
    if (isWaiting) return
    isWaiting = true
    if (document.hidden) setTimeout(runNow, 250)
    else requestAnimationFrame(runNow)
  }
}
