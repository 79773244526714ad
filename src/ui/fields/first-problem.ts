import { nextTick } from 'vue'

/** Brings the first field into view that has a problem, once that is marked. */
export async function showFirstProblem(form: HTMLElement | null | undefined): Promise<void> {
  await nextTick()
  form?.querySelector<HTMLElement>('[aria-invalid="true"]')?.focus()
}
