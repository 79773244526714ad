import { type AsyncComponentLoader, type Component, defineAsyncComponent } from 'vue'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'

/**
 * A part of a page whose code comes when the user asks for it. When it can't be had, the user is told, and `withdraw`
 * takes the part away again, so that the next tap is another try.
 */
export function loadOnDemand<Part extends Component>(load: AsyncComponentLoader<Part>, withdraw: () => void): Part {
  return defineAsyncComponent<Part>({
    loader: load,
    onError(_error, _retry, fail) {
      showToast(t('ct.networkPoor'))
      withdraw()
      fail()
    },
  })
}
