// Plays the chat's own script. Nobody sits behind it: it shows what the real one would be told.
{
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
  const make = (tag, more) => Object.assign(document.createElement(tag), more)
  const text = make('input', { name: 'text', autocomplete: 'off', required: true, placeholder: texts.hint })
  text.setAttribute('aria-label', texts.hint)
  const lines = document.querySelector('ol')
  /** The app gives it back when the chat is opened anew. */
  const keep = () => {
    const said = Array.from(lines.children, line => [line.textContent, line.matches('.mine')])
    parent.postMessage({ type: 'keep', note: { said, typed: text.value } }, '*')
  }
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || data.type !== 'keep') return
    // The greeting is already on the page by now and is part of what was kept, so without clearing
    // it would appear twice.
    lines.replaceChildren()
    for (const line of data.note.said) say(...line)
    text.value = data.note.typed
  })
  text.addEventListener('input', keep)
  const form = make('form')
  form.append(text, make('button', { textContent: texts.send }))
  form.addEventListener('submit', event => {
    event.preventDefault()
    // The line must be shown before the reset empties the field, and kept after it, so that the
    // sent text isn't kept as still being typed.
    say(text.value, true)
    form.reset()
    keep()
    setTimeout(() => {
      say(texts.answer)
      keep()
    }, 600)
  })
  document.body.append(form)
  say(texts.hello)
  // Leaves out what the user lacks: with only a uid of 7 the list is `uid:7`. If nothing remains,
  // the text for nobody is shown.
  const known = [user.userName, user.email, user.uid && `uid:${user.uid}`].filter(Boolean)
  say([texts.told, ...(known.length ? known : [texts.nobody])].join('\n'))
  // Comes last, when the listener for the kept chat is in place and the greeting is there to be
  // replaced.
  parent.postMessage({ type: 'ready' }, '*')
}
