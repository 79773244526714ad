// Each answer can be opened by its name, as in help.html#withdraw.
const answers = {
  deposit: {
    en: [
      'How do I add money?',
      'Open Deposit, choose a coin and its network, and send to the address shown. A coin sent over another network can be lost. For bank money, open the Bank tab.',
    ],
    zh: [
      '如何充值？',
      '打开“充值”，选择币种和网络，然后转入页面显示的地址。网络选错可能导致资产丢失。法币请从“银行”页转入。',
    ],
  },
  card: {
    en: [
      'How do I buy crypto with a bank card?',
      'Open Buy, choose a coin and an amount, and slide to continue. You pay on the page of our card provider, with its fees included, and your card number never reaches this app. The coins are in your balance as soon as the provider has sent them.',
    ],
    zh: [
      '如何用银行卡买币？',
      '打开“购买”，选择币种和金额，滑动继续。您在服务商的页面完成支付，金额已含手续费，本应用不会获取您的卡号。服务商发放后，您购买的币即到账。',
    ],
  },
  sanctions: {
    en: [
      'Who are sanctioned entities?',
      'People, companies and addresses with whom trade is forbidden by law. Coins that come from them, or go to them, can be held back. Ask customer support if you are not sure about a sender.',
    ],
    zh: [
      '什么是受制裁实体？',
      '指法律禁止与之交易的个人、公司和地址。来自或发往受制裁实体的资产可能被冻结。如对转出方有疑问，请咨询客服。',
    ],
  },
  withdraw: {
    en: [
      'How do I withdraw?',
      "Open Withdraw, enter the address and the amount, and check what arrives after the fee. A transfer on a blockchain can't be called back.",
    ],
    zh: ['如何提现？', '打开“提现”，填写地址和数量，并核对扣除手续费后的到账金额。链上转账无法撤回。'],
  },
  swap: {
    en: [
      'How does swapping work?',
      'You get a price that holds for a few seconds. Confirm in that time and you receive exactly the amount shown; after that, ask for a new price.',
    ],
    zh: [
      '闪兑是如何进行的？',
      '系统会给出一个数秒内有效的报价。在有效期内确认，到账数量与显示一致；过期后请重新获取报价。',
    ],
  },
  contracts: {
    en: [
      'What can I lose with contracts?',
      'All the margin of the position. The liquidation price shows where that happens.',
    ],
    zh: ['合约交易最多会亏损多少？', '最多亏损该仓位的保证金。价格到达强平价时，仓位会被强制平仓。'],
  },
  funding: {
    en: [
      'What is the funding rate?',
      'It keeps the price of a perpetual contract close to that of its coin. Every 8 hours one side pays the other: longs pay shorts while the rate is positive, and shorts pay longs while it is negative. The platform takes nothing of it.',
    ],
    zh: [
      '什么是资金费率？',
      '资金费率使永续合约的价格贴近现货价格。每 8 小时由一方向另一方支付：费率为正时多头付给空头，费率为负时空头付给多头。平台不从中收取费用。',
    ],
  },
  adl: {
    en: [
      'What is auto-deleveraging?',
      "In a very fast market, a position that can't be closed on the market is closed against winning positions of others, those with the highest profit and leverage first.",
    ],
    zh: [
      '什么是自动减仓？',
      '行情剧烈波动时，若强平仓位无法在市场成交，系统会按盈利和杠杆从高到低的顺序，与盈利方的仓位对冲平仓。',
    ],
  },
  'stock-fee': {
    en: [
      'What do stock trades cost?',
      'A commission and the fees of the exchange. You see all of them before you confirm an order.',
    ],
    zh: ['股票交易如何收费？', '包括佣金和交易所规费，确认下单前会列出全部费用。'],
  },
  'fractional-shares': {
    en: [
      'How do I buy a part of a share?',
      'On the stock screen, choose a US stock and order by amount, for example for 50 USD. You receive as much of a share as the money pays for, with up to five decimals, once the market is open. Fees are added to the amount. Sell the part like any other share.',
    ],
    zh: [
      '如何买入碎股？',
      '在股票交易页选择美股，并按金额下单，例如 50 USD。开盘成交后，您将获得相应份额的股票，最多精确到五位小数，手续费另计。碎股可以像其他股票一样卖出。',
    ],
  },
  p2p: {
    en: [
      'How am I protected when I trade with people?',
      "The seller's coins are held until the payment has arrived. Pay only from an account in your own name, and never release coins before you see the money.",
    ],
    zh: ['C2C 交易如何保障安全？', '交易期间卖方的币由平台冻结。请仅使用本人实名账户付款；卖出时，确认到账后再放币。'],
  },
  'p2p-trade': {
    en: [
      'How do I trade crypto with people?',
      'Open the P2P market and choose an offer. If you buy: pay the seller outside the app as the order says, tap “I have paid”, and the coins arrive when the seller has seen the money. If you sell: your coins are held until the buyer has paid. Look into your own account, and release them only then.',
    ],
    zh: [
      '如何使用 C2C 交易？',
      '打开 C2C 交易市场并选择一个挂单。买入时：按订单信息在应用外向卖家付款，然后点击“我已付款”，卖家确认收款后加密货币即到账。卖出时：您的币由平台冻结，请先在自己的账户中确认已收到付款，再放币。',
    ],
  },
  merchant: {
    en: [
      'How do I become a merchant?',
      'Verify your identity, place the deposit and apply. You get the deposit back when you stop and have no open orders.',
    ],
    zh: ['如何成为商家？', '完成身份认证、缴纳保证金并提交申请。停止经营且没有未完成订单时，保证金会退还。'],
  },
  'merchant-leave': {
    en: [
      'How do I stop being a merchant?',
      'End all your offers first. Then open My market, tap the deposit and apply to leave. The deposit comes back once that is done, and you can apply again after 30 days.',
    ],
    zh: [
      '如何解除商家身份？',
      '请先撤销全部挂单，然后在“我的”中点击保证金并提交解除申请。解除完成后保证金将退还，30 天后可以重新申请。',
    ],
  },
  'merchant-ban': {
    en: [
      'What can I do when my merchant status is banned?',
      'Open My market and tap the note about the ban. You can appeal, or ask for your deposit back. The second ends your time as a merchant, and with it all your offers.',
    ],
    zh: [
      '商家身份被封禁怎么办？',
      '在“我的”中点击封禁提示，即可提交申诉或申请退还保证金。退还保证金后，商家身份及所有挂单将一并结束。',
    ],
  },
  'offer-end': {
    en: [
      'How do I end an offer?',
      'Open My market and tap “End offer” below it. Coins that nobody has ordered are free again at once. Orders that were already placed go on.',
    ],
    zh: ['如何撤销挂单？', '在“我的”中找到该挂单并点击“撤销”。未被下单的币会立即解冻，已产生的订单不受影响。'],
  },
  'offer-details': {
    en: [
      'Where do I see the details of an offer?',
      'My market lists your offers with their price, total, limits and ways of payment.',
    ],
    zh: ['如何查看挂单详情？', '“我的”中列出了您的全部挂单，包括单价、总量、限额和收款方式。'],
  },
  'merchant-deposit': {
    en: [
      'What happens to the deposit?',
      'It stays yours and is set aside in your funding account while you are a merchant. When you leave, it is free again.',
    ],
    zh: ['保证金会如何处理？', '保证金归您所有，成为商家期间在资金账户中冻结，解除商家身份后退还。'],
  },
  verification: {
    en: [
      'Why do I have to verify my identity?',
      'The law asks for it before you move larger amounts, and it keeps others from opening an account in your name. You need a valid document and five minutes.',
    ],
    zh: [
      '为什么需要身份认证？',
      '法律要求大额资金往来前核实身份，这也能防止他人冒用您的名义开户。请准备有效证件，约需五分钟。',
    ],
  },
  advanced: {
    en: [
      'Why advanced verification?',
      'With a check of your face and document you can move larger amounts, open a bank account and use every service. It takes about three minutes.',
    ],
    zh: [
      '为什么建议完成高级认证？',
      '通过人脸和证件核验后，您可以享有更高额度、开立银行账户并使用全部服务。约需三分钟。',
    ],
  },
  password: {
    en: [
      "I can't sign in any more",
      'On the sign-in page, tap “Forgot Password?” and follow the code we send by e-mail. Withdrawals rest for 24 hours after a change.',
    ],
    zh: ['无法登录怎么办？', '在登录页点击“忘记密码”，按邮件中的验证码操作。修改后 24 小时内暂停提现。'],
  },
  bank: {
    en: [
      'What do I need for a bank account?',
      'Your verified identity, an address and a proof of it that is less than three months old.',
    ],
    zh: ['开立银行账户需要什么？', '已完成的身份认证、居住地址，以及三个月内的地址证明。'],
  },
  'proof-of-address': {
    en: [
      'Which proof of address is accepted?',
      'A bank statement, a utility bill or an official letter. Your full name, your address and the date must be readable, and all four corners visible.',
    ],
    zh: ['哪些地址证明有效？', '银行账单、水电煤账单或政府信函。须清晰显示您的全名、地址和日期，并拍摄完整四角。'],
  },
  'source-of-funds': {
    en: [
      'What proves where my money comes from?',
      'A bank statement of the last 3 months with your name, the account number and all its movements. Every page has to be there, and the whole page has to be visible.',
    ],
    zh: [
      '如何证明资金来源？',
      '近 3 个月的银行对账单，须包含您的姓名、账号和全部流水。请提供所有页面，并确保页面完整清晰。',
    ],
  },
  android: {
    en: [
      'How do I install the app on Android?',
      'Download the package, open it, and allow your browser to install apps when the phone asks. You can take that permission back afterwards.',
    ],
    zh: ['如何在安卓手机上安装？', '下载安装包后打开，按手机提示允许浏览器安装应用。安装完成后可以关闭该权限。'],
  },
}

