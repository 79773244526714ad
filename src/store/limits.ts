import { defineStore } from 'pinia'
import { setters } from './setters'

const initialState = () => ({
  limitedByGeoBlockArea: false,
  hasHighLevelAuthKyc: false,
  hasRiskDisclosure: false,
  riskAssessmentQuestionnairePassed: false,
  ipInGeoBlockArea: false,
  stockLimitedByGeoBlockArea: false,
  /** The order checks and the platform know this field under exactly this name. */
  conractLimitedByGeoBloackArea: false,
  appServiceLimited: false,
})

/** What the platform lets this user do, by region and by verification. */
export const useLimits = defineStore('limits', {
  state: initialState,
  actions: setters<ReturnType<typeof initialState>>()({
    setLimitedByGeoBlockArea: 'limitedByGeoBlockArea',
    setHasHighLevelAuthKyc: 'hasHighLevelAuthKyc',
    setHasRiskDisclosure: 'hasRiskDisclosure',
    setRiskAssessmentQuestionnairePassed: 'riskAssessmentQuestionnairePassed',
    setIpInGeoBlockArea: 'ipInGeoBlockArea',
    setstockLimitedByGeoBlockArea: 'stockLimitedByGeoBlockArea',
    setconractLimitedByGeoBloackArea: 'conractLimitedByGeoBloackArea',
    setAppServiceLimited: 'appServiceLimited',
  }),
})
