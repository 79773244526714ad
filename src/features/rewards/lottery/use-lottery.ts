import { computed, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { forThisLogin, useSession } from '@/store/session'
import type { LotteryDrawResult, LotteryEvent } from './records'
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
  const event = useLoaded((_, options) => $api.getLotteryDetail({ eventId }, options), { visitors: true })
  const winners = useLoaded((_, options) => $api.getWinnerList({ eventId }, options), { visitors: true })
  const draws = useLoaded((_, options) => $api.getLotteryTimes({ eventId }, options))
  /** Unknown until the platform has told. */
  const left = computed(() => (draws.answer.value === undefined ? undefined : Number(draws.answer.value)))
  const outcome = shallowRef<Outcome>()
  const prizes = computed(() => rowsOf(event.answer.value?.prizes))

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
    const mine = await forThisLogin(
      $api.doLottery({ eventId: id }, { ...inTime(), isQuiet: true }).then(reply => ({ reply })),
    )
    // Whether a draw was spent is for the platform to say.
    void draws.load()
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
    const id = event.answer.value?.id
    if (!canDraw.value || id === undefined) return
    outcome.value = (await submit.run(id)) ?? undefined
  }

  const canDraw = computed(
    () => session.isLogin && Boolean(event.answer.value?.canDraw) && (left.value ?? 0) > 0 && prizes.value.length > 0,
  )

  return { event, prizes, winners, left, wheel, outcome, draw, canDraw, busy: submit.busy }
}
