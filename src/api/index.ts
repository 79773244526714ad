import { readResult } from './answers'
import type { Operation } from './operations'
import { type OperationName, requestPath } from './paths'
import { type ApiResponse, get_java, type Parameters, post_java, type RequestOptions } from './request'

export { readFrame } from './answers'
export type { ApiResponse, RequestOptions } from './request'
export type { Gives, Sends } from './operations'
export { askWithLogin, onExpiredLogin, signedHeaders } from './request'
export { type CountedPage, type PagedResult, rowsOf } from './rows'
export { serverNow } from './server-time'

const readOnly = new Set<OperationName>(['bannerCheckDisplay', 'getDefaultShareLink', 'getMyLevel'])

/** What can't be read is no answer. A refusal brings a record only now and then. */
function readReply<Result>(
  name: OperationName,
  reply: ApiResponse<Result> | undefined,
  sent?: Parameters,
): ApiResponse<Result> | undefined {
  if (!reply || (reply.code !== undefined && reply.code !== 200 && reply.result == null)) return reply
  try {
    return { ...reply, result: readResult(name, reply.result, sent) as Result }
  } catch (error) {
    return void console.error(name, error)
  }
}

function operation(name: OperationName): Operation<undefined> {
  const ask = readOnly.has(name) ? get_java : post_java
  return async <Result = unknown>(sent?: Parameters, options?: RequestOptions) =>
    readReply(name, await ask<Result>(requestPath[name], sent, options), sent)
}

/** Every operation of the platform by name. A call resolves with the envelope, or with nothing when it failed. */
export const $api = Object.fromEntries(
  (Object.keys(requestPath) as OperationName[]).map(name => [name, operation(name)]),
) as unknown as { [Name in OperationName]: Operation<Name> }
