import { defineStore } from 'pinia'

/** The live connection as screens see it. */
export const useConnection = defineStore('connection', {
  state: () => ({ isConnected: false }),
})