/** By the numbers that articles have in the help centre's addresses. */
const numbers = {
  47938034960537: 'funding',
  49200183427353: 'p2p',
  49200205702425: 'p2p',
  49558304692761: 'advanced',
  52584661051289: 'funding',
  53247137678745: 'adl',
  53291984962713: 'bank',
  54169971203097: 'source-of-funds',
  54203408954009: 'proof-of-address',
  54203922314777: 'proof-of-address',
  54257841526681: 'bank',
}
/**
 * Takes the first 14 digits in a row from the path, the length of all keys in `numbers`. A path
 * with 49200183427353 in it gives that text, which then finds `p2p`. Without such a run `exec`
 * gives null, and the empty list in its place leaves `number` undefined instead of failing. The
 * keys are written as plain numbers but looked up as text; at 14 digits they are still exact, so
 * both forms agree. A run of more digits would be cut after the fourteenth.
 */
const [number] = /\d{14}/.exec(location.pathname) ?? []
// Some articles have one address for all languages.
if (!number && location.pathname.startsWith('/hc/zh')) document.documentElement.lang = 'zh'
// An English path wins whether or not it has an article number, while a Chinese one counts only
// without a number. If neither applies, the language that the page already has stays in force.
// This must be settled before the loop below, which picks each text by it, and the value has to be
// exactly `en` or `zh`, since the answers have no other keys.
if (location.pathname.startsWith('/hc/en')) document.documentElement.lang = 'en'
/**
 * A known article number comes first, then the name after the # sign. That name ends at the first
 * ? or &, so `#withdraw?from=app` still opens `withdraw`. Without a number the lookup finds
 * nothing and the name decides, and the same goes for a number that isn't in the list. An address
 * with neither gives an empty text, which is the name of no answer, so all of them stay closed. A
 * new entry in `numbers` must point to a key of `answers`, or its article opens nothing.
 */
