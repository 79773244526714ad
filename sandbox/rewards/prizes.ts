import { perUser, textOf, type User, type World } from '../frame/index.ts'

/** One of the things that a box or a wheel may bring. */
export interface Chance {
  name: [english: string, chinese: string]
  /** In percent; all together make 100. */
  share: number
}

/** What tests have set: the English name of the next prize. */
const wanted = perUser((): { next?: string } => ({}))

/** Draws by the chances, unless a test has said what comes. */
export function drawPrize<Prize extends Chance>(user: User, prizes: Prize[]): Prize {
  const { next } = wanted(user)
  wanted(user).next = undefined
  const told = prizes.find(({ name }) => name[0] === next)
  if (told) return told
  let left = Math.random() * 100
  const drawn = prizes.find(({ share }) => (left -= share) < 0)
  return drawn ?? (prizes.at(-1) as Prize)
}

export function operations(world: World): void {
  world.control('next-prize', ({ user: named, prize }) => {
    const user = world.people.find(textOf(named))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    wanted(user).next = textOf(prize)
  })
}
