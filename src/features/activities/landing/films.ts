/** Made by `npm run films` from the app's own screens, in English and Chinese. */
export const films = [
  { title: 'emailLanding.video1Title', file: 'swap' },
  { title: 'emailLanding.video2Title', file: 'share' },
  { title: 'emailLanding.video3Title', file: 'contract' },
] as const
