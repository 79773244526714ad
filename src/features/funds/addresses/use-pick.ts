import { usePage } from '@/host/page'
import { type HandedRecords, handOver } from '@/kit/hand-over'
import { goBackByName } from '@/router/router'

/** Pages that ask for an entry of the book. */
const askers = ['withdraw', 'withdrawQx', 'withdrawBankQx']

/** For a book that was opened to choose from. The choice goes back to the page that asked, with all that stands there. */
export function usePick() {
  const { options } = usePage()
  const { check, targetPage = '' } = options

  return {
    isPicking: Boolean(check) && askers.includes(targetPage),
    pick<Name extends 'pickedAddress' | 'pickedPayee'>(name: Name, record: HandedRecords[Name]): void {
      handOver.put(name, record)
      goBackByName(targetPage, options)
    },
  }
}
