import Big from 'big.js'
import { payOut } from '../rewards/pay-out.ts'
import { ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'

const kinds = ['stockInviteCode', 'contractInviteCode'] as const

const binding = perUser(() => ({ stockInviteCode: '', contractInviteCode: '' }))

const partner = perUser(() => ({ isAgent: false, status: 'NOT_APPLY' }))

const numbered = (letter: string) => (user: User) => letter + Number(user.uid).toString(36).toUpperCase()

/** Everybody has two: one on pictures of their trades, and one with which they invite friends. */
const codes = { trader: numbered('Z'), friend: numbered('P') }

function ownerOf(world: World, code: string): User | undefined {
  const wanted = code.toUpperCase()
  return [...world.people.users.values()].find(user => Object.values(codes).some(codeOf => codeOf(user) === wanted))
}

/** By whose code somebody has come, also when they entered it later. */
function inviterOf(world: World, user: User): User | undefined {
  const { stockInviteCode, contractInviteCode } = binding(user)
  return [user.invitedWith, stockInviteCode, contractInviteCode]
    .map(code => ownerOf(world, code))
    .find(inviter => inviter !== undefined)
}

export const friendsOf = (world: World, user: User): User[] =>
  [...world.people.users.values()].filter(one => inviterOf(world, one) === user)

const earned = perUser((): { friend: string; time: number }[] => [])
const perFriend = new Big(10)

/** Whoever invited somebody is paid once, when that one's first bank account is opened. */
export function rewardInviter(world: World, friend: User): void {
  const inviter = inviterOf(world, friend)
  if (!inviter || earned(inviter).some(one => one.friend === friend.uid)) return
  earned(inviter).push({ friend: friend.uid, time: world.clock.now() })
  payOut(world, inviter, 'USDT', perFriend, friend.uid)
}

const day = 24 * 60 * 60 * 1000

export function operations(world: World): void {
  /** Whoever's code somebody registered with has invited them, for both markets. */
  function bindingOf(user: User): ReturnType<typeof binding> {
    const inviter = ownerOf(world, user.invitedWith)
    for (const kind of kinds) binding(user)[kind] ||= inviter ? codes.trader(inviter) : ''
    return binding(user)
  }

  world.operation('getBindingInfo', ({ user }) => ok({ ...bindingOf(user) }))

  world.operation('bindInviteCode', ({ user, body, say }) => {
    const kind = kinds.find(one => textOf(body[one]))
    if (!kind) return refuse(400, say('Enter an invite code', '请输入邀请码'))
    if (bindingOf(user)[kind]) return refuse(400, say('A code is already bound', '已绑定邀请码'))
    const code = textOf(body[kind])
    const owner = ownerOf(world, code)
    if (!owner || owner === user) return refuse(400, say('This invite code does not exist', '邀请码不存在'))
    binding(user)[kind] = codes.trader(owner)
    return ok()
  })

  world.operation('getInviteCode', ({ user }) => ok({ inviteCode: codes.trader(user) }))

  world.operation('getDefaultShareLink', ({ user, origin }) => {
    const code = codes.friend(user)
    return ok({ code, shareLink: `${origin}/#/pages/project/login/register?code=${code}` })
  })

  world.operation('getMyInvite', ({ user }) => {
    const today = earned(user).filter(({ time }) => Math.floor(time / day) === Math.floor(world.clock.now() / day))
    return ok({
      invitedFriends: friendsOf(world, user).length,
      todayCommission: perFriend.times(today.length).toFixed(),
      pendingSettlement: '0',
    })
  })
  world.operation('getMyLevel', ({ user }) => ok({ level: partner(user).isAgent ? 'Agent 1' : '' }))

  world.operation('getAgentStatus', ({ user }) => ok(user ? { ...partner(user) } : { isAgent: false, status: '' }), {
    open: true,
  })

  world.operation('applyAgent', ({ user, body, say }) => {
    if (partner(user).status !== 'NOT_APPLY') return refuse(400, say('You have already applied', '您已提交申请'))
    if (!textOf(body.name)) return refuse(400, say('Enter your name', '请输入姓名'))
    partner(user).status = 'REVIEW'
    return ok()
  })

  world.operation(
    'applyAgentWithoutLogin',
    ({ body, say }) => (textOf(body.name) ? ok() : refuse(400, say('Enter your name', '请输入姓名'))),
    { open: true },
  )

  world.control('partner', ({ user: wanted, isAgent = true, status = isAgent ? 'APPROVED' : 'NOT_APPLY' }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    return Object.assign(partner(user), { isAgent, status })
  })
}
