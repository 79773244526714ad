// Plays the provider's script: instead of a camera it has a button for each way a check can end.
const { origin } = new URL(document.currentScript.src)

// The app gets the same chain of calls as from the real script: `init` returns a builder,
// onMessage hands over the listener, and `launch` draws the check. A press on a button then runs
// `end`, which reports the outcome to the server first and to the app after.
window.snsWebSdk = {
  init(token, renewToken) {
    const texts = {
      en: {
        title: 'Practice check',
        hint: 'A real provider would now look at your document and your face. Here you choose how the check ends.',
        outcomes: { pass: 'Pass', reject: 'Reject', final: 'Reject for good' },
        ended: {
          pass: 'You have passed.',
          reject: 'The check was not successful. Go back to the app to try again.',
          final: 'The check was refused for good. Go back to the app to see what you can do.',
        },
        lost: 'No answer came. Please try again.',
      },
      zh: {
        title: '模拟核验',
        hint: '正式环境会在此核验您的证件和人脸。您可以在这里选择核验结果。',
        outcomes: { pass: '通过', reject: '拒绝', final: '最终拒绝' },
        ended: {
          pass: '核验已通过。',
          reject: '核验未通过，请返回应用后重试。',
          final: '核验被最终拒绝，请返回应用查看后续选择。',
        },
        lost: '未收到结果，请重试。',
      },
    }[document.documentElement.lang]
    const make = (tag, textContent, more) => Object.assign(document.createElement(tag), { textContent, ...more })
    const note = make('p', '')
    note.setAttribute('role', 'status')
    // Does nothing until onMessage sets the app's listener, so `end` can call it in any case.
    let tell = () => {}

    async function end(outcome, buttons) {
      // One check should have one outcome, so all buttons are locked while the request is on its
      // way.
      for (const button of buttons) button.disabled = true
      const body = JSON.stringify({ token, outcome })
      const reply = await fetch(`${origin}/sandbox/identity-review`, { method: 'POST', body }).catch(() => null)
      if (reply?.ok) {
        note.textContent = texts.ended[outcome]
        // The app hears RED for both kinds of refusal. Whether it is for good is known only to the
        // server, from `outcome`, and to the reader of the note.
        const reviewAnswer = outcome === 'pass' ? 'GREEN' : 'RED'
        return tell('idCheck.onApplicantStatusChanged', { reviewResult: { reviewAnswer } })
      }
      // An answer that isn't ok leads to a request for a new token. Only when no answer came are
      // the buttons freed for another try.
      if (reply) return renewToken().catch(() => {})
      note.textContent = texts.lost
      for (const button of buttons) button.disabled = false
    }

    // Each step returns this same object, so the calls can be chained; the settings passed to the
    // first three are ignored.
    const builder = {
      withConf: () => builder,
      withOptions: () => builder,
      on: () => builder,
      onMessage: listener => ((tell = listener), builder),
      build: () => builder,
      launch(place) {
        const buttons = Object.entries(texts.outcomes).map(([outcome, text]) =>
          make('button', text, { onclick: () => end(outcome, buttons) }),
        )
        document.querySelector(place).replaceChildren(make('h1', texts.title), make('p', texts.hint), ...buttons, note)
      },
    }
    return builder
  },
}
