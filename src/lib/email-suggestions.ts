import { mailProviders } from '@/config'

/** Addresses that the user may be about to type: with the name in place, or from three letters of a provider on. */
export function suggestEmails(typed: string): string[] {
  const [name = '', domain] = typed.split('@')
  const part = (domain ?? name).toLowerCase()
  if (domain === undefined && name.length < 3) return []
  return mailProviders
    .filter(provider => provider.name.includes(part) || (domain !== undefined && provider.domain.startsWith(part)))
    .map(provider => `${name}@${provider.domain}`)
    .filter(email => email !== typed)
}
