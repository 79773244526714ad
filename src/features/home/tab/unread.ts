import { $api, rowsOf } from '@/api'
import { serverLanguage } from '@/host/language'
import { forThisLogin, useSession } from '@/store/session'

/** The live feed tells of new messages alone; those from before it opened are still unread. */
export async function loadUnread(): Promise<void> {
  const query = { pageNum: 1, pageSize: 10, lg: serverLanguage() }
  const reply = await forThisLogin($api.innerMsg(query, { isQuiet: true }))
  if (reply?.code === 200) useSession().changeMsgBoolean(rowsOf(reply.result).some(({ read }) => !read))
}
