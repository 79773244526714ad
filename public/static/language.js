// The address says which language the reader has in the app; without one the browser's counts.
const asked = /[?&](?:lang|language)=([\w-]+)/.exec(location.href)
document.documentElement.lang = /^zh/i.test(asked ? asked[1] : navigator.language) ? 'zh' : 'en'
