import { expect, test } from 'vitest'
import { missingStep } from './missing-step'

const restricted = { ipInGeoBlockArea: 1 }
const verified = { ...restricted, hasHighLevelAuthKyc: true }

test.each([
  [{}, undefined],
  [{ hasRiskDisclosure: false, ipInGeoBlockArea: '0' }, undefined],
  [restricted, 'verification'],
  [{ limitedByGeoBlockArea: true }, 'verification'],
  [{ ...verified, hasRiskDisclosure: true }, 'questionnaire'],
  [{ ...verified, hasRiskDisclosure: true, riskAssessmentQuestionnairePassed: 1 }, undefined],
])('%j calls for %s', (user, step) => expect(missingStep(user)).toBe(step))
