// Plays the card provider's checkout: one button pays the order, the other leaves it as it is.
const order = new URLSearchParams(location.search).get('order')
const find = id => document.getElementById(id)
const texts = {
  en: {
    pay: 'Pay',
    leave: 'Leave without paying',
    paid: 'Paid. Go back to the app to see your order.',
    left: 'You have not paid. Go back to the app; you can return here and pay later.',
    lost: 'No answer came. Please try again.',
    missing: 'This order is not known here.',
  },
  zh: {
    pay: '支付',
    leave: '不支付并离开',
    paid: '已支付，请返回应用查看订单。',
    left: '您尚未支付。请返回应用，之后仍可回到此页支付。',
    lost: '未收到结果，请重试。',
    missing: '未找到该订单。',
  },
}[document.documentElement.lang]

const say = text => (find('outcome').textContent = text)

function showButtons(areShown) {
  for (const id of ['pay', 'leave']) Object.assign(find(id), { hidden: !areShown, textContent: texts[id] })
}

/**
 * Both pays an order and looks it up: with `isPaid` false the server only reports how the order
 * stands. The buttons and the text always follow the status in the reply, so a page opened again
 * shows the right state.
 */
async function ask(isPaid) {
  const body = JSON.stringify({ order, isPaid })
  const reply = await fetch('/sandbox/card-checkout', { method: 'POST', body }).catch(() => null)
  // Without an answer the buttons stay as they were, so the user can press again.
  if (!reply) return say(texts.lost)
  if (!reply.ok) return say(texts.missing)
  const { status, exFiat, exFiatAmount, exCrypto, exCryptoAmount } = (await reply.json()).result
  find('amounts').textContent = `${exFiatAmount} ${exFiat} → ${exCryptoAmount} ${exCrypto}`
  const isOpen = status === 'pendingPayment'
  showButtons(isOpen)
  say(isOpen ? '' : texts.paid)
}

find('pay').addEventListener('click', () => ask(true))
// Nothing is sent, so the order keeps waiting for its payment and opening the page again brings
// the buttons back.
find('leave').addEventListener('click', () => {
  showButtons(false)
  say(texts.left)
})
ask(false)
