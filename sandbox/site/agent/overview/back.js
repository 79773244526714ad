// The app shows this page without a bar of its own.
const back = document.querySelector('button')
back.ariaLabel = document.documentElement.lang === 'zh' ? '返回' : 'Back'
back.addEventListener('click', () => parent.postMessage({ type: 'back' }, '*'))
