import { computed, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { onPageShow } from '@/host/page'
import { t } from '@/i18n'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { forThisLogin, useSession } from '@/store/session'
import type { LotteryDrawResult, LotteryEvent, LotteryWinner } from './records'
import { useWheel } from './use-wheel'

/** The event that the page is about. */
const eventId = 1001
const noPrize = 5

/** What a draw brought. `elsewhere` is a prize that the wheel doesn't show; without an answer nobody knows. */
export type Outcome = { kind: 'won'; prize: string } | { kind: 'missed' | 'unknown' | 'elsewhere' }

/** An event with a wheel: its prizes, the user's draws, and the draw itself. */
export function useLottery() {
  const session = useSession()
  const wheel = useWheel()
  const event = shallowRef<LotteryEvent>()
  const isFailed = ref(false)
  const winners = shallowRef<LotteryWinner[]>([])
  /** Unknown until the platform has told. */
  const left = ref<number>()
  const outcome = shallowRef<Outcome>()
  const [latestEvent, latestLeft] = [useLatest(), useLatest()]
  const quietly = { isQuiet: true }

  async function loadEvent(): Promise<void> {
    isFailed.value = false
    const reply = (await latestEvent($api.getLotteryDetail({ eventId }, quietly)))?.answer
    if (reply?.code === 200 && reply.result) event.value = reply.result
    else isFailed.value = true
  }

  async function loadWinners(): Promise<void> {
    const reply = await $api.getWinnerList({ eventId }, quietly)
    if (reply?.code === 200) winners.value = rowsOf(reply.result)
  }

  async function loadLeft(): Promise<void> {
    if (!session.isLogin) return void (left.value = undefined)
    const reply = (await latestLeft(forThisLogin($api.getLotteryTimes({ eventId }, quietly))))?.answer
    if (reply?.code === 200) left.value = Number(reply.result)
  }

  void loadEvent()
  void loadWinners()
  onPageShow(loadLeft)

  const prizes = computed(() => rowsOf(event.value?.prizes))

  async function show({ prizeId, prizeType }: LotteryDrawResult): Promise<Outcome> {
    const slice = prizes.value.findIndex(({ id }) => String(id) === String(prizeId))
    const prize = prizes.value[slice]
    if (!prize) {
      wheel.cancel()
      return { kind: Number(prizeType) === noPrize ? 'missed' : 'elsewhere' }
    }
    await wheel.stopAt(slice, prizes.value.length)
    return Number(prizeType) === noPrize ? { kind: 'missed' } : { kind: 'won', prize: prize.prizeName }
  }

  const submit = useSubmit(async (id: LotteryEvent['id']): Promise<Outcome | null> => {
    wheel.start()
    const mine = await forThisLogin($api.doLottery({ eventId: id }, quietly).then(reply => ({ reply })))
    // Whether a draw was spent is for the platform to say.
    void loadLeft()
    const reply = mine?.reply
    if (reply?.code === 200 && reply.result) {
      const [drawn] = await Promise.all([show(reply.result), session.getUserAuthInfo()])
      return drawn
    }
    wheel.cancel()
    // Whoever has signed in meanwhile has nothing to do with it.
    if (!mine) return null
    if (!reply) return { kind: 'unknown' }
    showRefusal(reply, t('lottery.error'))
    return null
  })

  async function draw(): Promise<void> {
    if (!canDraw.value || !event.value) return
    outcome.value = (await submit.run(event.value.id)) ?? undefined
  }

  const canDraw = computed(
    () => session.isLogin && Boolean(event.value?.canDraw) && (left.value ?? 0) > 0 && prizes.value.length > 0,
  )

  return { event, isFailed, loadEvent, prizes, winners, left, wheel, outcome, draw, canDraw, busy: submit.busy }
}
