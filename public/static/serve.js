// Nobody sits behind this chat: it stands in until the platform's own customer service is set up.
const texts = {
  en: {
    hello:
      'Hello{name}! This practice platform has no customer service.\nYou can try the chat; what you write stays on this page.',
    answer: 'Thank you. On a real platform somebody would answer you here.',
    hint: 'Write a message',
    send: 'Send',
  },
  zh: {
    hello: '您好{name}！练习平台没有人工客服。\n您可以试用聊天窗口，所写内容只保留在此页面。',
    answer: '谢谢！在正式平台上，客服会在此处回复您。',
    hint: '输入消息',
    send: '发送',
  },
}[document.documentElement.lang]

const list = document.querySelector('ol')
const form = document.querySelector('form')
const name = new URLSearchParams(location.search).get('userName')

function say(text, isMine = false) {
  const line = document.createElement('li')
  line.textContent = text
  line.classList.toggle('mine', isMine)
  list.append(line)
  line.scrollIntoView()
}

form.elements.text.placeholder = texts.hint
form.elements.text.setAttribute('aria-label', texts.hint)
form.querySelector('button').textContent = texts.send
form.addEventListener('submit', event => {
  event.preventDefault()
  say(form.elements.text.value, true)
  form.reset()
  setTimeout(say, 600, texts.answer)
})
say(texts.hello.replace('{name}', name ? ` ${name}` : ''))
