import { reactive, type Ref, ref, shallowReactive, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { pages } from '@/host/pages'
import { usePlace } from '@/kit/place'
import { useSubmit } from '@/kit/submit'
import { drafts } from '../fields/draft'
import type { Entries } from '../fields/field'
import { type FieldsOf, useFields } from '../fields/use-fields'
import { describePerson, emptyPerson, personFields } from './person'
import { askStanding, goToStanding, hasArrived } from '../standing'
import { awaitsPeople } from './progress'
import { steps } from './steps'

export const mostPeople = 4
const formPages = [...steps.map(({ page }) => page), 'companySendEmail', 'companySubmit']
const draftName = 'company_account_step6_data'

interface PeopleDraft {
  /** The people belong to this application and to no later one. */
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

/** The people behind a company whose application is with the bank. */
export function usePeople() {
  const people = shallowReactive<Person[]>([])
  const applicationId = shallowRef<string>()
  const hasFailed = ref(false)
  const { isOnTop } = usePlace()

  /** Which application is meant the platform says, never a link. */
  async function load(): Promise<void> {
    hasFailed.value = false
    const standing = await askStanding()
    if (standing && !awaitsPeople(standing)) return void (isOnTop() && goToStanding(standing, 1))
    applicationId.value = standing?.application.applicationId
    hasFailed.value = !applicationId.value
    // Nobody goes back to a form that has been sent.
    if (applicationId.value) pages.closeBeneath(({ path }) => formPages.some(page => path.endsWith(`/${page}`)))
    const draft = drafts.read<PeopleDraft>(draftName)
    const known = draft?.applicationId === applicationId.value ? draft?.personList : undefined
    people.splice(0, people.length, ...(known?.length ? known : [{}]).map(createPerson))
  }

  watch(
    () => people.map(({ fields }) => ({ ...fields.form })),
    personList => applicationId.value && drafts.save(draftName, { applicationId: applicationId.value, personList }),
    { flush: 'sync' },
  )

  const add = () => void (people.length < mostPeople && people.push(createPerson()))
  const remove = (person: Person) => void people.splice(people.indexOf(person), 1)

  /** Marks the first thing that is still to be filled in. */
  const isComplete = () => people.every(({ fields }) => fields.isSound())

  const sending = useSubmit(async (wanted: string, personList: string) => {
    const standing = await askStanding()
    if (!standing) return false
    if (standing.application.applicationId !== wanted) {
      await load()
      return false
    }
    // They had arrived, though the answer was lost.
    if (!awaitsPeople(standing)) return true
    const reply = await $api.applyOpenApplicationPersonal({ applicationId: wanted, personList })
    return hasArrived(reply, standing => !awaitsPeople(standing))
  })

  /** Whether the bank has them all now. */
  async function send(): Promise<boolean> {
    const personList = JSON.stringify(people.map(({ fields }) => describePerson(fields.form)))
    if (!(await sending.run(applicationId.value ?? '', personList))) return false
    drafts.remove(draftName, ...steps.map(({ draft }) => draft))
    return true
  }

  return { people, applicationId, hasFailed, load, add, remove, isComplete, send, busy: sending.busy }
}
