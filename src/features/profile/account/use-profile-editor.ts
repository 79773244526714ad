import { computed, ref } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSubmit } from '@/kit/submit'
import { useSession } from '@/store/session'
import { findChangeLimit } from './change-limit'

/** The user's name and picture, each to be changed once in 30 days. `tell` shows a notice. */
export function useProfileEditor(tell: (notice: string) => void) {
  const session = useSession()
  const userName = ref(session.userInfo.userName ?? '')
  /** The address of an uploaded picture that is not saved yet. */
  const newAvatar = ref('')
  const changedAt = ref({ avatar: 0, name: 0 })

  const isNameNew = computed(() => userName.value !== (session.userInfo.userName ?? ''))
  const canSave = computed(() => userName.value !== '' && (isNameNew.value || newAvatar.value !== ''))

  async function loadRecord(): Promise<void> {
    session.forgetFetchedUser()
    await session.getUserInfo()
    userName.value = session.userInfo.userName || userName.value
    newAvatar.value = ''
  }

  async function loadTimes(): Promise<void> {
    const [avatar, name] = await Promise.all(
      ['AVATAR', 'USERNAME'].map(timeType => $api.userMfaGetTimeInfo<number | string | null>({ timeType })),
    )
    if (avatar?.code !== 200 || name?.code !== 200) return
    changedAt.value = { avatar: Number(avatar.result) || 0, name: Number(name.result) || 0 }
  }

  void loadRecord()
  onPageShow(loadTimes)

  /** Tells the user when a change has to wait. */
  function mustWait(what: 'avatar' | 'name'): boolean {
    const limit = findChangeLimit(changedAt.value[what])
    const text = { avatar: 'ct.profileAvatarLimitPart', name: 'ct.profileNameLimitPart' }[what]
    if (limit) tell(t(text, { ...limit }))
    return limit !== undefined
  }

  const mustSaveWait = () => (newAvatar.value !== '' && mustWait('avatar')) || (isNameNew.value && mustWait('name'))

  const save = useSubmit(async () => {
    const requests: Promise<ApiResponse | undefined>[] = []
    if (newAvatar.value) requests.push($api.setUserPicture({ avatar: newAvatar.value }))
    if (isNameNew.value) requests.push($api.setUserName({ userName: userName.value }))
    const replies = await Promise.all(requests)
    await Promise.all([loadRecord(), loadTimes()])
    const refusal = replies.find(reply => reply && reply.code !== 200)
    if (refusal) tell(refusal.msg)
    else if (replies.every(Boolean)) showToast(t('nc.editSuccessTitle'), { icon: 'success' })
  })

  return { userName, newAvatar, canSave, mustWait, mustSaveWait, save }
}
