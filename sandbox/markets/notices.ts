import type { Language, World } from '../frame/index.ts'

/** A card that the app shows wherever the user is. */
export interface Notice {
  type: string | number
  title: string
  subTitle: string
  link?: string
  linkType?: string | number
  /** For a countdown, in seconds since 1970. */
  endTime?: number
}

const channels = { en: 'en-US', zh: 'zh-CN', zhhant: 'zh-HK' } satisfies Record<Language, string>

/** Shows a notice to a user at once, in the language of whatever device is connected. */
export function pushNotice(world: World, uid: string, write: (lang: Language) => Notice): void {
  for (const lang of Object.keys(channels) as Language[]) {
    // Written only when somebody listens.
    const frame = {
      isUnRead: 1,
      get list() {
        return [write(lang)]
      },
    }
    world.publish(`user_notice_${uid}_${channels[lang]}`, frame)
  }
}

export interface TrialReminder {
  /** When the position that was opened with trial funds closes by itself, in seconds since 1970. */
  autoCloseTime: number
  remainingMinutes: number
  /** 1 for a contract, 2 for a stock. */
  marketType: 1 | 2
}

/** How long before its end the user is told of it. */
const notice = 5 * 60_000

/** Tells the user once that what was opened with trial funds ends soon. */
export function announceEnd(
  world: World,
  uid: string,
  trial: { closesAt?: number; isAnnounced?: boolean },
  marketType: TrialReminder['marketType'],
): void {
  const { closesAt = Infinity, isAnnounced } = trial
  const left = closesAt - world.clock.now()
  if (isAnnounced || left <= 0 || left > notice) return
  trial.isAnnounced = true
  const remainingMinutes = Math.ceil(left / 60_000)
  remindOfTrial(world, uid, { autoCloseTime: Math.floor(closesAt / 1000), remainingMinutes, marketType })
}

export function remindOfTrial(world: World, uid: string, data: TrialReminder): void {
  const type = 'contract-experience-gold-reminder'
  world.publish(`${type}-${uid}`, { type, data })
}
