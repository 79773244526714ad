/*
 * Sends notices to users, keeps them as messages, and answers the app's questions about messages
 * and announcements. notify is the one way in for a message: it stores the text in both languages
 * and pushes a card to the phone. The operations later read the same list, choose a language and
 * mark messages as read. Announcements are a fixed list, the same for all, and have no read mark.
 */
import type { DemoPeople } from '../demo.ts'
import { ok, pageOf, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { pushNotice } from '../markets/notices.ts'
import { languageOf, say } from '../frame/texts.ts'

/** English and Chinese. */
type Words = [english: string, chinese: string]

export interface Notice {
  /** 1 plain, 2 payment due, 3 waiting, 5 confirm receipt, 6 withdrawal. */
  type: number | string
  title: Words
  /**
   * Becomes the content of the stored message as well.
   */
  subTitle: Words
  /** 20 a web address, 30 a page of the app, 40 an announcement. */
  linkType?: 20 | 30 | 40
  /**
   * For an announcement this is its noticeNo, with which noticeDetail finds the text.
   */
  link?: string
  /** Until when a countdown runs, in seconds since 1970. */
  endTime?: number
  /** What the card reads in place of the title, such as the way of payment by its number. */
  cardTitle?: string
}

/**
 * Keeps both languages, so the choice is made at each reading and not when the message is sent.
 */
interface Message {
  id: string
  title: Words
  content: Words
  time: number
  read: boolean
}

const messagesOf = perUser((): Message[] => [])

/** Shows a notice on the user's phone and keeps it among the messages. */
export function notify(world: World, user: User, notice: Notice): void {
  // cardTitle is taken out here so that it is not sent as a field of its own. The stored message
  // keeps the real title.
  const { cardTitle, ...card } = notice
  const { title, subTitle } = card
  messagesOf(user).unshift({ id: world.newId(), title, content: subTitle, time: world.clock.now(), read: false })
  // The words are chosen for the language handed in. The card is spread first because its title
  // and subTitle are still pairs, which the chosen texts must replace.
  pushNotice(world, user.uid, lang => ({
    ...card,
    title: cardTitle ?? say(lang, ...title),
    subTitle: say(lang, ...subTitle),
  }))
}

/** The same, and an e-mail about it, for what users were told to look out for. */
export function notifyByMail(world: World, user: User, notice: Notice): void {
  notify(world, user, notice)
  // The mail carries both languages: the subject has them side by side, the text on two lines.
  world.inbox.deliver({ to: user.email, subject: notice.title.join(' · '), text: notice.subTitle.join('\n') })
}

const day = 24 * 60 * 60_000

interface Announcement {
  noticeNo: string
  title: Words
  summary: Words
  content: Words
  /**
   * Counted back from the world's clock at each request, so an announcement keeps its age however
   * far the clock moves.
   */
  daysAgo: number
}

/**
 * Must be written newest first, since noticeList sends them in this order without sorting.
 */
const announcements: Announcement[] = [
  {
    noticeNo: '1003',
    title: ['Recurring buys are here', '定期买入上线'],
    summary: ['Set an amount and a day, and the app buys for you.', '设定金额和日期，自动为您买入。'],
    content: [
      '<p>Choose how much and how often. You can pause or stop at any time, and every purchase appears in your records.</p>',
      '<p>选择金额和频率，随时可以暂停或停止，每笔买入都会出现在您的记录中。</p>',
    ],
    daysAgo: 2,
  },
  {
    noticeNo: '1002',
    title: ['Maintenance on Sunday', '周日系统维护'],
    summary: ['Withdrawals pause from 02:00 to 03:00 UTC.', 'UTC 时间 02:00 至 03:00 暂停提现。'],
    content: [
      '<p>Trading stays open. Withdrawals requested during the hour are sent right after it.</p>',
      '<p>交易不受影响。维护期间提交的提现将在结束后立即处理。</p>',
    ],
    daysAgo: 9,
  },
  {
    noticeNo: '1001',
    title: ['Keep your account safe', '保护您的账户'],
    summary: ['Three settings that take a minute.', '一分钟完成三项设置。'],
    content: [
      '<p>Set a payment PIN, bind an authenticator, and check your signed-in devices. We never ask for a code by phone or chat.</p>',
      '<p>设置支付密码、绑定身份验证器，并检查已登录设备。我们不会通过电话或聊天索取验证码。</p>',
    ],
    daysAgo: 30,
  },
]

export function operations(world: World): void {
  world.operation('innerMsg', ({ user, body }) => {
    // The language comes from the request's lg field, whereas the announcements below use the say
    // of the call.
    const lang = languageOf(textOf(body.lg))
    // Messages are already newest first. Their time is in milliseconds and ct in whole seconds, so
    // 1500 becomes 1.
    const rows = messagesOf(user).map(({ id, title, content, time, read }) => ({
      id,
      read,
      msgInnerInfo: { title: say(lang, ...title), content: say(lang, ...content) },
      ct: Math.floor(time / 1000),
    }))
    return ok(pageOf(rows, body))
  })

  world.operation('innerMsgread', ({ user, body, say }) => {
    const message = messagesOf(user).find(({ id }) => id === textOf(body.msgId))
    if (!message) return refuse(404, say('There is no such message', '消息不存在'))
    // Changes the stored message itself, so the next innerMsg shows it as read; marking it again
    // does no harm.
    message.read = true
    return ok()
  })

  world.operation('innerMsgreadAll', ({ user }) => {
    for (const message of messagesOf(user)) message.read = true
    return ok()
  })

  world.operation(
    'noticeList',
    ({ body, say }) => {
      const rows = announcements.map(({ noticeNo, title, summary, daysAgo }) => ({
        noticeNo,
        name: say(...title),
        subName: say(...summary),
        image: '',
        sendTime: Math.floor((world.clock.now() - daysAgo * day) / 1000),
        linkType: 40,
        link: noticeNo,
      }))
      return ok(pageOf(rows, body))
    },
    { open: true },
  )

  world.operation(
    'noticeDetail',
    ({ body, say }) => {
      const found = announcements.find(({ noticeNo }) => noticeNo === textOf(body.noticeNo))
      if (!found) return refuse(404, say('There is no such announcement', '公告不存在'))
      return ok({ name: say(...found.title), content: say(...found.content) })
    },
    { open: true },
  )
}

/**
 * Leaves one message for the demo user. It only tells of the deposit; no balance is changed here.
 */
export function history(world: World, { lin }: DemoPeople): void {
  notify(world, lin, {
    type: 1,
    title: ['Deposit received', '充值到账'],
    subTitle: ['850 USDT are in your account', '850 USDT 已存入您的账户'],
  })
}
