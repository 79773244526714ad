/*
 * Holds the glossary of the app in English and Chinese and finds words in a text that it replaces.
 * A rule pairs the word to use with a pattern of those it stands for; a third pattern, tried on
 * the Chinese text, switches the rule off where it matches. `losingWords` takes an entry through
 * the rules of both languages. Some patterns heed case on purpose: "futures account" is reported
 * and "Futures Account" is not, which an `i` flag would undo.
 */
import type { Entry } from './texts.ts'

/** One thing has one name: the word to use, those that it replaces, and Chinese texts beside which they mean another thing. */
const glossary: Record<'en' | 'zh', [word: string, insteadOf: RegExp, unlessChinese?: RegExp][]> = {
  en: [
    // A contract is also a piece of an order, and a paper that is signed.
    ['Futures', /^contracts$/im, /张|合同/],
    [
      'Futures',
      /\b(trade|trading|crypto|perpetual|margined) contracts?\b|\bcontracts? (trading|market)\b|\bcrypto trading\b/i,
    ],
    ['Futures', /\b(stocks|shares|coins) (and|&) contracts\b|\bcontracts (and|&) (stocks|shares|coins)\b/i],
    ['Stocks', /^stock$/im, /详情/],
    ['Records', /\b(fund|transfer|transaction|trade|stock|fiat|currency) (history|statement)\b|\byour statement\b/i],
    ['Buy', /\bquick(ly)? buy\b/i],
    ['Payee', /\brecipients?\b/i, /收件人/],
    ['Crypto', /\bdigital currenc/i],
    ['Swap', /\bflash (swap|purchase|exchange)\w*/i],
    ['Futures Account', /\b([Cc]ontract|[Tt]rading) [Aa]ccount\b|\b[Ff]utures account\b/],
    [
      'Funding Account',
      /\b[Ff]unds [Aa]ccount\b|\b[Ff]unding account\b|\b(Zelvora|wallet) balance\b|\bin(to)? your balance\b/,
    ],
    ['Total assets', /\best(imated|\.)? total\b/i],
    ['Auto convert', /\bauto transfer\b/i],
    ['Basic verification', /\bprimary (\w+ )?(verif|auth|certif)\w*/i],
    ['Advanced verification', /\badvanced (auth|certif)\w*/i],
    ['verified', /\breal-name\b/i],
    ['Sign in, Sign out', /\blog(ged|ging)?[ -]?(in|out)s?\b/i],
    ['Email', /\be-mail\w*/i],
    ['the coupon, by its name in Rewards', /\bvouchers?\b|\b(loss cover|fee cashback|stock coupon|trial bonus)\b/i],
    ['Offer', /\b(buy|sell) ads?\b/i],
    ['Center, License, Program, Favorite', /\b(centre|licence|programme|favourite)s?\b/i],
    ['Cancelled, Cancelling', /\bcancel(ed|ing)\b/i],
  ],
  zh: [
    ['充值', /充币|入金(?!额)/],
    ['提现', /提币|出金(?!额)/],
    ['C2C', /P2P/],
    ['闪兑', /闪电兑换|快捷兑换/],
    ['自动兑换', /自动换币/],
    ['加密货币', /数字货币|加密资产(?!非)/],
    ['合约账户', /交易账户/],
    ['资金账户', /余额账户|Zelvora 余额/],
    ['总资产', /预估总资产|^总资产估值/],
    ['初级认证, 高级认证', /(初级|高级)(身份|实名)认证/],
    ['the coupon, by its name in Rewards', /礼券|体验券|补偿券|商品券|赠股券|返还券/],
    ['挂单', /(发布|撤销|关联)广告|发布信息/],
    ['平台托管账户', /平台代持/],
    ['强平价', /强平价格/],
    ['面容 ID', /Face ID/],
    ['您', /你(?!们)/],
  ],
}

/** Words of a text that another one replaces, each with the one to use. */
export function losingWords(entry: Entry): string[] {
  // An entry holds one text or a list, and a list is joined with line breaks, so that `^` and `$`
  // under the `m` flag fit a single item. Each rule reports its first match only: "Contracts"
  // beside 合约 gives `"Contracts" reads "Futures" in this app`. No pattern may get a `g` flag, as
  // `exec` and `test` would then start where the last call stopped.
  return (['en', 'zh'] as const).flatMap(language => {
    const text = [entry[language]].flat().join('\n')
    return glossary[language].flatMap(([word, insteadOf, unlessChinese]) => {
      const found = unlessChinese?.test([entry.zh].flat().join('\n')) ? null : insteadOf.exec(text)
      return found ? [`"${found[0]}" reads "${word}" in this app`] : []
    })
  })
}
