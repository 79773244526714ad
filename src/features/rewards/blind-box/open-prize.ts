import { router } from '@/router/router'
import type { BoxPrize } from './records'

/** A prize is used among the user's rewards. */
export const openPrize = ({ prizeType, userCouponId }: BoxPrize): void =>
  void router.push({ name: 'reward', params: userCouponId ? { couponType: prizeType, couponId: userCouponId } : {} })
