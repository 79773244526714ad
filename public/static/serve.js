// Customer service. The build writes into the page's root who runs the chat; without that it is practised here.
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

/** Nobody sits behind this chat: it shows what the real one would be told. */
function practise() {
  const texts = isChinese
    ? {
        hello: '您好！练习平台没有人工客服。\n您可以试用聊天窗口，所写内容只保留在此页面。',
        told: '正式客服将看到：',
        nobody: '您未登录',
        answer: '谢谢！在正式平台上，客服会在此处回复您。',
        hint: '输入消息',
        send: '发送',
      }
    : {
        hello:
          'Hello! This practice platform has no customer service.\nYou can try the chat; what you write stays on this page.',
        told: 'On a real platform they would see:',
        nobody: 'that you are not signed in',
        answer: 'Thank you. On a real platform somebody would answer you here.',
        hint: 'Write a message',
        send: 'Send',
      }
  const form = document.querySelector('form')
  form.hidden = false
  form.elements.text.placeholder = texts.hint
  form.elements.text.setAttribute('aria-label', texts.hint)
  form.querySelector('button').textContent = texts.send
  form.addEventListener('submit', event => {
    event.preventDefault()
    say(form.elements.text.value, true)
    form.reset()
    setTimeout(say, 600, texts.answer)
  })
  say(texts.hello)
  const known = [user.userName, user.email, user.uid && `uid:${user.uid}`].filter(Boolean)
  say([texts.told, ...(known.length ? known : [texts.nobody])].join('\n'))
}

if (script) {
  const entry = document.createElement('script')
  Object.assign(entry, { async: true, charset: 'UTF-8', src: script })
  entry.addEventListener('error', () => console.error('the chat could not be loaded'))
  document.querySelector('script').before(entry)
} else if (mail) {
  say(isChinese ? `请发送邮件联系客服：\n${mail}` : `Customer service answers by email. Write to\n${mail}`)
} else practise()
