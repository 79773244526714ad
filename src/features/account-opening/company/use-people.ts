import { computed, reactive, type Ref, ref, shallowReactive, watch } from 'vue'
import { $api } from '@/api'
import { pages } from '@/host/pages'
import { t } from '@/i18n'
import type { LoadState, Loading } from '@/kit/loaded'
import { useSubmit } from '@/kit/submit'
import { drafts } from '../fields/draft'
import type { Entries } from '../fields/field'
import { type FieldsOf, useFields } from '../fields/use-fields'
import { describePerson, emptyPerson, personFields } from './person'
import { type Occasion, useSending } from '../sending'
import { goToStanding, useStanding } from '../standing'
import { awaitsPeople } from './progress'
import { steps } from './steps'

export const mostPeople = 4
const formPages = [...steps.map(({ page }) => page), 'companySendEmail', 'companySubmit']
const draftName = 'company_account_step6_data'

interface PeopleDraft {
  /** What is being entered belongs to this application and to no later one. */
  applicationId: string
  personList: Entries[]
}

export interface Person {
  /** Stays theirs when others are taken off the list. */
  id: number
  fields: FieldsOf<Entries>
  /** Their photograph is on its way. */
  isUploading: Ref<boolean>
}

let lastId = 0
const createPerson = (known: Entries = {}): Person => ({
  id: ++lastId,
  fields: useFields(reactive({ ...emptyPerson(), ...known }), personFields),
  isUploading: ref(false),
})

/** The people behind a company whose application is with the bank; `done` once it knows them all. */
export function usePeople(done: () => unknown) {
  const people = shallowReactive<Person[]>([])
  const isSent = ref(false)
  /** Which application is meant the platform says, never a link. */
  const standing = useStanding(known => isSent.value || awaitsPeople(known) || goToStanding(known))
  const applicationId = computed(() => {
    const known = standing.answer.value
    return known && (isSent.value || awaitsPeople(known)) ? known.application.applicationId : undefined
  })

  /** The platform may tell the stage before the number, without which nobody can be named. */
  const lacksNumber = computed(() => {
    const known = standing.answer.value
    return known !== undefined && awaitsPeople(known) && !known.application.applicationId
  })
  const again = useSubmit(standing.load)
  const loading: Loading = {
    load: again.run,
    state: computed((): LoadState => {
      if (!lacksNumber.value) return standing.state.value
      return again.busy.value ? 'loading' : 'failed'
    }),
    refusal: computed(() =>
      lacksNumber.value ? t('companyAccountOpen.step6.missingApplicationId') : standing.refusal.value,
    ),
  }

  watch(applicationId, wanted => {
    if (!wanted) return
    // Nobody goes back to a form that has been sent.
    pages.closeBeneath(({ path }) => formPages.some(page => path.endsWith(`/${page}`)))
    const draft = drafts.read<PeopleDraft>(draftName)
    const known = (draft?.applicationId === wanted ? draft : drafts.readSent<PeopleDraft>(draftName))?.personList
    people.splice(0, people.length, ...(known?.length ? known : [{}]).map(createPerson))
  })

  watch(
    () => people.map(({ fields }) => ({ ...fields.form })),
    personList => applicationId.value && drafts.save(draftName, { applicationId: applicationId.value, personList }),
    { flush: 'sync' },
  )

  const add = () => void (people.length < mostPeople && people.push(createPerson()))
  const remove = (person: Person) => void people.splice(people.indexOf(person), 1)

  /** Marks the first thing that is still to be filled in. */
  const isComplete = () => people.every(({ fields }) => fields.isSound())

  async function hand({ standing: { application }, options }: Occasion, wanted: string, personList: string) {
    if (application.applicationId === wanted) {
      return $api.applyOpenApplicationPersonal({ applicationId: wanted, personList }, options)
    }
    void standing.load()
    return null
  }
  const sending = useSending(hand, {
    draftNames: [draftName, ...steps.map(({ draft }) => draft)],
    isThere: known => !awaitsPeople(known),
    becomes: () => ({ status: 1 }),
    done() {
      isSent.value = true
      done()
    },
  })
  const send = () =>
    sending.run(applicationId.value ?? '', JSON.stringify(people.map(({ fields }) => describePerson(fields.form))))

  return { people, loading, applicationId, add, remove, isComplete, send, busy: sending.busy }
}
