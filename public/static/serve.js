// Customer service. The page's root says who runs the chat, or where to write when nobody does.
const { script, enterprise, mail } = document.documentElement.dataset

/** Keeps what the chat is told until its own script takes over. */
function tell(...command) {
  ;(tell.a ??= []).push(command)
}
globalThis['_MIXDESK'] = tell

function getUrlParam(name) {
  try {
    const found = new RegExp(`(?:^\\?|&)${name}=([^&]*)`).exec(location.search)
    return found ? decodeURIComponent(found[1]) : undefined
  } catch {
    return undefined
  }
}

function stored(key) {
  try {
    return localStorage.getItem(key)
  } catch {
    return null
  }
}

/** Whom the app names in the address; a browser that shares its storage may know them too. */
function findUser() {
  const named = { userName: getUrlParam('userName'), email: getUrlParam('email'), uid: getUrlParam('uid') }
  if (Object.values(named).some(Boolean)) return named
  try {
    return JSON.parse(stored('ZELVO_USER_INFO'))?.data ?? {}
  } catch (error) {
    console.error(error)
    return {}
  }
}

const marks = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#x27;' }
const escapeHtml = text => text && String(text).replace(/[&<>"']/g, mark => marks[mark])
const orNobody = text => escapeHtml(text) || '该用户未登录'

const user = findUser()
const language = getUrlParam('language') ?? stored('__language__') ?? 'en'
const isChinese = language === 'zh'

tell('entId', enterprise)
if (!isChinese) tell('language', 'en')
tell('showPanel')
tell('beforeCloseWindow', () => {})
tell('metadata', {
  name: orNobody(user.userName),
  email: orNobody(user.email),
  // The page is handed these; whoever answers has to ask for a proof before they tell anything.
  comment: `uid:${orNobody(user.uid)} (unverified)`,
  user_language: isChinese ? 'zh' : 'en',
})

function say(text, isMine = false) {
  const line = document.createElement('li')
  line.textContent = text
  line.classList.toggle('mine', isMine)
  document.querySelector('ol').append(line)
  line.scrollIntoView()
}

const byMail =
  mail && (isChinese ? `请发送邮件联系客服：\n${mail}` : `Customer service answers by email. Write to\n${mail}`)

if (script) {
  const blocked = isChinese
    ? '聊天窗口无法打开，可能被您的网络或浏览器拦截。'
    : "The chat can't be opened. Your network or browser may block it."
  const entry = document.createElement('script')
  // Some networks swallow what they block, without an error.
  const waiting = setTimeout(giveUp, 10_000)
  function giveUp() {
    clearTimeout(waiting)
    entry.removeEventListener('error', giveUp)
    say([blocked, byMail].filter(Boolean).join('\n'))
  }
  Object.assign(entry, { async: true, charset: 'UTF-8', src: script })
  entry.addEventListener('error', giveUp)
  entry.addEventListener('load', () => clearTimeout(waiting))
  document.querySelector('script').before(entry)
} else say(byMail)
