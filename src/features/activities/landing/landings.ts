/*
 * Holds the content of the newcomer pages as plain data: a title, an optional lead, sections in
 * order and the buttons that go with them. Nothing here draws or opens anything. Texts are
 * translation keys and buttons carry the name of a goal, so whatever shows a page has to translate
 * the one and act on the other. The satisfies at the end checks each entry against Landing but
 * keeps the exact page names in the type, so a misspelt name fails to compile where it is used.
 */
import type { TextKey } from '@/i18n'

/** Where a button of these pages leads. Most ask for a login first. */
export type Goal =
  | 'verified'
  | 'stocks'
  | 'home'
  | 'swap'
  | 'p2p'
  | 'p2pMember'
  | 'deposit'
  | 'bank'
  | 'card'
  | 'licences'
  | 'stockFees'
  | 'agent'
  | 'service'
  | 'download'

/**
 * A button as data. Because it names its goal and holds no function, this module needs neither
 * router nor session; its one import is a type and disappears at run time.
 */
export interface LandingAction {
  text: TextKey
  /**
   * Names that look alike differ in whether a login comes first. In goals.ts, p2p opens the buy
   * page at once, while p2pMember first sends signed-out people to the login with 'buy' as its
   * target. The safe page uses p2pMember, crypto and rmbDeposit use p2p. That module declares a
   * Goal union of its own, so a name added here has to be added there separately.
   */
  go: Goal
}

/**
 * One block of a page. Besides its texts it can ask for a special piece through one of the flags
 * below; the data leaves a flag out where it doesn't apply and never writes false.
 */
export interface LandingSection {
  title: TextKey
  /**
   * Required even where there is nothing to say: a section that consists of its special piece
   * alone gives an empty list, as the fourth of bank does for the fees. Code that reads the first
   * line must expect none.
   */
  lines: TextKey[]
  /**
   * Buttons that belong to this section, in order. The first section of safe has three, for
   * deposit, bank and p2pMember, one for each way it offers; sections that only explain leave the
   * field out, so it may be undefined but is never an empty list here.
   */
  actions?: LandingAction[]
  /**
   * Set once, on the last section of bank. The flag carries no figures, so these must come from
   * whatever draws the section.
   */
  showsBankFees?: boolean
  /**
   * Says that a film belongs here but not which one. It can stand beside lines, as in the first
   * section of coinStockFiat, or alone, as in cryptoContract and cryptoContract1.
   */
  showsFilm?: boolean
  /**
   * Set once, on the second section of cryptoContract1, which has neither lines nor buttons of its
   * own.
   */
  asksForPlan?: boolean
}

/**
 * A whole page. Only the title and the sections are required, so a reader of this type must cope
 * with a page that has no lead, no folding and no closing button; usdDeposit is such a page.
 */
export interface Landing {
  title: TextKey
  /**
   * Left out by abroad, usdDeposit and stockFee.
   */
  lead?: TextKey
  /**
   * The order matters most where folds is set, because a link picks its section by position:
   * cardId 2 on taxAccount means the entry titled s2. Putting a new section in front would make
   * existing links open the wrong one, so add to the end or adjust the links as well.
   */
  sections: LandingSection[]
  /** One section is open at a time; this option names the first, counted from 1. */
  folds?: 'id' | 'cardId'
  /**
   * The button of the page as a whole, apart from those inside sections. Both can lead to the same
   * goal: account has 'verified' in its first section and again here, under different texts. Pages
   * without it, such as crypto, have buttons in their sections instead.
   */
  action?: LandingAction
}

