import { ok, pageOf, perUser, refuse, textOf, type World } from '../frame/index.ts'

const onChain = 2

interface Entry {
  id: string
  /** 2 an address on a chain, 3 another user. */
  type: 2 | 3
  ctime: number
  fields: Record<string, unknown>
}

const addressBook = perUser((): Entry[] => [])

function readRows(text: unknown): Array<Record<string, unknown>> {
  try {
    const rows: unknown = JSON.parse(textOf(text))
    return (Array.isArray(rows) ? rows : [rows]).filter(row => typeof row === 'object' && row !== null)
  } catch {
    return []
  }
}

export function operations(world: World): void {
  world.operation('addOrUpdateUserWithdrawAccount', ({ user, body, say }) => {
    const type = Number(body.type) === onChain ? 2 : 3
    const rows = readRows(body.infoExtra)
    const entries = addressBook(user)
    for (const { idStr, ...fields } of rows) {
      const isNew = idStr === undefined
      const target = type === onChain ? textOf(fields.address) : textOf(fields.token) || textOf(fields.frontUid)
      if (isNew && !target) return refuse(400, say('An address is missing', '缺少地址'))
      if (!isNew && !entries.some(({ id }) => id === textOf(idStr))) {
        return refuse(404, say('This entry no longer exists', '该地址已不存在'))
      }
    }
    if (rows.length === 0) return refuse(400, say('Nothing to save', '没有可保存的内容'))
    for (const { idStr, emailUid: _, ...fields } of rows) {
      const known = entries.find(({ id }) => id === textOf(idStr))
      if (known) Object.assign(known.fields, fields)
      else entries.unshift({ id: world.newId(), type, ctime: world.clock.now(), fields })
    }
    return ok()
  })

  world.operation('searchUserWithdrawAccountPaged', ({ user, body }) => {
    const coin = textOf(body.symbol)
    const rows = addressBook(user)
      .filter(
        ({ type, fields }) => type === Number(body.searchType) && (!coin || fields.general || fields.symbol === coin),
      )
      .map(({ id, type, ctime, fields }) => {
        if (type === onChain) return { id, type, ctime, withdrawCryptoDTO: fields }
        const payee = world.people.byEmail(textOf(fields.token)) ?? world.people.users.get(textOf(fields.frontUid))
        return { id, type, ctime, withdrawInsideAccountDTO: { ...fields, userAvatar: payee?.avatar ?? '' } }
      })
    return ok(pageOf(rows, body))
  })

  world.operation('deleteUserWithdrawAccount', ({ user, body, say }) => {
    const entries = addressBook(user)
    const index = entries.findIndex(({ id }) => id === textOf(body.id))
    if (index < 0) return refuse(404, say('This entry no longer exists', '该地址已不存在'))
    entries.splice(index, 1)
    return ok()
  })
}
