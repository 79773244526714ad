import { type OperationName, requestPath } from './paths'
import { get_java, type Parameters, post_java, type Reply, type RequestOptions } from './request'

export type { ApiResponse, Parameters, RequestOptions } from './request'
export { onExpiredLogin, signedHeaders } from './request'
export { type PagedResult, rowsOf } from './rows'
export { serverNow } from './server-time'

type Operation = <Result = unknown>(parameters?: Parameters, options?: RequestOptions) => Reply<Result>

const readOnly = new Set<OperationName>(['bannerCheckDisplay', 'getDefaultShareLink'])

function operation(name: OperationName): Operation {
  const send = readOnly.has(name) ? get_java : post_java
  return (...call) => send(requestPath[name], ...call)
}

/** Every operation of the platform by name. A call resolves with the envelope, or with nothing when it failed. */
export const $api = Object.fromEntries(
  (Object.keys(requestPath) as OperationName[]).map(name => [name, operation(name)]),
) as Record<OperationName, Operation>
