import { computed, reactive } from 'vue'
import { storage } from '@/host/storage'
import type { DrawType } from './engine'

export const klineStyles = [
  { value: 'SOLID', label: 'ct.ctNew.klineStyleSolid', drawType: 0 },
  { value: 'HOLLOW', label: 'ct.ctNew.klineStyleHollow', drawType: 6 },
  { value: 'RISING_HOLLOW', label: 'ct.ctNew.klineStyleRisingHollow', drawType: 3 },
] as const

export type KlineStyle = (typeof klineStyles)[number]['value']

/** Each kind of chart has its own style; this one is drawn until the user chooses. */
const firstStyles = {
  kline_style_setting_contract: 'RISING_HOLLOW',
  kline_style_setting_stock: 'SOLID',
} as const

export type KlineStyleKey = keyof typeof firstStyles

const changed = reactive<Partial<Record<KlineStyleKey, KlineStyle>>>({})

/** How candles of one kind of chart are drawn. All its charts follow a new choice at once. */
export function useKlineStyle(key: KlineStyleKey) {
  const chosen = computed(() => changed[key] ?? (storage.get<string>(key) || firstStyles[key]))
  const drawType = computed<DrawType>(() => {
    const style = klineStyles.find(({ value }) => value === chosen.value)
    return (style ?? klineStyles.find(({ value }) => value === firstStyles[key]))!.drawType
  })
  function choose(style: KlineStyle): void {
    storage.set(key, style)
    changed[key] = style
  }
  return { chosen, drawType, choose }
}
