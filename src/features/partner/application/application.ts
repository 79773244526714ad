import type { AgentApplication } from '../records'

/** Where an applicant may be heard. */
export const networks = ['x', 'youtube', 'facebook', 'tiktok', 'telegram', 'others'] as const
export type Network = (typeof networks)[number]

export interface ApplicationForm {
  registerEmail: string
  name: string
  telegram: string
  email: string
  links: Partial<Record<Network, string>>
  pictures: string[]
}

/** Nothing while something is missing. Networks go out in a fixed order, and only those with a link. */
export function createApplication(form: ApplicationForm, isKol: boolean): AgentApplication | undefined {
  const { registerEmail, name, telegram, email } = form
  const proof = networks.flatMap(key => {
    const link = form.links[key]
    return link ? [{ key, link }] : []
  })
  if (!registerEmail || !name || !telegram || !proof.length || !form.pictures.length) return undefined
  return {
    registerEmail,
    name,
    telegram,
    ...(email && { email }),
    influenceProof: JSON.stringify(proof),
    tradeVolumeProof: JSON.stringify(form.pictures),
    applicationSource: isKol ? 1 : 2,
  }
}
