import type { Big } from 'big.js'
import { refuseUnchecked } from '../frame/checks.ts'
import type { Coin } from '../frame/coins.ts'
import { type Answer, ok, refuse, textOf, type User, type UserCall, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { addRecord, type FundsRecord, recordStatus } from '../wallet/records.ts'
import { largestWithdrawal, networksOf, smallestWithdrawal, withdrawalFee } from './networks.ts'

const second = 1000
const secondFactors = ['face', 'email', 'authenticator']

/** Addresses that end so are turned down after a while, for everybody to see how that looks. */
const isRefusedAddress = (address: string) => address.toLowerCase().endsWith('dead')

/** Sends a coin to an address on a blockchain: it is held at first and booked when it has gone. */
export function sendToChain(world: World, call: UserCall, coin: Coin, amount: Big): Answer<{ transactionId: string }> {
  const { user, body, say } = call
  const network = networksOf(coin).find(({ name }) => name === textOf(body.network))
  const address = textOf(body.address)
  const refuseWith = (english: string, chinese: string) => refuse(400, say(english, chinese))
  if (!network || network.isClosed) return refuseWith('This network is not available', '该网络不可用')
  if (address.length < 20) return refuseWith('The address does not fit the network', '地址与网络不符')

  const [fee, least, most] = [withdrawalFee(coin, network), smallestWithdrawal(coin), largestWithdrawal(coin)]
  const inCoins = (figure: Big) => `${figure.toFixed()} ${coin.name}`
  if (amount.lt(least) || amount.lte(fee)) {
    return refuseWith(`Send at least ${inCoins(least)}`, `最少提取 ${inCoins(least)}`)
  }
  if (amount.gt(most)) return refuseWith(`Send at most ${inCoins(most)}`, `最多提取 ${inCoins(most)}`)
  // The user has confirmed what arrives.
  if (Number(textOf(body.fee) || NaN) !== fee.toNumber()) {
    return refuseWith(`The network fee is ${inCoins(fee)} now`, `网络手续费现为 ${inCoins(fee)}`)
  }
  const unchecked = refuseUnchecked(world, call, ({ by }) => secondFactors.includes(by))
  if (unchecked) return unchecked

  const record = addRecord(world, user, {
    type: 2,
    family: 'WITHDRAW',
    coin: coin.name,
    amount: amount.neg(),
    status: recordStatus.accepted,
    details: {
      withdrawOffSideVO: {
        network: network.name,
        destinationAddress: address,
        memo: textOf(body.memo),
        txHash: '',
        amount: amount.toFixed(),
        fee: fee.toFixed(),
        account: 'FUNDS',
      },
    },
  })
  world.ledger.hold({ uid: user.uid, account: 'FUNDS', coin: coin.name }, amount, record.transactionId)
  const { clock } = world
  clock.after(2 * second, () => (record.status = recordStatus.inReview))
  if (isRefusedAddress(address)) {
    clock.after(6 * second, () => turnDown(world, user, record))
  } else {
    clock.after(5 * second, () => (record.status = recordStatus.processing))
    clock.after(10 * second, () => finish(world, user, record))
  }
  return ok({ transactionId: record.transactionId })
}

function finish(world: World, user: User, record: FundsRecord): void {
  const { uid, account, coin, amount, transactionId } = record
  world.ledger.release(transactionId)
  world.ledger.book([{ uid, account, coin, amount }], { kind: 'withdraw', reference: transactionId })
  record.status = recordStatus.done
  const sum = `${amount.abs().toFixed()} ${coin}`
  notify(world, user, {
    type: 6,
    title: ['Withdrawal sent', '提现已完成'],
    subTitle: [`${sum} has left your account`, `${sum} 已转出`],
    link: transactionId,
  })
}

function turnDown(world: World, user: User, record: FundsRecord): void {
  const { coin, amount, transactionId } = record
  world.ledger.release(transactionId)
  record.status = recordStatus.refused
  const sum = `${amount.abs().toFixed()} ${coin}`
  notify(world, user, {
    type: 6,
    title: ['Withdrawal refused', '提现被拒绝'],
    subTitle: [`${sum} is back in your account`, `${sum} 已退回您的账户`],
    link: transactionId,
  })
}
