import Big from 'big.js'
import { type FundFlowDetail, type FundFlowRecord, flowStatus } from '../../src/money/bank/flows/records.ts'
import type { OtherSide } from '../../src/money/records/records.ts'
import { conversionTitle, flowTitle, swapTitle } from '../../src/money/bank/flows/titles.ts'
import { type Call, numberOf, ok, pageOf, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { bankPlace, type OpenAccount } from './accounts.ts'
import { writePdf } from './voucher.ts'

/** Stands for a balance on the platform; the name of the user's own depends on the language. */
export const ownBalance = 'Swap.fundsAccount'

export interface BankFlow {
  id: string
  transactionId: string
  orderId: string
  account: OpenAccount
  /** 1 money in, 2 money out, 3 crypto bought, 4 crypto sold, 5 converted as it came in. */
  kind: 1 | 2 | 3 | 4 | 5
  /** 1 within the bank, 2 with another bank, 3 from a balance, 4 to a balance. */
  way?: 1 | 2 | 3 | 4
  /** 8 is a swap, 9 a movement in words of its own. */
  type: 1 | 8 | 9
  /** What it does to the account, fees included. */
  amount: Big
  fee: Big
  gasFee: Big
  status: (typeof flowStatus)[keyof typeof flowStatus]
  time: number
  /** Since when the balance holds it. */
  endedAt: number
  /** Who is at the other end: an account's number, a name, or `ownBalance`. */
  other: string
  /** The user there, if it is one. */
  person?: User
  /** By which way, or into which coin. */
  by: string
  otherSide?: OtherSide
  text?: [english: string, chinese: string]
}

export const bankFlows = perUser((): BankFlow[] => [])

type NewFlow = Pick<BankFlow, 'kind' | 'other'> &
  Partial<Omit<BankFlow, 'amount' | 'fee' | 'gasFee'>> & {
    amount: Big.BigSource
    fee?: Big.BigSource
    gasFee?: Big.BigSource
  }

/** Notes a movement of a bank account; the ledger is booked by whoever moves the money. */
export function addFlow(world: World, owner: User, account: OpenAccount, flow: NewFlow): BankFlow {
  const time = flow.time ?? world.clock.now()
  const full: BankFlow = {
    id: world.newId(),
    transactionId: world.newId(),
    orderId: world.newId(),
    account,
    type: 1,
    status: flowStatus.done,
    endedAt: time,
    by: '',
    ...flow,
    time,
    amount: new Big(flow.amount),
    fee: new Big(flow.fee ?? 0),
    gasFee: new Big(flow.gasFee ?? 0),
  }
  bankFlows(owner).push(full)
  return full
}

export function endFlow(world: World, flow: BankFlow, status: BankFlow['status']): void {
  Object.assign(flow, { status, endedAt: world.clock.now() })
}

/** Another user's balance goes by that user's name. */
const nameOf = ({ other, person }: BankFlow, { text, user }: Call) =>
  other !== ownBalance ? other : person && person !== user ? person.name : text(other)

function counterpartOf({ way, person }: BankFlow, owner: User): number | undefined {
  if (way === 3 || way === 4) return person && person !== owner ? 3 : 1
  return way === 1 ? 2 : undefined
}

export function operations(world: World): void {
  const flowsOf = (user: User) => bankFlows(user).toSorted((a, b) => b.time - a.time || Number(b.id) - Number(a.id))

  function rowOf(flow: BankFlow, owner: User, call: Call): FundFlowRecord {
    const { account, amount, by, kind, way, type, person, status } = flow
    const isConversion = kind === 5
    const info = [account.coin, by || (way === 1 ? flow.other : '')].filter(Boolean).join('-')
    const titles = { 1: flowTitle(kind, way), 8: swapTitle, 9: undefined }
    return {
      id: flow.id,
      type,
      flowType: kind,
      status,
      asset: isConversion ? info : account.coin,
      info,
      info2: flow.text && call.say(...flow.text),
      detailType: isConversion ? conversionTitle : titles[type],
      changeAmount: amount.toFixed(),
      receiveAmount: isConversion ? amount.abs().toFixed() : undefined,
      endAmount:
        status === flowStatus.processing
          ? undefined
          : world.ledger
              .balanceAfter(bankPlace(owner, account), { references: [flow.orderId], amount, time: flow.endedAt })
              .toFixed(),
      ctime: Math.floor(flow.time / 1000),
      transferDetail: counterpartOf(flow, owner),
      receiveType: way === 2 ? by : undefined,
      userName: person?.name,
      detail: person?.name ?? nameOf(flow, call),
    }
  }

  /** Which field holds the user's own account changes with the kind, as it does on the platform. */
  function detailOf(flow: BankFlow, call: Call): FundFlowDetail {
    const { account, amount, fee, gasFee, kind, way, person, orderId, transactionId, otherSide } = flow
    const [own, other] = [account.number, nameOf(flow, call)]
    // What is sent is more than what comes in, and less than what leaves.
    const [payAmount, bankFee] = [amount.plus(fee).abs().toFixed(), fee.toFixed()]
    const common = { payAmount, bankFee, orderId }
    const isWithin = way === 1
    const sides = isWithin ? { payAccount: other, acceptAccount: own } : { payAccount: own, acceptAccount: other }
    return {
      transactionId,
      amount: amount.toFixed(),
      coinSymbol: account.coin,
      status: flow.status,
      type: way,
      timeAt: Math.floor(flow.time / 1000),
      ...(kind === 1 && { faitDepositVO: { ...sides, payAmount, bankFee, ...otherSide } }),
      ...(kind === 2 && {
        fiatWithdrawVO: {
          ...common,
          ...otherSide,
          payAccount: own,
          receiveAccount: other,
          userName: person?.name,
          userId: person?.frontUid,
        },
      }),
      ...((kind === 3 || kind === 4) && {
        fiatBuyDetailVO: { ...common, ...otherSide, payAccount: own, acceptAccount: other, gasFee: gasFee.toFixed() },
      }),
    }
  }

  world.operation('fundFlowPage', call => {
    const { user, body } = call
    const [kind, account] = [textOf(body.types), textOf(body.accountIds)]
    const [flowType, type] = [textOf(body.flowType), textOf(body.type)]
    const [from, to] = [numberOf(body.timeAtStart), numberOf(body.timeAtEnd, Infinity)]
    const found = flowsOf(user).filter(
      flow =>
        (!kind || (String(flow.kind) === kind && flow.type !== 8)) &&
        (!account || flow.account.number === account) &&
        (!flowType || String(flow.kind) === flowType) &&
        (!type || String(flow.type) === type) &&
        flow.time >= from * 1000 &&
        flow.time < (to + 86_400) * 1000,
    )
    const { data, ...page } = pageOf(found, body)
    return ok({ ...page, data: data.map(flow => rowOf(flow, user, call)) })
  })

  world.operation('fundFlowDetail', call => {
    const { user, body, say } = call
    const flow = bankFlows(user).find(({ id, kind }) => id === textOf(body.id) && String(kind) === textOf(body.type))
    return flow ? ok(detailOf(flow, call)) : refuse(404, say('There is no such record', '记录不存在'))
  })

  world.operation('remittanceVoucherPdf', ({ user, body, say }) => {
    const flow = bankFlows(user).find(({ transactionId }) => transactionId === textOf(body.id))
    if (!flow || flow.kind !== 2 || flow.way !== 2 || flow.status !== flowStatus.done) {
      return refuse(500, say('There is no receipt for this transfer', '该笔转账暂无凭证'))
    }
    const { account, amount, fee, other, transactionId, time } = flow
    const lines = [
      `Transfer ${transactionId}`,
      `From account ${account.number}, ${user.name}`,
      `To ${other}`,
      `Amount ${amount.abs().minus(fee).toFixed(2)} ${account.coin}, fee ${fee.toFixed(2)} ${account.coin}`,
      `Sent on ${new Date(time).toISOString().slice(0, 10)}`,
    ]
    return { file: writePdf('Transfer receipt', lines) }
  })
}
