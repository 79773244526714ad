/*
 * Lets a user save, change and remove the accounts others pay into, and the contacts they are
 * reached by. Both live in the maps that traderOf(user) returns: accounts under the number of the
 * way of payment, contacts under their key, so saving again replaces the former entry. A request
 * passes its own checks first, then the mailed code where an account changes, and only then
 * touches the map. The pay list joins saved accounts with figures worked out from trades and
 * adverts when it is asked for. The seed fills the same maps directly.
 */
import { fieldsOf, methodsIn, payMethodOf, payMethods } from '../../src/features/p2p/payment-methods/methods.ts'
import type { C2CContactInfo, C2CPayInfo, C2CPayMethodForm, PayType } from '../../src/features/p2p/records.ts'
import type { DemoPeople } from '../demo.ts'
import { refuseCode } from '../frame/codes.ts'
import { coinPictureAddress } from '../frame/coins.ts'
import { shareFile } from '../frame/files.ts'
import { numberOf, ok, refuse, textOf, type User, type World } from '../frame/index.ts'
import { adverts, isMerchant, supportedCoins, traderOf, trades, verifiedName } from './state.ts'

/**
 * Callers hand in numbers read from a request; past this check they can serve as PayType, for
 * fieldsOf or as a key of accounts.
 */
export const isPayType = (type: number): type is PayType => payMethodOf(type) !== undefined

const day = 24 * 60 * 60_000

