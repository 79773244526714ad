import { type Component, computed, type ComputedRef } from 'vue'
import IconHelp from '~icons/ph/question'
import IconStar from '~icons/ph/star'
import IconStarFull from '~icons/ph/star-fill'
import { type Favourable, useFavourites } from '@/market/favourites/favourites'
import type { TextKey } from '@/i18n'
import { router } from '@/router/router'

export interface MenuTile {
  /** Key of its name. */
  label: TextKey
  icon: Component
  /** What it acts on is still to come. */
  isWaiting?: boolean
  open: () => unknown
}

export const helpTile: MenuTile = {
  label: 'service.faq',
  icon: IconHelp,
  open: () => router.push({ name: 'helpCenter' }),
}

/** Marks what is on screen as a favourite, or takes that back. */
export function useFavouriteTile(onScreen: () => Favourable | undefined, done: () => void): ComputedRef<MenuTile> {
  const favourites = useFavourites()
  void favourites.load()
  return computed(() => {
    const one = onScreen()
    const isFavourite = one && favourites.has(one)
    return {
      label: isFavourite ? 'ct.ctNew.cancelSelfSelection' : 'market.subTabs.favorite',
      icon: isFavourite ? IconStarFull : IconStar,
      isWaiting: !one || !favourites.isKnown(one),
      open() {
        if (one) void favourites.toggle(one)
        done()
      },
    }
  })
}
