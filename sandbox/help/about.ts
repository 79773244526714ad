/*
 * Takes a score from each signed-in user once, and feedback from anyone. Scores are kept per user
 * in memory, while feedback becomes a letter in the world's inbox.
 */
import { isEmail } from '../frame/codes.ts'
import { numberOf, ok, perUser, refuse, textOf, type World } from '../frame/index.ts'

/**
 * `given` stays undefined until the user rates. Valid scores start at 1, so a plain truth test is
 * enough to find an earlier rating.
 */
const score = perUser((): { given?: number } => ({}))

/** What users think of the app. Their letters lie in the inbox of `feedback@zelvora.example`. */
export function operations(world: World): void {
  world.operation('submitRating', ({ user, body, say }) => {
    const given = numberOf(body.score)
    // The integer test turns away NaN and fractions such as 7.5, which the range alone would not.
    if (!Number.isInteger(given) || given < 1 || given > 10)
      return refuse(400, say('Choose 1 to 10', '请选择 1 至 10 分'))
    if (score(user).given) return refuse(400, say('You have rated already', '您已评分'))
    score(user).given = given
    return ok()
  })

  // Visitors write too, such as those who can't sign in.
  world.operation(
    'submitFeedback',
    ({ user, body, say }) => {
      const [scene, category, description, email] = [body.scene, body.category, body.description, body.email].map(
        textOf,
      )
      if (!scene || !category || !description) return refuse(400, say('Something is missing', '请填写完整'))
      // The address is optional, so only one that was filled in is checked.
      if (email && !isEmail(email)) return refuse(11_000, say('This email address is not valid', '邮箱地址无效'))
      // Anything but a list counts as no pictures; each picture becomes a line of its own after
      // the description.
      const pictures = Array.isArray(body.images) ? body.images.map(textOf) : []
      world.inbox.deliver({
        to: 'feedback@zelvora.example',
        subject: `${scene} ${category}`,
        text: [`${user ? `${user.name} (${user.frontUid})` : 'A visitor'} ${email}`, description, ...pictures].join(
          '\n',
        ),
      })
      return ok()
    },
    { open: true },
  )
}
