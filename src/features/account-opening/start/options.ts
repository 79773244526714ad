import { usePage } from '@/host/page'

/** For whom an account is opened: 0 a person, 1 a company. It goes along from page to page. */
export function useApplicantKind(): 0 | 1 {
  return Number(usePage().options.accountType) === 1 ? 1 : 0
}
