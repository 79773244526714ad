import { passCheck, refuseStale } from '../frame/checks.ts'
import type { Received } from '../../src/api/operations.ts'
import {
  type Answer,
  ok,
  perUser,
  refuse,
  type Session,
  textOf,
  type User,
  type UserCall,
  type World,
} from '../frame/index.ts'

interface Face {
  isSetUp: boolean
  on: boolean
  /** The device that may sign in by face, and the login token that it keeps as its proof. */
  device: string
  token: string
  /** The newest login on that device. */
  session: Session | null
}

const none = { on: false, device: '', token: '', session: null }

export const faceOf = perUser((): Face => ({ isSetUp: false, ...none }))

/** Where nobody but the present login stays, the face signs in only on the device of that one. */
export function dropOtherFace(user: User, present: Session | null): void {
  const face = faceOf(user)
  if (face.on && face.session !== present) Object.assign(face, none)
}

export function operations(world: World): void {
  function bind(call: UserCall<Received<'setFace'>>): Answer<null> {
    const { user, session, body, say } = call
    const state = faceOf(user)
    if (Number(body.faceId) !== 1) {
      Object.assign(state, { isSetUp: true, ...none })
      return ok()
    }
    const unchecked = refuseStale(world, call)
    if (unchecked) return unchecked
    const token = textOf(body.faceToken)
    const device = textOf(body.faceUid)
    if (!device || world.people.ownerOf(token) !== user) {
      return refuse(400, say('Face ID could not be set up on this device', '无法在此设备上开启面容 ID'))
    }
    Object.assign(state, { isSetUp: true, on: true, device, token, session })
    return ok()
  }

  world.operation('setFace', bind)
  world.operation('updateFace', bind)

  world.operation('compareFace', ({ user, session, body, say }) => {
    const { on, token } = faceOf(user)
    if (!on || textOf(body.token) !== token)
      return refuse(400, say('Face ID does not match this account', '面容 ID 与账户不符'))
    passCheck(world, session, 'face', token)
    return ok()
  })
}
