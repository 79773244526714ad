/** iPhones zoom into a small field when it is tapped unless this forbids it; people can still zoom by hand there. */
if (/iPhone|iPad/.test(navigator.userAgent)) {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]')
  if (viewport) viewport.content += ', maximum-scale=1'
}
