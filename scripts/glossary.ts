import type { Entry } from './texts.ts'

/** One thing has one name: the word to use, and those that it replaces. */
const glossary: Record<'en' | 'zh', [word: string, insteadOf: RegExp][]> = {
  en: [
    ['Swap', /\bflash (swap|purchase|exchange)\w*/i],
    ['Futures Account', /\b([Cc]ontract|[Tt]rading) [Aa]ccount\b|\b[Ff]utures account\b/],
    ['Funding Account', /\b[Ff]unds [Aa]ccount\b|\b[Ff]unding account\b|\bZelvora balance\b/],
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
  zh: [],
}

/** Words of a text that another one replaces, each with the one to use. */
export function losingWords(entry: Entry): string[] {
  return (['en', 'zh'] as const).flatMap(language => {
    const text = [entry[language]].flat().join('\n')
    return glossary[language].flatMap(([word, insteadOf]) => {
      const found = insteadOf.exec(text)
      return found ? [`"${found[0]}" reads "${word}" in this app`] : []
    })
  })
}
