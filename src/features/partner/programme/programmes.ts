import type { TextKey } from '@/i18n'

/** What the three pages of the programme have of their own, by the keys of their texts. */
export interface Programme {
  title: TextKey
  lead: TextKey
  steps: { title: TextKey; text?: TextKey }[]
  apply: TextKey
  /** Given to the application. */
  source?: 'kol'
}

const agentSteps: Programme['steps'] = [
  { title: 'rj.step1Title' },
  { title: 'rj.step2Title', text: 'rj.step2Desc' },
  { title: 'rj.step3Title', text: 'rj.step3Desc' },
  { title: 'rj.step4Title', text: 'rj.step4Desc' },
]

export const programmes: Record<string, Programme> = {
  invite: { title: 'rj.inviteFriends', lead: 'rj.inviteLead', steps: agentSteps, apply: 'rj.becomeAgentNow' },
  agent: { title: 'page.agent', lead: 'rj.agentLead', steps: agentSteps, apply: 'rj.becomeAgent' },
  kol: {
    title: 'service.kol',
    lead: 'rj.agentLead',
    steps: [
      { title: 'nt.applyBecomeKOL' },
      {
        title: 'nt.approvedAndBecomeZelvoraContentCreator',
        text: 'nt.approvedAndBecomeZelvoraContentCreatorDesc',
      },
      { title: 'nt.contentCreationRequirementsAndEvaluation', text: 'nt.contentCreationRequirementsDesc' },
      { title: 'nt.earnHighPromotionRewardsAndRebate', text: 'nt.earnHighPromotionRewardsAndRebateDesc' },
    ],
    apply: 'rj.becomeKOL',
    source: 'kol',
  },
}

/** How far the user's application is; whoever hasn't applied may. */
export function applicationState(status: string | null | undefined): 'open' | 'review' | 'approved' {
  if (!status || status === 'NOT_APPLY') return 'open'
  return status === 'APPROVED' ? 'approved' : 'review'
}
