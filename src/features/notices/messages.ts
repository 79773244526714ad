/*
 * Pages through the user's messages, ten at a time, and marks single ones as read. markRead
 * changes the row in the same list that the loader fills, so nothing has to be loaded again.
 */
import { $api } from '@/api'
import { currentLocale } from '@/i18n'
import { readPage, usePagedList } from '@/kit/paged-list'
import type { InnerMessage } from './records'

const languages = { en: 'en-US', zh: 'zh-CN', zhhant: 'zh-HK' } as const

/** The user's messages. They are read where they stand; a tap marks one as read. */
export function useMessages() {
  const list = usePagedList<InnerMessage>(
    async (pageNum, isQuiet) => {
      const query = { pageNum, pageSize: 10, lg: languages[currentLocale()] }
      return readPage(await $api.innerMsg(query, { isQuiet }), isQuiet)
    },
    message => message.id,
  )

  async function markRead(message: InnerMessage): Promise<void> {
    if (message.read) return
    const reply = await $api.innerMsgread({ msgId: message.id }, { isQuiet: true })
    if (reply?.code !== 200) return
    // Goes over the rows as they are after the reply, so pages that arrived meanwhile are kept.
    list.rows.value = list.rows.value.map(row => (row.id === message.id ? { ...row, read: true } : row))
  }

  return { list, markRead }
}

export type Messages = ReturnType<typeof useMessages>
