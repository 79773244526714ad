/*
 * Answers the app's version checks and serves the packages they point to. Both read one map of
 * releases per world, keyed by the id that a phone asks for, so a change made through the
 * "release" control shows in the next check and the next download. Package content is made from
 * the name alone, which lets the check compute a digest without storing a file.
 */
import { createHash } from 'node:crypto'
import { ok, perWorld, refuse, textOf, type World } from '../frame/index.ts'

interface Release {
  maxVersion: string
  /** Name of the served package, or a whole address such as a store page. */
  package: string
  forceUpdate: boolean
  /** Puts a digest on the record that the package does not have. */
  isForged: boolean
  isMissing: boolean
  /** Milliseconds before the package is sent. */
  delay: number
}

const line = (name: string): Release => ({
  maxVersion: '1.0.0',
  package: name,
  forceUpdate: false,
  isForged: false,
  isMissing: false,
  delay: 0,
})

/** iPhones ask for 4 or 16, and for 2; Android phones for 17 and 1. */
const releasesOf = perWorld(
  () =>
    new Map<string, Release>([
      ['1', line('zelvora-1.wgt')],
      ['2', line('zelvora-2.wgt')],
      ['4', line('https://apps.apple.com/app/zelvora')],
      ['16', line('https://apps.apple.com/app/zelvora')],
      ['17', line('zelvora-17.apk')],
    ]),
)

const contentOf = (name: string) => `Zelvora package ${name}`

export function operations(world: World): void {
  world.file('releases', name => {
    // Looks by package name, not by id. The version check doesn't look at isMissing, so it still
    // gives the address and digest of a package that can't be fetched here.
    const release = [...releasesOf(world).values()].find(one => one.package === name && !one.isMissing)
    return release ? { type: 'application/octet-stream', content: contentOf(name), delay: release.delay } : null
  })

  for (const name of ['getAppReleaseInfo', 'getForceAppReleaseInfo'] as const) {
    world.operation(
      name,
      ({ body, origin, say }) => {
        const release = releasesOf(world).get(textOf(body.id))
        if (!release) return refuse(404, say('There is no such release', '版本不存在'))
        const { maxVersion, forceUpdate, isForged, package: name } = release
        const isStore = name.startsWith('https:')
        // Hashes the same text that the download sends, so the two agree unless isForged is set.
        // Id 4 is a store address: it is passed on as it stands, with an empty sha256.
        const digest = createHash('sha256').update(isForged ? 'something else' : contentOf(name))
        return ok({
          maxVersion,
          forceUpdate,
          downloadUrl: isStore ? name : `${origin}/files/releases/${name}`,
          sha256: isStore ? '' : digest.digest('hex'),
        })
      },
      { open: true },
    )
  }

  // Changes the kept record in place, and fields that aren't named keep their values. The id is
  // taken out first so that it isn't written onto the release.
  world.control('release', ({ id, ...change }) => {
    const release = releasesOf(world).get(textOf(id))
    if (!release) throw new Error('name a release line in "id": 1, 2, 4, 16 or 17')
    return Object.assign(release, change)
  })
}
