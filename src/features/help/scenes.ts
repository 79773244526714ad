import type { TextKey } from '@/i18n'

/** What feedback can be about: each scene with its problems, by the platform's codes and the keys of their texts. */
export const scenes: { code: string; text: TextKey; problems: Record<string, TextKey> }[] = [
  {
    code: 'CRYPTO_TRADE',
    text: 'about.feedback.sceneCrypto',
    problems: {
      SWAP_TRADE_ABNORMAL: 'about.feedback.cryptoOption1',
      CONTRACT_OPEN_CLOSE: 'about.feedback.cryptoOption2',
      DEPOSIT_WITHDRAW_NOT_ARRIVE: 'about.feedback.cryptoOption3',
      KLINE_MARKET_DATA_ERROR: 'about.feedback.cryptoOption4',
    },
  },
  {
    code: 'STOCK_TRADE',
    text: 'about.feedback.sceneStock',
    problems: {
      STOCK_ORDER_FAIL: 'about.feedback.stockOption1',
      STOCK_ASSET_PNL_ABNORMAL: 'about.feedback.stockOption2',
      STOCK_NON_TRADING_TIME: 'about.feedback.stockOption3',
    },
  },
  {
    code: 'GLOBAL_BANK_ACCOUNT',
    text: 'about.feedback.sceneBank',
    problems: {
      BANK_OPEN_AUDIT_FAIL: 'about.feedback.bankOption1',
      FIAT_WITHDRAW_RETURN_DELAY: 'about.feedback.bankOption2',
      EXCHANGE_RATE_QUESTION: 'about.feedback.bankOption3',
    },
  },
  {
    code: 'ACCOUNT_SECURITY',
    text: 'about.feedback.sceneAccount',
    problems: {
      KYC_FAIL_TIMEOUT: 'about.feedback.accountOption1',
      LOGIN_REGISTER: 'about.feedback.accountOption2',
      PHONE_EMAIL_CHANGE: 'about.feedback.accountOption3',
      ACCOUNT_LIMIT_RISK_APPEAL: 'about.feedback.accountOption4',
    },
  },
  {
    code: 'ZELVO_CARD',
    text: 'about.feedback.sceneCard',
    problems: {
      CARD_APPLY_PROGRESS: 'about.feedback.cardOption1',
      CARD_ACTIVATE_FAIL: 'about.feedback.cardOption2',
      CARD_PAY_DECLINED: 'about.feedback.cardOption3',
      CARD_BIND_PAY_FAIL: 'about.feedback.cardOption4',
      CARD_FREEZE_LOSS: 'about.feedback.cardOption5',
    },
  },
  {
    code: 'OTHER_ACTIVITY_INVITE',
    text: 'about.feedback.sceneOther',
    problems: {
      INVITE_POINT_NO_CHANGE: 'about.feedback.otherOption1',
      TRIAL_COUPON_UNAVAILABLE: 'about.feedback.otherOption2',
      OTHER_DEPOSIT_WITHDRAW_NOT_ARRIVE: 'about.feedback.otherOption3',
      ACTIVITY_RULE: 'about.feedback.otherOption4',
    },
  },
]
