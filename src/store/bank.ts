import { defineStore } from 'pinia'
import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import type { BankApplicationStatus } from './records'
import { forThisLogin } from './session'
import { sessionEnd } from './session-life'

/** How far the user's application for a bank account is. */
export const useBank = defineStore('bank', {
  state: () => ({
    /** Absent until the platform has told, which must not be read as "no account". */
    application: undefined as BankApplicationStatus | undefined,
  }),
  getters: {
    isOpened: ({ application }) => application?.status === 2 || Number(application?.manualStatus) === 12,
  },
  actions: {
    /** Asks anew, and gives the answer for `useLoaded` and the like. */
    async ask(options?: RequestOptions): Promise<ApiResponse<BankApplicationStatus> | undefined> {
      const reply = await forThisLogin($api.applicationStatus({}, options))
      if (reply?.code !== 200) return reply as ApiResponse<never> | undefined
      const application = { ...reply.result, status: Number(reply.result?.status ?? 0) }
      this.application = application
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
