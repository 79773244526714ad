import { shallowRef } from 'vue'

/** What only the person in front of the screen can answer when there is no phone to ask, as in practice. */
export interface Questions {
  face: { asks: string; answers: boolean }
  /** The e-mail address of the chosen account. */
  googleAccount: { asks: undefined; answers: string }
  camera: { asks: undefined; answers: 'granted' | 'refused' | 'blocked' }
}

type Kind = keyof Questions

export interface OpenQuestion<Name extends Kind = Kind> {
  kind: Name
  asks: Questions[Name]['asks']
  answer(value?: Questions[Name]['answers']): void
}

/** The question on screen; the app's root draws it. */
export const openQuestion = shallowRef<OpenQuestion>()

/** Resolves with nothing when the question is closed. A new question closes the one before it. */
export function askPerson<Name extends Kind>(
  kind: Name,
  asks: Questions[Name]['asks'],
): Promise<Questions[Name]['answers'] | undefined> {
  openQuestion.value?.answer()
  return new Promise(resolve => {
    const question: OpenQuestion<Name> = {
      kind,
      asks,
      answer(value) {
        openQuestion.value = undefined
        resolve(value)
      },
    }
    openQuestion.value = question as unknown as OpenQuestion
  })
}
