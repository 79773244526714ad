/** The app's languages, each in its own words. */
export const languageNames: Record<string, string> = { en: 'English', zh: '简体中文', zhhant: '繁體中文' }

export const languageOptions = Object.entries(languageNames).map(([value, label]) => ({ value, label }))
