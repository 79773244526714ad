import { storage } from '@/host/storage'

/**
 * Half-filled forms that hold what nobody else may read, such as a tax number, are kept under keys that begin so. Nothing
 * on the phone could lock them up for their owner alone, so they go with a sign-out.
 */
export const privateDraft = 'draft:'

/** What somebody has applied to the bank with. It stays for another try, until their account is open. */
export const sentDraft = `${privateDraft}sent:`

const loginKeys = [
  'token',
  'uid',
  'ZELVO_USER_INFO',
  'user',
  'inviteCode',
  'forgetInfo',
  'banxaUrl',
  'pendingCustomTargetPrice',
  'QX_ADVANCE_AUTH_TARGET_PAGE',
  'QX_ADVANCE_AUTH_LEAVE',
  'QX_OPEN_BANK_ACCOUNT_DELAY',
  'QX_AddC2cPayType',
  'ZELVO_C2C_ContactInformation',
  'ZELVO_SWITCH_TABBAR_PENDING',
  'openCheck',
  'currencyExchangeJumpParams',
  'stockJumpParams',
  'bankJumpParams',
]

/** What belongs to the login and goes with it; settings and lesser drafts stay for their owner. */
export const sessionKeys = () => [...loginKeys, ...storage.keys().filter(key => key.startsWith(privateDraft))]

/** What belongs to the phone and not to a user. */
const phoneKeys = [
  '__language__',
  'ZELVO_LANG_SETTING',
  'ZELVO_THEME_SETTING',
  'ZELVO_VIBRATION_SETTING',
  'ZELVO_ASSETS_MASK',
  'ZELVO_CHANNEL_ID',
  'kline_period_value',
  'currentContract',
  'currentStock',
  'currentStockName',
  'currentStockMarket',
  'deviceToken',
  'deviceId',
  'faceIdBound',
  // Prepaid cards that were paid but not delivered yet, each for its buyer alone.
  'zelvoCardOrders',
  // Orders whose outcome isn't known, told to the one who sent them.
  'unansweredOrders',
  '__register__',
]
const phoneKeyPatterns = [/guide/i, /kline|chart/i, /market_?cache|ticker/i]

const belongsToPhone = (key: string) => phoneKeys.includes(key) || phoneKeyPatterns.some(pattern => pattern.test(key))

/** Everything a user has left on the phone, half-filled applications and order settings included. */
export const personalKeys = () => storage.keys().filter(key => !belongsToPhone(key))
