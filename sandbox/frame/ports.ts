import type { Server } from 'node:http'
import type { AddressInfo } from 'node:net'

export const closeServer = (server: Server) =>
  new Promise<void>(resolve => {
    server.close(() => resolve())
    server.closeAllConnections()
  })

const listen = (server: Server, port: number, host: string) =>
  new Promise<number>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, host, () => {
      server.off('error', reject)
      resolve((server.address() as AddressInfo).port)
    })
  })

/** The second server listens at the port after the first one's, which is given back; 0 looks for two free ones. */
export async function listenInPair(first: Server, second: Server, port: number, host: string): Promise<number> {
  const taken = await listen(first, port, host)
  try {
    await listen(second, taken + 1, host)
    return taken
  } catch (error) {
    await closeServer(first)
    if (port !== 0) throw error
    return listenInPair(first, second, port, host)
  }
}
