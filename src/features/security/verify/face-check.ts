import { $api } from '@/api'
import { faceBinding } from '@/host/face-binding'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'

/** The phone looks at its owner, then the platform compares what this phone holds as proof. */
export function useFaceCheck(passed: () => Promise<void>) {
  return useSubmit(async () => {
    const token = await faceBinding.token(t('nc.faceIdVerification'))
    if (token === undefined) return
    const reply = await $api.compareFace({ token })
    if (reply?.code === 200) await passed()
    else if (reply) showRefusal(reply)
  })
}