/** What newcomers ask, page by page. */
export const landings = {
  account: {
    title: 'activity.quickStartAccount.title',
    lead: 'activity.quickStartAccount.lead',
    sections: [
      {
        title: 'activity.quickStartAccount.s1',
        lines: ['activity.quickStartAccount.s1.1', 'activity.quickStartAccount.s1.2'],
        actions: [{ text: 'activity.quickStartAccount.ctaVerify', go: 'verified' }],
      },
      {
        title: 'activity.quickStartAccount.s2',
        lines: [
          'activity.quickStartAccount.s2.1',
          'activity.quickStartAccount.s2.2',
          'activity.quickStartAccount.s2.3',
        ],
      },
      {
        title: 'activity.quickStartAccount.s3',
        lines: [
          'activity.quickStartAccount.s3.1',
          'activity.quickStartAccount.s3.2',
          'activity.quickStartAccount.s3.3',
        ],
      },
    ],
    action: { text: 'activity.quickStartAccount.ctaOpen', go: 'verified' },
  },
  abroad: {
    title: 'activity.quickStartAbroad.title',
    sections: [
      {
        title: 'activity.quickStartAbroad.s1',
        lines: ['activity.quickStartAbroad.s1.1'],
      },
      {
        title: 'activity.quickStartAbroad.s2',
        lines: ['activity.quickStartAbroad.s2.1', 'activity.quickStartAbroad.s2.2', 'activity.quickStartAbroad.s2.3'],
      },
      {
        title: 'activity.quickStartAbroad.s3',
        lines: ['activity.quickStartAbroad.s3.1'],
      },
    ],
    action: { text: 'activity.quickStartAbroad.cta', go: 'stocks' },
  },
  crypto: {
    title: 'activity.quickStartCrypto.title',
    lead: 'activity.quickStartCrypto.lead',
    sections: [
      {
        title: 'activity.quickStartCrypto.s1',
        lines: ['activity.quickStartCrypto.s1.1', 'activity.quickStartCrypto.s1.2'],
      },
      {
        title: 'activity.quickStartCrypto.s2',
        lines: ['activity.quickStartCrypto.s2.1', 'activity.quickStartCrypto.s2.2'],
        actions: [{ text: 'activity.quickStartCrypto.swap', go: 'swap' }],
      },
      {
        title: 'activity.quickStartCrypto.s3',
        lines: ['activity.quickStartCrypto.s3.1'],
        actions: [
          { text: 'activity.quickStartCrypto.c2c', go: 'p2p' },
          { text: 'activity.quickStartCrypto.deposit', go: 'deposit' },
        ],
      },
    ],
  },
  bank: {
    title: 'activity.quickStartBank.title',
    lead: 'activity.quickStartBank.lead',
    sections: [
      {
        title: 'activity.quickStartBank.s1',
        lines: ['activity.quickStartBank.s1.1'],
      },
      {
        title: 'activity.quickStartBank.s2',
        lines: ['activity.quickStartBank.s2.1'],
      },
      {
        title: 'activity.quickStartBank.s3',
        lines: ['activity.quickStartBank.s3.1'],
      },
      {
        title: 'activity.quickStartBank.s4',
        lines: [],
        showsBankFees: true,
      },
    ],
    action: { text: 'activity.quickStartBank.ctaOpen', go: 'bank' },
  },
  safe: {
    title: 'activity.quickStartSafe.title',
    lead: 'activity.quickStartSafe.subtitle',
    folds: 'id',
    sections: [
      {
        title: 'activity.quickStartSafe.s1',
        lines: ['activity.quickStartSafe.s1.1', 'activity.quickStartSafe.s1.2'],
        actions: [
          { text: 'activity.quickStartSafe.method1Cta', go: 'deposit' },
          { text: 'activity.quickStartSafe.method2Cta', go: 'bank' },
          { text: 'activity.quickStartSafe.method3Cta', go: 'p2pMember' },
        ],
      },
      {
        title: 'activity.quickStartSafe.s2',
        lines: ['activity.quickStartSafe.s2.1', 'activity.quickStartSafe.s2.2'],
      },
      {
        title: 'activity.quickStartSafe.s3',
        lines: ['activity.quickStartSafe.s3.1'],
        actions: [{ text: 'activity.quickStartSafe.licences', go: 'licences' }],
      },
      {
        title: 'activity.quickStartSafe.s4',
        lines: ['activity.quickStartSafe.s4.1'],
      },
    ],
    action: { text: 'activity.quickStartSafe.cta', go: 'stocks' },
  },
  taxAccount: {
    title: 'activity.quickStartTaxAccount.mainTitle',
    lead: 'activity.quickStartTaxAccount.subtitle',
    folds: 'cardId',
    sections: [
      {
        title: 'activity.quickStartTaxAccount.s1',
        lines: ['activity.quickStartTaxAccount.s1.1', 'activity.quickStartTaxAccount.s1.2'],
        actions: [{ text: 'activity.quickStartTaxAccount.card1Cta', go: 'stocks' }],
      },
      {
        title: 'activity.quickStartTaxAccount.s2',
        lines: ['activity.quickStartTaxAccount.s2.1'],
        actions: [{ text: 'activity.quickStartTaxAccount.card2Cta', go: 'home' }],
      },
      {
        title: 'activity.quickStartTaxAccount.s3',
        lines: ['activity.quickStartTaxAccount.s3.1'],
      },
      {
        title: 'activity.quickStartTaxAccount.s4',
        lines: ['activity.quickStartTaxAccount.s4.1'],
      },
      {
        title: 'activity.quickStartTaxAccount.s5',
        lines: ['activity.quickStartTaxAccount.s5.1'],
      },
    ],
    action: { text: 'activity.quickStartTaxAccount.start', go: 'home' },
  },
  coinStockFiat: {
    title: 'activity.quickStartCoinStockFiat.mainTitle',
    lead: 'activity.quickStartCoinStockFiat.subtitle',
    folds: 'cardId',
    sections: [
      {
        title: 'activity.quickStartCoinStockFiat.s1',
        lines: ['activity.quickStartCoinStockFiat.s1.1', 'activity.quickStartCoinStockFiat.s1.2'],
        showsFilm: true,
      },
      {
        title: 'activity.quickStartCoinStockFiat.s2',
        lines: ['activity.quickStartCoinStockFiat.s2.1'],
        actions: [{ text: 'activity.quickStartCoinStockFiat.card2Cta', go: 'home' }],
      },
      {
        title: 'activity.quickStartCoinStockFiat.s3',
        lines: ['activity.quickStartCoinStockFiat.s3.1', 'activity.quickStartCoinStockFiat.s3.2'],
        actions: [
          { text: 'activity.quickStartCoinStockFiat.deposit', go: 'deposit' },
          { text: 'activity.quickStartCoinStockFiat.bank', go: 'bank' },
        ],
      },
      {
        title: 'activity.quickStartCoinStockFiat.s4',
        lines: ['activity.quickStartCoinStockFiat.s4.1'],
      },
    ],
    action: { text: 'activity.quickStartCoinStockFiat.start', go: 'home' },
  },
  rmbDeposit: {
    title: 'activity.quickStartRmbDeposit.mainTitle',
    lead: 'activity.quickStartRmbDeposit.subtitle',
    sections: [
      {
        title: 'activity.quickStartRmbDeposit.s1',
        lines: ['activity.quickStartRmbDeposit.s1.1'],
      },
      {
        title: 'activity.quickStartRmbDeposit.s2',
        lines: ['activity.quickStartRmbDeposit.s2.1'],
        actions: [{ text: 'activity.quickStartRmbDeposit.step2Cta', go: 'bank' }],
      },
      {
        title: 'activity.quickStartRmbDeposit.s3',
        lines: ['activity.quickStartRmbDeposit.s3.1'],
        actions: [{ text: 'activity.quickStartRmbDeposit.service', go: 'service' }],
      },
      {
        title: 'activity.quickStartRmbDeposit.s4',
        lines: ['activity.quickStartRmbDeposit.s4.1'],
        actions: [
          { text: 'activity.quickStartRmbDeposit.c2c', go: 'p2p' },
          { text: 'activity.quickStartRmbDeposit.deposit', go: 'deposit' },
        ],
      },
    ],
  },
  usdDeposit: {
    title: 'activity.quickStartUsdDeposit.mainTitle',
    sections: [
      {
        title: 'activity.quickStartUsdDeposit.s1',
        lines: ['activity.quickStartUsdDeposit.s1.1'],
        actions: [{ text: 'activity.quickStartUsdDeposit.card', go: 'card' }],
      },
      {
        title: 'activity.quickStartUsdDeposit.s2',
        lines: ['activity.quickStartUsdDeposit.s2.1'],
        actions: [{ text: 'activity.quickStartUsdDeposit.deposit', go: 'deposit' }],
      },
      {
        title: 'activity.quickStartUsdDeposit.s3',
        lines: ['activity.quickStartUsdDeposit.s3.1'],
        actions: [{ text: 'activity.quickStartUsdDeposit.bank', go: 'bank' }],
      },
    ],
  },
  stockFee: {
    title: 'activity.stockFee.title',
    sections: [
      {
        title: 'activity.stockFee.s1',
        lines: ['activity.stockFee.s1.1'],
      },
      {
        title: 'activity.stockFee.s2',
        lines: ['activity.stockFee.s2.1'],
        actions: [
          { text: 'activity.stockFee.viewFee', go: 'stockFees' },
          { text: 'activity.stockFee.viewAgent', go: 'agent' },
        ],
      },
      {
        title: 'activity.stockFee.s3',
        lines: ['activity.stockFee.s3.1'],
      },
    ],
    action: { text: 'activity.stockFee.openAccount', go: 'verified' },
  },
  cryptoContract: {
    title: 'activity.quickStartCryptoContract.mainTitle',
    lead: 'activity.quickStartCryptoContract.subtitle',
    sections: [
      {
        title: 'activity.quickStartCryptoContract.s1',
        lines: ['activity.quickStartCryptoContract.s1.1'],
      },
      {
        title: 'activity.quickStartCryptoContract.s2',
        lines: ['activity.quickStartCryptoContract.s2.1'],
      },
      {
        title: 'activity.quickStartCryptoContract.s3',
        lines: ['activity.quickStartCryptoContract.s3.1'],
      },
      {
        title: 'activity.quickStartCryptoContract.s4',
        lines: [],
        showsFilm: true,
      },
    ],
    action: { text: 'activity.quickStartCryptoContract.download', go: 'download' },
  },
  cryptoContract1: {
    title: 'activity.quickStartCryptoContract1.title',
    lead: 'activity.quickStartCryptoContract1.lead',
    sections: [
      {
        title: 'activity.quickStartCryptoContract1.s1',
        lines: [],
        showsFilm: true,
      },
      {
        title: 'activity.quickStartCryptoContract1.s2',
        lines: [],
        asksForPlan: true,
      },
    ],
    action: { text: 'activity.quickStartCryptoContract1.download', go: 'download' },
  },
} satisfies Record<string, Landing>
