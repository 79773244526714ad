import { type HandedRecords, handOver } from '@/kit/hand-over'
import { useOptions } from '@/router/options'
import { goBackByName } from '@/router/router'

/** For a book that was opened to choose from. The choice goes back to the page that asked, with all that stands there. */
export function usePick() {
  const options = useOptions<'address' | 'addressQx'>()
  const asker = options.check && options.targetPage

  return {
    isPicking: Boolean(asker),
    pick<Name extends 'pickedAddress' | 'pickedPayee'>(name: Name, record: HandedRecords[Name]): void {
      handOver.put(name, record)
      if (asker) goBackByName(asker, options)
    },
  }
}
