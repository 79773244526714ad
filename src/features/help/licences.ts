import { licences as registrations } from '@/ui/story/licences'

const details = {
  fsp: {
    country: 'safeNew.fspCountry',
    type: 'safeNew.fspType',
    lines: ['safeNew.fspDesc1', 'safeNew.fspDesc2'],
  },
  msb: { country: 'safeNew.msbUsaCountry', type: 'safeNew.msbUsaType', lines: ['safeNew.msbUsaDesc'] },
  vasp: { country: 'safeNew.vaspCountry', type: 'safeNew.vaspType', lines: ['safeNew.vaspDesc'] },
  msb_ca: {
    country: 'safeNew.msbCanadaCountry',
    type: 'safeNew.msbCanadaType',
    lines: ['safeNew.msbCanadaDesc1', 'safeNew.msbCanadaDesc2', 'safeNew.msbCanadaDesc3'],
  },
} as const

/** What the operator is registered as, and what that is. */
export const licences = registrations.map(({ id, region }) => ({ id, region, ...details[id] }))
