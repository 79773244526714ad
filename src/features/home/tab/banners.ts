/*
 * Loads the banners of the tab and decides where a tap on one leads. Every tap goes through
 * openBanner: the app's own two lead to screens inside the app, any other link to
 * followBannerLink.
 */
import { shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { followBannerLink } from '@/kit/banner-link'
import { jumpToTab } from '@/kit/tab-jumps'
import { router } from '@/router/router'
import { useBank } from '@/store/bank'
import type { HomeBanner } from './records'

/** The platform's banners, with the app's own two before them; without an answer none. */
export function useBanners(offerBankAccount: () => void) {
  // Undefined until the first load ends. A failed load makes that an empty list, but leaves
  // banners that are already there.
  const banners = shallowRef<HomeBanner[]>()

  async function load(): Promise<void> {
    const reply = await $api.bannerList({ type: 'banner' })
    if (reply?.code === 200) banners.value = [{ link: 'fiatToUsdt' }, { link: 'zelvoCard' }, ...rowsOf(reply.result)]
    else banners.value ??= []
  }

  async function openConversion(): Promise<void> {
    const isOpened = await useBank().checkOpened()
    // Only a plain false offers the account; an undefined result does nothing, so "not known"
    // isn't taken for "no".
    if (isOpened) router.push({ name: 'autoCoin' })
    else if (isOpened === false) offerBankAccount()
  }

  return { banners, load, open: (banner: HomeBanner) => openBanner(banner, openConversion) }
}

export const openBankAccount = () => jumpToTab('bankJumpParams', { type: 'open' })

export function openBanner({ link }: HomeBanner, openConversion: () => void): void {
  if (link === 'fiatToUsdt') openConversion()
  else if (link === 'zelvoCard') router.push({ name: 'zelvoCard' })
  else followBannerLink(link)
}
