/*
 * Checks which step missingStep names, from a user outside the restricted regions to a restricted
 * one who has done everything.
 */
import { expect, test } from 'vitest'
import { missingStep } from './missing-step'

const restricted = { ipInGeoBlockArea: true }
/**
 * Keeps the region flag; without it missingStep would return undefined before looking at the other
 * flags.
 */
const verified = { ...restricted, hasHighLevelAuthKyc: true }

test.each([
  [{}, undefined],
  [{ hasRiskDisclosure: false, ipInGeoBlockArea: false }, undefined],
  [restricted, 'verification'],
  [{ limitedByGeoBlockArea: true }, 'verification'],
  [{ ...verified, hasRiskDisclosure: true }, 'questionnaire'],
  [{ ...verified, hasRiskDisclosure: true, riskAssessmentQuestionnairePassed: true }, undefined],
])('%j calls for %s', (user, step) => expect(missingStep(user)).toBe(step))
