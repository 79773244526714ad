/** What the operator is registered as, by the keys of the texts. */
export const licences = [
  {
    country: 'safeNew.fspCountry',
    type: 'safeNew.fspType',
    lines: ['safeNew.fspDesc1', 'safeNew.fspDesc2'],
  },
  { country: 'safeNew.msbUsaCountry', type: 'safeNew.msbUsaType', lines: ['safeNew.msbUsaDesc'] },
  {
    country: 'safeNew.msbCanadaCountry',
    type: 'safeNew.msbCanadaType',
    lines: ['safeNew.msbCanadaDesc1', 'safeNew.msbCanadaDesc2', 'safeNew.msbCanadaDesc3'],
  },
  { country: 'safeNew.vaspCountry', type: 'safeNew.vaspType', lines: ['safeNew.vaspDesc'] },
] as const
