/** Where the operator is registered, and as what. Every page that speaks of it reads this list. */
export const licences = [
  { id: 'fsp', region: 'nz', caption: 'emailLanding.fspCertification' },
  { id: 'msb', region: 'us', caption: 'safe.masCertification' },
  { id: 'vasp', region: 'eu', caption: 'safe.wasipCertification' },
  { id: 'msb_ca', region: 'ca', caption: 'emailLanding.msbCertification' },
] as const
