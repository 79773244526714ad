/*
 * Takes a feed's socket and session and does nothing with them.
 */
import type { WebSocket } from 'ws'
import type { Session, World } from './frame.ts'

export function serveFeed(_world: World, _socket: WebSocket, _session: Session | null): void {}
