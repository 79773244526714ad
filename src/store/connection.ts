import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { setters } from './setters'

const initialState = () => ({
  socketTask: shallowRef<unknown>(null),
  websocket: { connected: false, message: null as unknown, error: null as unknown, subscriptions: {} },
  contractSubscriptions: [] as string[],
  stockSubscriptions: [] as string[],
  chartObj: shallowRef<unknown>(null),
  KChartObj: shallowRef<unknown>(null),
})

/** The live connection as screens see it. */
export const useConnection = defineStore('connection', {
  state: initialState,
  actions: {
    ...setters<ReturnType<typeof initialState>>()({
      updateContractSubscriptions: 'contractSubscriptions',
      updateWebSocketSubscriptions: 'stockSubscriptions',
    }),
    updateSocketTask(socket: unknown) {
      this.socketTask = socket
    },
    changeChartObj(chart: unknown) {
      this.chartObj = chart
    },
    changeKChartObj(chart: unknown) {
      this.KChartObj = chart
    },
    updateWebSocketStatus({ connected }: { connected: boolean }) {
      this.websocket.connected = connected
    },
    updateWebSocketMessage({ message }: { message: unknown }) {
      this.websocket.message = message
    },
    updateWebSocketError({ error }: { error: unknown }) {
      this.websocket.error = error
    },
  },
})
