import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { usePage } from '@/host/page'
import { inTime } from '@/kit/patience'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import type { UserBlindBox } from '@/money/coupons/records'
import { forThisLogin } from '@/store/session'
import { isCalm } from '@/ui/calm'
import type { BoxPrize } from './records'
import { planWalk } from './walk'

/** What a draw brought. Without an answer nobody knows. */
export type Drawn = { prize: BoxPrize } | 'nothing' | 'unknown'

const boxCount = 9
const suspense = 1000

/** The box that the page is about: the one that a link names, and after it the user's others. */
function useBox() {
  const { boxId = '', userBoxId = '' } = usePage().options
  const named: UserBlindBox[] = userBoxId ? [{ id: userBoxId, boxId }] : []
  const unopened = useLoaded((_, options) => $api.getUserBoxList({ pageNum: 1, pageSize: 100, status: 0 }, options))
  /** What was opened here, also while the list doesn't know of it yet. */
  const opened = ref<string[]>([])
  /** The platform has been asked to open the one that was named; from then on its list tells whether it is left. */
  const isTried = ref(false)
  const isLeft = ({ id }: UserBlindBox) => !opened.value.includes(String(id))
  const left = computed(() => rowsOf(unopened.answer.value).filter(isLeft))
  // The one that was named is opened before any other, and where the list lacks it the platform decides about it.
  const box = computed(
    () =>
      left.value.find(({ id }) => String(id) === userBoxId) ??
      named.find(one => !isTried.value && isLeft(one)) ??
      left.value[0],
  )

  return {
    unopened,
    opened,
    isTried,
    box,
    /** Its kind stays when it was the last one. */
    kind: computed<string>(before => String(box.value?.boxId ?? (before || boxId))),
  }
}

/** Opens a box, once: a light walks over nine of them while the user waits, and the platform says what was in it. */
export function useDraw(settled: () => unknown) {
  const { box, kind, unopened, opened, isTried } = useBox()
  const lit = ref<number>()
  const drawn = shallowRef<Drawn>()

  let isOpen = true
  let wake = () => {}
  onScopeDispose(() => {
    isOpen = false
    wake()
  })
  const wait = (milliseconds: number) =>
    new Promise<void>(resolve => {
      const timer = setTimeout(resolve, milliseconds)
      wake = () => (clearTimeout(timer), resolve())
    })

  async function walk(): Promise<void> {
    if (isCalm()) return
    for (const { box: next, pause } of planWalk(Math.floor(Math.random() * boxCount))) {
      if (!isOpen) return
      lit.value = next
      await wait(pause)
    }
    await wait(suspense)
  }

  const submit = useSubmit(async (id: string): Promise<Drawn | null> => {
    const options = { ...inTime(), isQuiet: true }
    const mine = await forThisLogin($api.drawBox({ userBoxId: id }, options).then(reply => ({ reply })))
    isTried.value = true
    void unopened.load()
    // Whoever has signed in meanwhile has nothing to do with it.
    if (!mine) return null
    const { reply } = mine
    if (reply && reply.code !== 200) {
      showRefusal(reply)
      return null
    }
    if (!reply?.result) return 'unknown'
    opened.value = [...opened.value, id]
    return reply.result.isEmptyPrize ? 'nothing' : { prize: reply.result }
  })

  const busy = computed(() => lit.value !== undefined || submit.busy.value)
  async function draw(): Promise<void> {
    if (!box.value || busy.value) return
    const { id } = box.value
    await walk()
    // Who has left the page keeps the box.
    if (!isOpen) return
    const outcome = await submit.run(String(id))
    lit.value = undefined
    if (!outcome) return
    drawn.value = outcome
    void settled()
  }

  return { box, kind, unopened, lit, drawn, draw, busy }
}