const wanted = numbers[number] ?? location.hash.slice(1).split(/[?&]/)[0]
// The answers appear in the order in which they are written above, since keys that are words keep
// their order in an object. A key made of digits alone would jump to the front. The keys also
// serve as names in links and in `numbers`, so renaming one means changing those places too; a
// stale link still shows the page, but with that answer closed.
for (const [name, texts] of Object.entries(answers)) {
  // Each answer holds a pair for each language, the question first. If one language were missing,
  // taking the pair apart would throw here, and neither this answer nor those after it would reach
  // the page.
  const [question, answer] = texts[document.documentElement.lang]
  // A `details` element opens and closes by itself when its `summary` is tapped, so no listener is
  // needed. The summary has to be its direct child to work as that handle.
  const details = document.createElement('details')
  const summary = document.createElement('summary')
  const text = document.createElement('p')
  // Set as text and not as HTML, so quotes, brackets and signs in an answer show just as they are
  // written. It also means that links or bold words can't be put into the answers as tags.
  summary.textContent = question
  text.textContent = answer
  // The keys are unique, so one answer at most is open at the start. The comparison is exact:
  // `P2P` would not open `p2p`.
  details.open = name === wanted
  details.append(summary, text)
  // The page needs its `main` element before this script runs, otherwise there is nothing to
  // append to.
  document.querySelector('main').append(details)
  // Scrolling comes after the append, because an element outside the page has no position to
  // scroll to. With no answer wanted the page stays at its top.
  if (details.open) details.scrollIntoView()
}
