import { defineStore } from 'pinia'
import { $api } from '@/api'
import { forThisLogin } from './session'
import { sessionEnd } from './session-life'

export interface BankApplicationStatus {
  /** 0 none, 1 submitted, 2 opened, 3 person's application incomplete, 4 refused, 5 opening, 6 company's incomplete. */
  status: number
  /** Set by the platform's staff; 12 is an opened account. */
  manualStatus?: number | null
  /** The application's currency. */
  asset?: string
  /** Nothing or 0 a person, else a company. */
  type?: number | null
  applicationId?: string
}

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
    /** Gives the platform's refusal, if any. */
    async load(): Promise<string | undefined> {
      const reply = await forThisLogin($api.applicationStatus<Partial<BankApplicationStatus> | null>({}))
      if (reply && reply.code !== 200) return reply.msg
      if (reply) this.application = { ...reply.result, status: Number(reply.result?.status ?? 0) }
      return undefined
    },
  },
})

sessionEnd.add(() => useBank().$reset())
