import { defineStore } from 'pinia'

/** The live connection as screens see it. */
export const useConnection = defineStore('connection', {
  state: () => ({
    /** Whether the prices on screen are those of now. While they aren't, nothing may be ordered by them. */
    isLive: false,
  }),
})
