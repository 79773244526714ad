import { defineStore } from 'pinia'
import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import type { BankApplicationStatus } from './records'
import { forThisLogin } from './session'
import { sentDraft } from './session-keys'
import { sessionEnd } from './session-life'

/** For so long the platform's own status may lag behind what it has accepted. */
const longestLag = 60_000

/** How far the user's application for a bank account is. */
export const useBank = defineStore('bank', {
  state: () => ({
    /** Absent until the platform has told, which must not be read as "no account". */
    application: undefined as BankApplicationStatus | undefined,
    /** The status that the platform told last. */
    told: 0,
    /** What it has accepted since, such as the fee or the application itself. */
    accepted: undefined as { application: Partial<BankApplicationStatus>; hasPaid: boolean; until: number } | undefined,
  }),
  getters: {
    isOpened: ({ application }) => application?.status === 2 || application?.manualStatus === 12,
  },
  actions: {
    /** What was accepted counts at once, until the platform's status moves on, too. */
    accept(application: Partial<BankApplicationStatus>, { hasPaid = false } = {}): void {
      this.accepted = {
        application: { ...this.accepted?.application, ...application },
        hasPaid,
        until: Date.now() + longestLag,
      }
    },
    /** Asks anew, and gives the answer for `useLoaded` and the like. */
    async ask(options?: RequestOptions): Promise<ApiResponse<BankApplicationStatus> | undefined> {
      const reply = await forThisLogin($api.applicationStatus({}, options))
      if (reply?.code !== 200) return reply as ApiResponse<never> | undefined
      const status = reply.result.status || 0
      if (status !== this.told || Date.now() > (this.accepted?.until ?? 0)) this.accepted = undefined
      this.told = status
      const application = { ...reply.result, status, ...this.accepted?.application }
      this.application = application
      if (this.isOpened) storage.remove(...storage.keys().filter(key => key.startsWith(sentDraft)))
      return { ...reply, result: application }
    },
    /** Gives the platform's refusal, if any. */
    async load(options?: RequestOptions): Promise<string | undefined> {
      const reply = await this.ask(options)
      return reply && reply.code !== 200 ? reply.msg || t('nt.requestFailed') : undefined
    },
    /** Asks anew whether there is an account. Nothing when no clear answer came, which the user has then been told. */
    async checkOpened(): Promise<boolean | undefined> {
      const before = this.application
      const refusal = await this.load()
      if (refusal) showToast(refusal)
      return this.application && this.application !== before ? this.isOpened : undefined
    },
  },
})

sessionEnd.add(() => useBank().$reset())
