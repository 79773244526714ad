import { useSession } from '@/store/session'

const patience = 8000

/** How far the user is verified now. Who has tapped waits for the answer, but not for long. */
export const askInTime = () => useSession().getUserAuthInfo({ signal: AbortSignal.timeout(patience), isQuiet: true })
