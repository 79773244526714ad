/*
 * Tells users where to pay coins in, and lets a control call make money arrive. Both take the
 * address from one function that computes it from the network's name and the uid, so nothing is
 * stored and a deposit's record names the address the user was shown. An arriving deposit is first
 * recorded, then booked in the ledger under the record's id and time, and then announced and
 * passed on for a reward.
 */
import Big from 'big.js'
import { findCoin } from '../frame/coins.ts'
import { numberOf, ok, refuse, textOf, type User, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { rewardDeposit } from '../rewards/first-deposit.ts'
import { chainDeposit, fiatDeposit } from '../wallet/deposit-records.ts'
import { addRecord } from '../wallet/records.ts'
import { chainAddress } from './chain-addresses.ts'
import { type Network, networksOf, smallestDeposit } from './networks.ts'

/** Where coins come in for a user: at an own address, or at one for all with a memo for each. */
function addressOf({ uid }: User, { name, hasMemo }: Network): { address: string; memo: string } {
  if (!hasMemo) return { address: chainAddress(name, uid), memo: '' }
  // Different uids give different memos, as 12 gives 85 and 13 gives 92. The uid has to be numeric
  // for this.
  return { address: chainAddress(name, 'everybody'), memo: String(Number(uid) * 7 + 1) }
}

export function operations(world: World): void {
  world.operation(
    'getWalletAddress',
    ({ user, body, say }) => {
      // Whoever was asked for money may see where to send it.
      const owner = numberOf(body.isReceive) === 1 ? world.people.byFrontUid(textOf(body.uid)) : user
      if (!owner) return refuse(404, say('There is no such user', '用户不存在'))
      const coin = findCoin(textOf(body.symbol))
      const network = coin && networksOf(coin).find(({ name }) => name === textOf(body.network))
      if (!coin || !network) {
        return refuse(400, say('This coin has no address on this network', '该币种在此网络上没有充值地址'))
      }
      if (network.isClosed) return refuse(400, say('This network is closed for now', '该网络暂时关闭'))
      return ok({ ...addressOf(owner, network), minAmount: smallestDeposit(coin, network).toFixed() })
    },
    { open: true },
  )

  // Money that arrives from outside.
  world.control('deposit', ({ user: wanted, coin: code = 'USDT', amount = 100, network: wantedNetwork }) => {
    const user = world.people.find(textOf(wanted))
    const coin = findCoin(textOf(code))
    // Written as a negated comparison so that an amount that is no number is refused as well: NaN
    // > 0 is false.
    if (!user || !coin || !(Number(amount) > 0)) throw new Error('name a "user", a "coin" and an "amount"')
    const networks = networksOf(coin)
    // An unknown or absent network name falls back to the coin's first network. Fiat money has
    // none, so it stays undefined and the record becomes a fiat deposit.
    const network = networks.find(({ name }) => name === wantedNetwork) ?? networks[0]
    const sum = new Big(textOf(amount))
    const record = network
      ? chainDeposit({ network: network.name, destinationAddress: addressOf(user, network).address })
      : fiatDeposit(user, sum)
    const { transactionId, time } = addRecord(world, user, { ...record, coin: coin.name, amount: sum })
    const place = { uid: user.uid, account: 'FUNDS' as const, coin: coin.name }
    // Taking the record's own time keeps statement and ledger in step: the balance asked for at
    // that moment includes this deposit.
    world.ledger.book([{ ...place, amount: sum }], { kind: 'deposit', reference: transactionId, time })
    const text = `${sum.toFixed()} ${coin.name}`
    notify(world, user, {
      type: 1,
      title: ['Deposit received', '充值到账'],
      subTitle: [`${text} are in your account`, `${text} 已存入您的账户`],
      link: '/pagesA/project/assets/order/orderHistory',
      linkType: 30,
    })
    rewardDeposit(world, user)
    return { balance: world.ledger.balance(place).toFixed() }
  })
}
