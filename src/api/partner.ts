/*
 * Builds the calls for the rebate paths from one prefix and two makers that differ only in method:
 * `send` puts the parameters in a JSON body, `read` in the query. A call resolves with the
 * envelope, or with undefined when no usable answer came.
 */
import { get_java, type Parameters, post_java, type Reply } from './request'

const path = (name: string) => `zelvora/appApi/rebate/${name}`

const send =
  (name: string) =>
  <Result = unknown>(parameters?: Parameters): Reply<Result> =>
    post_java<Result>(path(name), parameters)

const read =
  (name: string) =>
  <Result = unknown>(parameters?: Parameters): Reply<Result> =>
    get_java<Result>(path(name), parameters)

export const applyAgent = send('agentApplication/submitAgentApplicationLogin')
export const applyAgentWithoutLogin = send('agentApplication/submitAgentApplicationWithoutLogin')
export const bindInviteCode = send('inviteCode/bindInviteCode')
export const getAgentStatus = send('agentApplication/status')
export const getBindingInfo = send('inviteCode/getBindingInfo')
export const getDefaultShareLink = read('inviteCode/getDefaultShareLink')
export const getMyInvite = send('myInvite/myInvite')
export const getMyLevel = read('userLevel/myLevel')
