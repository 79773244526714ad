import { usePlace } from '@/kit/place'
import { findStanding, formFor, goToStanding, nextStep, type Standing } from '../standing'

/** Whether the fee for a company's accounts is paid and its form still to be sent. */
export const awaitsForm = (standing: Standing): boolean =>
  nextStep(standing) === 'fillIn' && formFor(standing.application).name === 'companyAccountOpen'

export const awaitsPeople = ({ application }: Standing): boolean => application.status === 6

/** Keeps those from the form who have nothing to fill in; while that is unknown, they can begin. */
export async function useRightPlace(): Promise<void> {
  const { isOnTop } = usePlace()
  const standing = await findStanding()
  if (standing && !awaitsForm(standing) && isOnTop()) goToStanding(standing, 1)
}