/** Where users can be paid by others, and how they can be reached. */
export function operations(world: World): void {
  const now = () => world.clock.now()

  function statsOf(user: User, type: PayType) {
    const sales = trades(world).filter(({ seller, payee }) => seller === user && payee.payType === type)
    const done = sales.filter(({ status }) => status === 3)
    const sum = (rows: typeof sales) => rows.reduce((total, { money }) => total + Number(money), 0)
    // Orders still at status 0 stay out of the rate: of five sales this week with one at 0 and
    // three at 3, it is 3 / 4 = 0.75. A week without sales gives 0 and avoids dividing by zero.
    const week = sales.filter(({ createdAt, status }) => status !== 0 && now() - createdAt < 7 * day)
    return {
      tradeOrderNum: done.length,
      sellAllAmount: sum(done),
      sell24HAllAmount: sum(done.filter(({ endedAt = 0 }) => now() - endedAt < day)),
      sellTradeRate: week.length ? week.filter(({ status }) => status === 3).length / week.length : 0,
      orderNum: adverts(world).filter(
        ({ merchant, payTypes, status }) => merchant === user && status === 0 && payTypes.includes(type),
      ).length,
    }
  }

  world.operation('c2cPayList', ({ user }) => {
    const { accounts } = traderOf(user)
    const [wechat, alipay, card] = [accounts.get(1), accounts.get(2), accounts.get(3)]
    // The first of the three accounts that has a phone supplies it. The spread at the end adds one
    // entry of figures per way of payment, under the key its stats field names.
    const info: C2CPayInfo = {
      phone: [wechat, alipay, card].find(account => account?.phone)?.phone ?? '',
      usernameWx: wechat?.name,
      accountWx: wechat?.accountCode,
      codeWx: wechat?.ewUrl,
      usernameZfb: alipay?.name,
      accountZfb: alipay?.accountCode,
      codeZfb: alipay?.ewUrl,
      usernameBank: card?.name,
      bankCode: card?.accountCode,
      bankName: card?.bankName,
      bankAddress: card?.subBranchName,
      shopAuth: isMerchant(user),
      payInfoListForCan: methodsIn('CAD').flatMap(({ id }) => accounts.get(id) ?? []),
      ...Object.fromEntries(payMethods.map(({ id, stats }) => [stats, statsOf(user, id)])),
    }
    return ok(info)
  })

  world.operation('c2cAddUpdate', call => {
    const { user, body, say } = call
    const type = numberOf(body.payType)
    if (!isPayType(type)) return refuse(400, say('Unknown way of payment', '未知的支付方式'))
    const fields = body as Record<string, unknown>
    // A verified name wins over the one sent, so a verified user cannot save an account in another
    // name. The loop below copies known fields alone; whatever else the body holds is dropped.
    const account: C2CPayMethodForm = { payType: type, name: verifiedName(user) || textOf(body.name) }
    for (const { key } of fieldsOf(type)) account[key] = textOf(fields[key])
    if (!account.name || fieldsOf(type).some(({ key, isOptional }) => !isOptional && !account[key])) {
      return refuse(400, say('Fill in all required fields', '请填写所有必填项'))
    }
    const wrong = refuseCode(world, call, { email: user.email, kinds: ['MFA'], digits: textOf(body.emailCode) })
    if (wrong) return wrong
    const { accounts } = traderOf(user)
    // Goes in first, so the loop below finds it too. A way of payment without a saved account gets
    // the phone in a throwaway object.
    accounts.set(type, account)
    // All accounts in yuan share one.
    if ('phone' in account)
      for (const { id } of methodsIn('CNY')) Object.assign(accounts.get(id) ?? {}, { phone: account.phone })
    // Whoever pays has to see the code.
    for (const picture of [account.ewUrl, account.qrCodeUrl]) if (picture) shareFile(world, user, picture)
    return ok()
  })

  world.operation('c2cPayRemove', call => {
    const { user, body, say } = call
    const type = numberOf(body.payType)
    const { accounts } = traderOf(user)
    if (!isPayType(type) || !accounts.has(type)) return refuse(404, say('It is not saved', '未添加该支付方式'))
    // An open offer to sell needs the account, as its buyers pay into it. In an offer to buy the
    // merchant pays, so that one does not block the removal.
    const isUsed = adverts(world).some(
      ({ merchant, status, payTypes, isSale }) =>
        merchant === user && status === 0 && isSale && payTypes.includes(type),
    )
    if (isUsed) return refuse(400, say('One of your offers uses it', '您的挂单正在使用该收款方式'))
    const wrong = refuseCode(world, call, { email: user.email, kinds: ['MFA'], digits: textOf(body.emailCode) })
    if (wrong) return wrong
    accounts.delete(type)
    return ok()
  })

  world.operation(
    'c2csupportCoin',
    ({ origin }) => ok(supportedCoins.map(row => ({ ...row, coinUrl: coinPictureAddress(origin, row.coin) }))),
    { open: true },
  )

  world.operation('getContactInformation', ({ user, body, say }) => {
    const { contacts } = traderOf(user)
    if (body.operType !== 'update') return ok(Object.fromEntries(contacts))
    const contact = readContact(textOf(body.c2cContactInformation))
    if (!contact) return refuse(400, say('Enter a contact', '请输入联系方式'))
    contacts.set(contact.key, { ...contact, ut: now() })
    return ok()
  })
}

const contactKeys: string[] = ['wx', 'phone', 'tg', 'whatsApp']

/** From JSON that a user sent. */
export function readContact(text: string): C2CContactInfo | undefined {
  // Malformed JSON throws, and so does destructuring a parsed null; both end as undefined, which
  // the caller answers with 400.
  try {
    const { key, value } = JSON.parse(text) as Record<string, unknown>
    const contact = { key: textOf(key) as C2CContactInfo['key'], value: textOf(value) }
    return contactKeys.includes(contact.key) && contact.value ? contact : undefined
  } catch {
    return undefined
  }
}

/** Lin and Mara can both be paid. */
export function history(_world: World, { lin, mara }: DemoPeople): void {
  for (const user of [lin, mara]) {
    const { accounts, contacts } = traderOf(user)
    const name = verifiedName(user)
    // Mara's seeded offer to sell is paid in this way, and so are the orders of the tests.
    accounts.set(3, {
      payType: 3,
      name,
      accountCode: `62284801${user.uid}`,
      bankName: 'Bank of China',
      subBranchName: '',
    })
    accounts.set(12, {
      payType: 12,
      name,
      email: user.email,
      phoneNumber: '',
      payNote: `Zelvora ${user.uid.slice(-4)}`,
    })
    contacts.set('tg', { key: 'tg', value: `@${user.name.toLowerCase()}`, ut: 1 })
  }
}
