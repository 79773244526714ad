/*
 * Plays the bank's side of opening an account: it takes applications from persons and companies,
 * asks for documents, and decides after a while. The status in the user's bank application drives
 * everything. A person goes to 3 while documents are missing, or straight to 1; a company waits at
 * 6 until its people are named, then goes to 1 as well. From there the clock leads through 5 to 2,
 * where the accounts are opened; 4 is a refusal, which the bank-decision control brings about. An
 * application needs a paid fee and uses it up.
 */
import type { RequiredDocument } from '../../src/features/account-opening/records.ts'
import { bankApplication } from '../bank/bank.ts'
import { ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { hasPassed } from '../verification/verification.ts'
import { openAccounts, paidFee, payBack, readAssets } from './fees.ts'

/**
 * Each of the two stages takes this long, so an application left alone is open after 120 seconds.
 */
const reviewTakes = 60_000
/** Without these the bank goes on. */
const optional = new Set(['UTILITY_BILL', 'LEASE_AGREEMENT'])

interface Wanted extends RequiredDocument {
  files: string[]
}

/**
 * What the current application still lacks, replaced as a whole when the user applies again.
 */
const documentsOf = perUser((): { wanted: Wanted[] } => ({ wanted: [] }))
/** What the bank will ask for when this user applies. */
const demands = perUser((): { kinds: string[] } => ({ kinds: [] }))

/** Persons and companies apply; the bank looks at it for a while, then opens the accounts. */
export function operations(world: World): void {
  /** On to the next stage, unless the application has moved on otherwise. */
  function review(user: User): void {
    const application = bankApplication(user)
    application.status = 1
    const { applicationId } = application
    // Both the status and the id are compared when the time is up. If the bank-decision control
    // refuses after 30 seconds, the status is 4 when the timer expects 1, and nothing happens. The
    // id keeps a timer of an earlier application from moving a later one that has reached the same
    // status.
    const later = (from: number, act: () => void) =>
      world.clock.after(reviewTakes, () => {
        if (application.status === from && application.applicationId === applicationId) act()
      })
    later(1, () => {
      application.status = 5
      later(5, () => settle(user, 2))
    })
  }

  // The single place where an application ends, reached by the timer and by the bank-decision
  // control. The money follows the status: 2 opens the accounts, 4 returns the fee.
  function settle(user: User, status: 2 | 4): void {
    const application = bankApplication(user)
    application.status = status
    if (status === 2) openAccounts(world, user, application.asset)
    else payBack(world, user)
    notify(world, user, {
      type: 1,
      title:
        status === 2
          ? ['Your bank account is open', '您的银行账户已开通']
          : ['The bank has refused your application', '银行未通过您的开户申请'],
      subTitle:
        status === 2
          ? ['You can use it now', '现在即可使用']
          : ['Your fee has been paid back. See why in the app', '开户费已退回，请在应用内查看原因'],
      link: '/pages/project/fiatDAW/index',
      linkType: 30,
    })
  }

  /** An application uses the fee that was paid for exactly its accounts. */
  function begin(user: User, asset: string, isCompany: boolean): boolean {
    const { fee } = paidFee(user)
    // The lists can be compared as text because readAssets puts both in the bank's order. An
    // unreadable list arrives here as an empty text, which no paid fee has.
    if (!fee || fee.isUsed || fee.asset !== asset || fee.isCompany !== isCompany) return false
    // Marked at once, so that one payment can't carry two applications.
    fee.isUsed = true
    // The new id is what tells timers and later requests of this application from those of an
    // earlier one.
    Object.assign(bankApplication(user), {
      asset,
      type: isCompany ? 1 : 0,
      applicationId: world.newId(),
      manualStatus: 0,
    })
    return true
  }

  /** Who has chosen other accounts than they have paid for reads which those are. */
  function unpaid(user: User): [string, string] {
    const { fee } = paidFee(user)
    if (!fee || fee.isUsed) return ['The fee for these accounts is not paid', '尚未支付所选账户的开户费']
    const paidFor = fee.asset.replaceAll(',', ', ')
    return [
      `Your fee is paid for ${paidFor}. Apply for that first; others can be added later`,
      `您已支付 ${paidFor} 账户的开户费，请先申请该账户，其他账户可稍后添加`,
    ]
  }

  world.operation('applyOpenApplication', ({ user, body, say }) => {
    if (!hasPassed(user, 'kyc')) return refuse(7988, say('Verify your identity first', '请先完成身份认证'))
    const fields = body as Record<string, unknown>
    if (!fields.extraInfo) return refuse(400, say('Fill in the form first', '请先填写资料'))
    if (!begin(user, readAssets(textOf(fields.assetTypeId)) ?? '', false)) return refuse(400, say(...unpaid(user)))
    // The demands are copied now, so changing them afterwards affects the next application and not
    // this one.
    documentsOf(user).wanted = demands(user).kinds.map(document => ({ documentId: world.newId(), document, files: [] }))
    if (!documentsOf(user).wanted.length) {
      // With nothing to ask for, the review starts right away, and the empty list tells the app
      // that no documents are needed.
      review(user)
      return ok([])
    }
    bankApplication(user).status = 3
    return ok(listOf(user))
  })

  // Of several files for a document the first is handed back.
  const listOf = (user: User): RequiredDocument[] =>
    documentsOf(user).wanted.map(({ documentId, document, files }) => ({
      documentId,
      document,
      documentFile: files[0],
    }))

  // Outside status 3 nothing is being asked for, so the list is empty even if old documents are
  // still kept.
  world.operation('getOpenApplicationInfo', ({ user }) => ok(bankApplication(user).status === 3 ? listOf(user) : []))

  world.operation('applyOpenApplicationFile', ({ user, body, say }) => {
    const { wanted } = documentsOf(user)
    if (bankApplication(user).status !== 3) return refuse(400, say('Nothing is missing', '没有待补充的资料'))
    const sent = (Array.isArray(body.documents) ? body.documents : []) as Record<string, unknown>[]
    for (const { documentId, documentFiles } of sent) {
      const document = wanted.find(one => one.documentId === documentId)
      // Unknown document ids are passed over. New files replace those sent before, and entries
      // without text are dropped.
      if (document && Array.isArray(documentFiles)) document.files = documentFiles.map(textOf).filter(Boolean)
    }
    // Documents may come in several requests; the review starts with the one that completes them.
    // If a bank statement and a utility bill are wanted, the statement alone is enough. After that
    // the status is no longer 3, so further files are refused.
    if (wanted.every(({ document, files }) => files.length || optional.has(document))) review(user)
    return ok()
  })

  world.operation('applyOpenApplicationCompany', ({ user, body, say }) => {
    const fields = body as { assetTypeId?: unknown; companyInfo?: Record<string, unknown> }
    // Checked before begin, so an incomplete form doesn't use up the fee.
    if (!textOf(fields.companyInfo?.companyName) || !textOf(fields.companyInfo?.signature)) {
      return refuse(400, say('The company’s data or the signature is missing', '缺少公司资料或签名'))
    }
    if (!begin(user, readAssets(textOf(fields.assetTypeId)) ?? '', true)) return refuse(400, say(...unpaid(user)))
    // No review yet: it starts when applyOpenApplicationPersonal names the people, for which the
    // app needs the id returned here.
    bankApplication(user).status = 6
    return ok({ applicationId: bankApplication(user).applicationId })
  })

  world.operation('applyOpenApplicationPersonal', ({ user, body, say }) => {
    const { status, applicationId } = bankApplication(user)
    // Both must fit, so the people can't be added twice or to an application that has been
    // replaced.
    if (status !== 6 || applicationId !== textOf(body.applicationId)) {
      return refuse(404, say('There is no such application', '申请不存在'))
    }
    const people = readList(textOf(body.personList))
    if (!people.length) return refuse(400, say('Name the people behind the company', '请填写关联人员'))
    review(user)
    return ok()
  })

  world.operation('clearOpenCustomerInfo', ({ user, say }) => {
    // Only a refused application can be cleared. Status 0 lets the user pay and apply again, the
    // old fee having been dropped with the refusal.
    if (bankApplication(user).status !== 4) return refuse(400, say('This application is still open', '申请仍在处理中'))
    Object.assign(bankApplication(user), { status: 0, manualStatus: 0, asset: '', type: 0, applicationId: '' })
    return ok()
  })

  world.operation('openApplicationSource', () => ok())

  /** {user, documents: ["BANK_STATEMENT"]}: what the bank asks for at the next application. */
  world.control('bank-documents', ({ user: wanted, documents }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    // Anything but a list takes back all demands, so the next application goes straight to review.
    demands(user).kinds = Array.isArray(documents) ? documents.map(textOf) : []
  })

  /** {user, passes}: the bank's decision. */
  world.control('bank-decision', ({ user: wanted, passes }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    // Only an explicit false refuses; leaving "passes" out lets the application through.
    settle(user, passes === false ? 4 : 2)
  })
}

/**
 * The list arrives as JSON text. Broken text and JSON that isn't a list both become an empty list,
 * which the caller refuses like a missing one.
 */
function readList(text: string): unknown[] {
  try {
    const list: unknown = JSON.parse(text)
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}
