import { ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'

const kinds = ['stockInviteCode', 'contractInviteCode'] as const

const binding = perUser(() => ({ stockInviteCode: '', contractInviteCode: '' }))

const partner = perUser(() => ({ isAgent: false, status: 'NOT_APPLY' }))

export const inviteCodeOf = (user: User) => `Z${Number(user.uid).toString(36).toUpperCase()}`

export function operations(world: World): void {
  const ownerOf = (code: string) =>
    [...world.people.users.values()].find(user => inviteCodeOf(user) === code.toUpperCase())

  /** Whoever's code somebody registered with has invited them, for both markets. */
  function bindingOf(user: User): ReturnType<typeof binding> {
    const inviter = ownerOf(user.invitedWith)
    for (const kind of kinds) binding(user)[kind] ||= inviter ? inviteCodeOf(inviter) : ''
    return binding(user)
  }

  world.operation('getBindingInfo', ({ user }) => ok({ ...bindingOf(user) }))

  world.operation('bindInviteCode', ({ user, body, say }) => {
    const kind = kinds.find(one => textOf(body[one]))
    if (!kind) return refuse(400, say('Enter an invite code', '请输入邀请码'))
    if (bindingOf(user)[kind]) return refuse(400, say('A code is already bound', '已绑定邀请码'))
    const code = textOf(body[kind])
    const owner = ownerOf(code)
    if (!owner || owner === user) return refuse(400, say('This invite code does not exist', '邀请码不存在'))
    binding(user)[kind] = inviteCodeOf(owner)
    return ok()
  })

  world.operation('getInviteCode', ({ user }) => ok({ inviteCode: inviteCodeOf(user) }))

  world.operation('getDefaultShareLink', ({ user, origin }) => {
    const code = inviteCodeOf(user)
    return ok({ code, shareLink: `${origin}/#/pages/project/login/register?code=${code}` })
  })

  const friendsOf = (user: User) =>
    [...world.people.users.values()].filter(one => one.invitedWith.toUpperCase() === inviteCodeOf(user))
  world.operation('getMyInvite', ({ user }) =>
    ok({ invitedFriends: friendsOf(user).length, todayCommission: '0', pendingSettlement: '0' }),
  )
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
