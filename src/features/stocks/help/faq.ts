/*
 * Holds the questions and answers of the stock help as keys of texts, grouped in sections on
 * fractional shares, stock vouchers, and funds and trading. Nothing is translated here: titles,
 * questions and answers have to be turned into texts where they are shown. Sections and items are
 * plain arrays, so their order in the code is the order that a page gets when it goes through
 * them.
 */
import type { TextKey } from '@/i18n'

/**
 * The parameters are typed, so a misspelt key of a question or answer fails to compile, and
 * neither can be left out. A section's title doesn't pass through here and is checked only where
 * it is used as a key. The "as const" below keeps each title as a literal but doesn't reach into
 * what this function returns.
 */
const item = (question: TextKey, answer: TextKey) => ({ question, answer })

/** The common questions, by the keys of their texts. */
export const faqSections = [
  {
    title: 'helpCenter.sections.fractionalShares.title',
    items: [
      item(
        'helpCenter.sections.fractionalShares.items.whatIs.question',
        'helpCenter.sections.fractionalShares.items.whatIs.answer',
      ),
      item(
        'helpCenter.sections.fractionalShares.items.preAfterHours.question',
        'helpCenter.sections.fractionalShares.items.preAfterHours.answer',
      ),
      item(
        'helpCenter.sections.fractionalShares.items.dividend.question',
        'helpCenter.sections.fractionalShares.items.dividend.answer',
      ),
      item(
        'helpCenter.sections.fractionalShares.items.voting.question',
        'helpCenter.sections.fractionalShares.items.voting.answer',
      ),
      item(
        'helpCenter.sections.fractionalShares.items.stockSplit.question',
        'helpCenter.sections.fractionalShares.items.stockSplit.answer',
      ),
    ],
  },
  {
    title: 'helpCenter.sections.stockVoucher.title',
    items: [
      item(
        'helpCenter.sections.stockVoucher.items.ownership.question',
        'helpCenter.sections.stockVoucher.items.ownership.answer',
      ),
      item(
        'helpCenter.sections.stockVoucher.items.expiration.question',
        'helpCenter.sections.stockVoucher.items.expiration.answer',
      ),
      item(
        'helpCenter.sections.stockVoucher.items.dividendVoting.question',
        'helpCenter.sections.stockVoucher.items.dividendVoting.answer',
      ),
    ],
  },
  {
    title: 'helpCenter.sections.fundsAndTrading.title',
    items: [
      item(
        'helpCenter.sections.fundsAndTrading.items.fundsLocation.question',
        'helpCenter.sections.fundsAndTrading.items.fundsLocation.answer',
      ),
      item(
        'helpCenter.sections.fundsAndTrading.items.amountLess.question',
        'helpCenter.sections.fundsAndTrading.items.amountLess.answer',
      ),
      item(
        'helpCenter.sections.fundsAndTrading.items.autoCancel.question',
        'helpCenter.sections.fundsAndTrading.items.autoCancel.answer',
      ),
      item(
        'helpCenter.sections.fundsAndTrading.items.viewHistory.question',
        'helpCenter.sections.fundsAndTrading.items.viewHistory.answer',
      ),
    ],
  },
] as const
