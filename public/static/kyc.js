// Hands the user over to the provider's check. The address is cleared first, so that its script can't read it.
const provider = document.documentElement.dataset.script
const query = new URLSearchParams(location.search)
const token = query.get('NEW_ACCESS_TOKEN') ?? ''
const lang = query.get('lang') || (/^zh/i.test(navigator.language) ? 'zh' : 'en')
document.documentElement.lang = lang === 'en' ? 'en' : 'zh'
history.replaceState(null, '', location.pathname)

const container = document.getElementById('sumsub-websdk-container')

function say(text) {
  container.replaceChildren(Object.assign(document.createElement('p'), { textContent: text }))
}

/** A token that has run out can't be renewed from here: this page knows nobody's login. */
async function refuseExpired() {
  say(lang === 'en' ? 'This check has expired. Go back and start again.' : '验证已过期，请返回后重新开始。')
  throw new Error('The token has expired')
}

function tellApp(type, payload) {
  const hasPassed = type === 'idCheck.onApplicantStatusChanged' && payload?.reviewResult?.reviewAnswer === 'GREEN'
  if (hasPassed) parent.postMessage({ type: 'advanceAuthSuccess' }, '*')
}

function launch() {
  window.snsWebSdk
    .init(token, refuseExpired)
    .withConf({ lang })
    .withOptions({ addViewportTag: false, adaptIframeHeight: true })
    .on('idCheck.onError', error => console.error(error))
    .onMessage(tellApp)
    .build()
    .launch('#sumsub-websdk-container')
}

const script = document.createElement('script')
script.src = provider
script.addEventListener('load', launch)
script.addEventListener('error', () =>
  say(lang === 'en' ? 'The check could not be loaded. Go back and try again.' : '验证页面加载失败，请返回后重试。'),
)
document.head.append(script)
