/*
 * Serves the user's profile and the settings around it. Operations write straight to the user
 * object, and the record is built afresh from it on each request, so a change shows up in the next
 * getUserInfo. Names and pictures pass through one shared helper that keeps the waiting time
 * between changes. The control at the end sets fields and flags without that wait.
 */
import { hasAuthenticator } from '../security/authenticator.ts'
import { faceOf } from '../sign-in/face.ts'
import { findCoin } from '../frame/coins.ts'
import { shareFile } from '../frame/files.ts'
import { type Answer, ok, refuse, textOf, type User, type UserCall, type World } from '../frame/index.ts'
import { hasPassed, isInLimitedRegion } from '../verification/verification.ts'

const day = 24 * 60 * 60_000
const daysBetweenChanges = 30

/** The user record. Every flag is always sent, also empty ones, because the app merges records. */
function recordOf(user: User) {
  const face = faceOf(user)
  // The user's flags are spread last, so a flag replaces a computed field of the same name. faceId
  // has three values: null when no face is set up, '0' when it is switched off and '1' when it is
  // on.
  return {
    uid: user.frontUid,
    userName: user.name,
    email: user.email,
    avatar: user.avatar,
    coinLike: user.pricingCoin,
    fait: findCoin(user.pricingCoin)?.fiat ?? false,
    faceId: face.isSetUp ? (face.on ? '1' : '0') : null,
    mfaSet: hasAuthenticator(user),
    loginPassSet: user.password !== null,
    tradePassSet: user.pin !== null,
    hasHighLevelAuthKyc: hasPassed(user, 'kyc'),
    limitContractLeverage: false,
    ipInGeoBlockArea: isInLimitedRegion(user),
    idInGeoBlockArea: false,
    limitedByGeoBlockArea: isInLimitedRegion(user),
    stockLimitedByGeoBlockArea: false,
    contractLimitedByGeoBlockArea: false,
    riskAssessmentQuestionnairePassed: false,
    hasRiskDisclosure: false,
    ...user.flags,
  }
}

export function operations(world: World): void {
  function change(call: UserCall, kind: 'USERNAME' | 'AVATAR', apply: () => void): Answer<null> {
    const { user, say } = call
    // Rounded up, so a change made 10.5 days ago leaves 19.5, told as 20 days. At exactly 30 days
    // the result is 0 and the change goes through. Each kind has its own time, so a new name
    // doesn't delay a new picture.
    const days = Math.ceil(daysBetweenChanges - (world.clock.now() - user.changedAt[kind]) / day)
    if (days > 0) return refuse(400, say(`You can change this again in ${days} days`, `${days} 天后可再次修改`))
    apply()
    user.changedAt[kind] = world.clock.now()
    return ok()
  }

  world.operation('getUserInfo', ({ user }) => ok(recordOf(user)))

  world.operation('setUserName', call => {
    const name = textOf(call.body.userName)
    // Checked before the waiting time, so a refused name doesn't start a new wait. Length counts
    // UTF-16 units, so an emoji takes at least two of the 10 when it lies outside the basic plane.
    if (!name || name.length > 10) return refuse(400, call.say('Use 1 to 10 characters', '请使用 1 至 10 个字符'))
    return change(call, 'USERNAME', () => (call.user.name = name))
  })

  world.operation('setUserPicture', call => {
    const address = textOf(call.body.avatar)
    if (!/^https?:\/\//.test(address)) return refuse(400, call.say('Upload a picture first', '请先上传图片'))
    return change(call, 'AVATAR', () => {
      call.user.avatar = address
      shareFile(world, call.user, address)
    })
  })

  world.operation('userMfaGetTimeInfo', ({ user, body }) => {
    const kind = textOf(body.timeType) as keyof User['changedAt']
    const time = user.changedAt[kind] ?? 0
    // Names and pictures answer in whole seconds, other kinds in milliseconds. A kind without a
    // time gives 0.
    return ok(kind === 'USERNAME' || kind === 'AVATAR' ? Math.floor(time / 1000) : time)
  })

  world.operation('getCoinLike', ({ user, body, say }) => {
    const coin = findCoin(textOf(body.coin))
    if (!coin) return refuse(400, say('Totals cannot be shown in this currency', '暂不支持该计价货币'))
    // Despite its name the operation writes: the coin's own name is stored, and the record sends
    // it as coinLike.
    user.pricingCoin = coin.name
    return ok()
  })

  world.operation('setLg', ({ user, body }) => {
    // Kept among the flags, so it returns with the user record without a field of its own there.
    user.flags.lg = textOf(body.lg)
    return ok()
  })

  world.operation('deactivateAccount', ({ user, say }) => {
    // A single holding is enough to refuse, and the user is removed only after this check.
    if (world.ledger.holdings(user.uid).length > 0) {
      return refuse(400, say('Withdraw your money and close your positions first', '请先提取余额并平掉所有持仓'))
    }
    world.people.remove(user)
    return ok()
  })

  world.operation('parseIpCountry', ({ user }) => ok({ countryCode: user.region }))

  world.control('user', ({ user: wanted, region, name, email, ...flags }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    if (region !== undefined) user.region = textOf(region)
    if (name !== undefined) user.name = textOf(name)
    if (email !== undefined) user.email = textOf(email)
    // Whatever isn't named above becomes a flag and overrides the record's computed value. Earlier
    // flags stay unless they are named again.
    Object.assign(user.flags, flags)
    return recordOf(user)
  })
}
