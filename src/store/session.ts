import { defineStore } from 'pinia'
import { $api, type RequestOptions } from '@/api'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import type { AgentStatus, UserAuthInfo, UserInfo } from './records'
import { setters } from './setters'

const userKey = 'ZELVO_USER_INFO'
const emptyUser = (): UserInfo => ({ name: '' })

const initialState = () => ({
  userInfo: storage.get<UserInfo>(userKey) ?? emptyUser(),
  userAuthInfo: {} as UserAuthInfo,
  /** The platform has said how far the user is verified. */
  isAuthKnown: false,
  ipInfo: {} as { countryCode?: string },
  agentStatus: { isAgent: false, status: null } as AgentStatus,
  isLogin: Boolean(signedIn.token),
  token: '',
  isMsg: false,
})

/** The last fetched user record, kept for a second so that one request serves a burst of askers. */
const fetched: { user?: UserInfo; at: number; running?: symbol } = { at: 0 }

/** Of verification records asked for side by side, the one asked for last stays. */
const authAsks = { newest: 0, answered: 0 }

/** An answer counts only while the login that asked for it is still the one in force. */
export async function forThisLogin<Result>(ask: Promise<Result>): Promise<Result | undefined> {
  const token = signedIn.token
  const answer = await ask
  return signedIn.token === token ? answer : undefined
}

export const useSession = defineStore('session', {
  state: initialState,
  getters: {
    /** The user's record has come. Of its fields the platform promises this one alone: somebody may have no address. */
    isUserKnown: ({ userInfo }) => Boolean(userInfo.uid),
    /** Empty until the user record has arrived; prices are then shown in dollars. */
    coinLike: state => state.userInfo.coinLike || 'USD',
    fiat: state => Boolean(state.userInfo.fiat ?? state.userInfo.fait ?? false),
    /** It stays while the advanced verification is under way, or refused. */
    hasPrimaryAuth: ({ userAuthInfo: auth }) => Boolean(auth.applyForCf),
    hasAdvancedAuth: ({ userAuthInfo: auth }) => auth.status === 'PASS' && Boolean(auth.kyc || auth.kyb),
    ipCountry: state => state.ipInfo.countryCode ?? '',
    serviceLimited: ({ isLogin, userInfo: user }) =>
      Boolean(isLogin && user.limitContractLeverage && (user.ipInGeoBlockArea || user.idInGeoBlockArea)),
  },
  actions: {
    ...setters<ReturnType<typeof initialState>>()({
      setUserAuthInfo: 'userAuthInfo',
      setIpInfo: 'ipInfo',
      setAgentStatus: 'agentStatus',
      changeIsLogin: 'isLogin',
      changeMsgBoolean: 'isMsg',
    }),
    /** The platform's whole record. What it doesn't name isn't set, or is no more: some platforms tell no "no". */
    takeUserInfo(record: UserInfo) {
      const user = { ...emptyUser(), ...record }
      storage.set(userKey, user)
      this.userInfo = user
    },
    /** What has changed of it. */
    setUserInfo(fields: UserInfo) {
      this.takeUserInfo({ ...this.userInfo, ...fields })
    },
    resetUserInfo() {
      this.userInfo = emptyUser()
      this.userAuthInfo = {}
      this.isAuthKnown = false
      storage.remove(userKey)
    },
    tokenStorage(token: string) {
      this.token = token
      storage.set('token', token)
    },
    forgetFetchedUser() {
      fetched.user = undefined
      fetched.at = 0
      fetched.running = undefined
    },

    /** Gives {} when the record is not known yet, which must not be read as "nothing is set". */
    async getUserInfo({ force = false, ...options }: RequestOptions & { force?: boolean } = {}): Promise<UserInfo> {
      const stored = storage.get<UserInfo>(userKey)
      if (force) {
        this.forgetFetchedUser()
        this.resetUserInfo()
      }
      if (fetched.user && Date.now() - fetched.at < 1000) return fetched.user
      if (fetched.running) return stored ?? {}
      const running = (fetched.running = Symbol('fetch'))
      const reply = await forThisLogin($api.getUserInfo({}, options))
      const isNewest = fetched.running === running
      if (isNewest) fetched.running = undefined
      if (reply?.code !== 200 || !reply.result) return {}
      // An answer to an earlier question doesn't know of the change that was made since.
      if (!isNewest) return reply.result
      fetched.user = reply.result
      fetched.at = Date.now()
      this.takeUserInfo(reply.result)
      return reply.result
    },
    /** Gives nothing when the platform gave no record. */
    async getUserAuthInfo(options?: RequestOptions): Promise<UserAuthInfo | undefined> {
      if (!this.isLogin) return undefined
      const ask = ++authAsks.newest
      const reply = await forThisLogin($api.authInfo({}, options))
      if (reply?.code !== 200) return undefined
      const record = reply.result ?? {}
      if (ask < authAsks.answered) return record
      authAsks.answered = ask
      this.setUserAuthInfo(record)
      this.isAuthKnown = true
      return record
    },
    async getIpInfo() {
      if (!this.isLogin) return
      const reply = await forThisLogin($api.parseIpCountry())
      if (reply?.code === 200) this.setIpInfo(reply.result || {})
    },
    async getAgentApplyStatus(options?: RequestOptions) {
      const reply = await forThisLogin($api.getAgentStatus({}, options))
      if (reply?.code === 200) this.setAgentStatus(reply.result ?? { isAgent: false, status: null })
      return reply
    },
  },
})
