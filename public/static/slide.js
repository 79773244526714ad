// Shows the slide check of whoever runs it, and tells the app its token. Their script gives the function that draws it.
const query = new URLSearchParams(location.search)
const language = query.get('language') ?? 'en-US'
document.documentElement.lang = language === 'en-US' ? 'en' : 'zh'
const place = document.querySelector('main')

function sayFailed(error) {
  console.error(error)
  const text = language === 'en-US' ? 'The check did not load. Close it and try again.' : '验证加载失败，请关闭后重试。'
  place.replaceChildren(Object.assign(document.createElement('p'), { textContent: text }))
}

async function show() {
  const settings = { id: query.get('id') ?? '', timeout: Number(query.get('timeout')), language, place }
  const token = await globalThis.showSlideCheck(settings)
  parent.postMessage({ type: 'slideCheck', token }, '*')
}

const script = document.createElement('script')
script.src = document.documentElement.dataset.script
script.addEventListener('load', () => show().catch(sayFailed))
script.addEventListener('error', sayFailed)
document.head.append(script)
