import { formFor, nextStep, type Standing } from '../standing'

/** Whether the fee for a company's accounts is paid and its form still to be sent. */
export const awaitsForm = (standing: Standing): boolean =>
  nextStep(standing) === 'fillIn' && formFor(standing.application).name === 'companyAccountOpen'

export const awaitsPeople = ({ application }: Standing): boolean => application.status === 6
