import { computed, ref } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { refusalText } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import type { UserInfo } from '@/store/records'
import { forThisLogin, useSession } from '@/store/session'
import { findChangeLimit } from './change-limit'

const limitTexts = { avatar: 'ct.profileAvatarLimitPart', name: 'ct.profileNameLimitPart' } as const

/** The user's name and picture, each to be changed once in 30 days. `tell` shows a notice. */
export function useProfileEditor(tell: (notice: string) => void) {
  const session = useSession()
  const savedName = computed(() => session.userInfo.userName ?? '')
  /** Until something is typed, the field shows the saved name. */
  const typedName = ref<string>()
  const userName = computed({ get: () => typedName.value ?? savedName.value, set: name => (typedName.value = name) })
  /** The address of an uploaded picture that is not saved yet. */
  const newAvatar = ref('')
  const changedAt = ref({ avatar: 0, name: 0 })

  const isNameNew = computed(() => userName.value !== savedName.value)
  const canSave = computed(() => userName.value !== '' && (isNameNew.value || newAvatar.value !== ''))

  async function loadRecord(): Promise<void> {
    session.forgetFetchedUser()
    await session.getUserInfo()
  }

  async function loadTimes(): Promise<void> {
    const [avatar, name] = await Promise.all(
      (['AVATAR', 'USERNAME'] as const).map(timeType => $api.userMfaGetTimeInfo({ timeType })),
    )
    if (avatar?.code !== 200 || name?.code !== 200) return
    changedAt.value = { avatar: Number(avatar.result) || 0, name: Number(name.result) || 0 }
  }

  void loadRecord()
  onPageShow(loadTimes)

  /** Tells the user when a change has to wait. */
  function mustWait(what: 'avatar' | 'name'): boolean {
    const limit = findChangeLimit(changedAt.value[what])
    if (limit) tell(t(limitTexts[what], { ...limit }))
    return limit !== undefined
  }

  const mustSaveWait = () => (newAvatar.value !== '' && mustWait('avatar')) || (isNameNew.value && mustWait('name'))

  /** What the platform takes is the user's from now on; the rest stays as it was entered. */
  async function carryOut(change: UserInfo, sent: ReturnType<typeof $api.setUserName>, forget: () => void) {
    const reply = await forThisLogin(sent)
    if (reply?.code !== 200) return reply
    session.setUserInfo(change)
    forget()
    return reply
  }

  const save = useSubmit(async () => {
    const requests: ReturnType<typeof carryOut>[] = []
    const [avatar, name] = [newAvatar.value, userName.value]
    if (avatar) requests.push(carryOut({ avatar }, $api.setUserPicture({ avatar }), () => (newAvatar.value = '')))
    if (isNameNew.value) {
      const sent = $api.setUserName({ userName: name })
      requests.push(carryOut({ userName: name }, sent, () => (typedName.value = undefined)))
    }
    const replies = await Promise.all(requests)
    await Promise.all([loadRecord(), loadTimes()])
    const refusal = replies.find(reply => reply && reply.code !== 200)
    if (refusal) tell(refusalText(refusal))
    else if (replies.every(Boolean)) showToast(t('nc.editSuccessTitle'), { icon: 'success' })
  })

  return { userName, newAvatar, canSave, mustWait, mustSaveWait, save }
}
