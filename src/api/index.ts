import type { Operation } from './operations'
import { type OperationName, requestPath } from './paths'
import { get_java, post_java } from './request'

export type { ApiResponse, Parameters, RequestOptions } from './request'
export type { Gives, Sends } from './operations'
export { onExpiredLogin, signedHeaders } from './request'
export { type PagedResult, rowsOf } from './rows'
export { serverNow } from './server-time'

const readOnly = new Set<OperationName>(['bannerCheckDisplay', 'getDefaultShareLink', 'getMyLevel'])

function operation(name: OperationName): Operation<undefined> {
  const send = readOnly.has(name) ? get_java : post_java
  return (...call) => send(requestPath[name], ...call)
}

/** Every operation of the platform by name. A call resolves with the envelope, or with nothing when it failed. */
export const $api = Object.fromEntries(
  (Object.keys(requestPath) as OperationName[]).map(name => [name, operation(name)]),
) as unknown as { [Name in OperationName]: Operation<Name> }
