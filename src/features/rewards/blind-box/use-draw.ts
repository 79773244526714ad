import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { useLatest } from '@/kit/latest'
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

/** The box that the page is about: the one that a link names, else the user's next. */
function useBox() {
  const { boxId = '', userBoxId = '' } = usePage().options
  const named: UserBlindBox | undefined = userBoxId ? { id: userBoxId, boxId } : undefined
  const kind = ref(boxId)
  /** The user's unopened boxes; nothing until they have come. */
  const unopened = shallowRef<UserBlindBox[]>()
  const latest = useLatest()

  async function load(): Promise<void> {
    const ask = $api.getUserBoxList({ pageNum: 1, pageSize: 100, status: 0 }, { isQuiet: true })
    const reply = (await latest(forThisLogin(ask)))?.answer
    if (reply?.code !== 200) return
    unopened.value = rowsOf(reply.result)
    kind.value ||= String(unopened.value[0]?.boxId ?? '')
  }
  onPageShow(load)

  const opened = ref<string>()
  const found = computed(() =>
    unopened.value ? unopened.value.find(({ id }) => !named || String(id) === named.id) : named,
  )

  return {
    load,
    opened,
    kind,
    isKnown: computed(() => unopened.value !== undefined),
    /** Nothing once it is opened. Before the boxes have come, the platform decides about the one that was named. */
    box: computed(() => (found.value && String(found.value.id) === opened.value ? undefined : found.value)),
  }
}

/** Opens a box, once: a light walks over nine of them while the user waits, and the platform says what was in it. */
export function useDraw(settled: () => unknown) {
  const { box, kind, isKnown, load, opened } = useBox()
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
    await walk()
    // Who has left the page keeps the box.
    if (!isOpen) return null
    const mine = await forThisLogin($api.drawBox({ userBoxId: id }, { isQuiet: true }).then(reply => ({ reply })))
    void load()
    // Whoever has signed in meanwhile has nothing to do with it.
    if (!mine) return null
    const { reply } = mine
    if (reply && reply.code !== 200) {
      showRefusal(reply)
      return null
    }
    if (!reply?.result) return 'unknown'
    opened.value = id
    return reply.result.isEmptyPrize ? 'nothing' : { prize: reply.result }
  })

  async function draw(): Promise<void> {
    if (!box.value) return
    const outcome = await submit.run(String(box.value.id))
    lit.value = undefined
    if (!outcome) return
    drawn.value = outcome
    void settled()
  }

  return { box, kind, isKnown, lit, drawn, draw, busy: submit.busy }
}
