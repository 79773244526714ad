import { defineStore } from 'pinia'

/** The live connection as screens see it. */
export const useConnection = defineStore('connection', {
  state: () => ({
    /** Whether the prices on screen are those of now. While they aren't, nothing may be ordered by them. */
    isLive: false,
    /** How often the line was away and is back: what the platform told in between was heard by nobody. */
    gaps: 0,
  }),
})
