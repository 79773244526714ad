import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { currentLocale } from '@/i18n'

/** What the platform calls coins in the language on screen. */
export const useCoinNames = defineStore('coinNames', () => {
  const known = shallowRef<{ language: string; byCode: Record<string, string> }>()

  async function load(): Promise<void> {
    const language = currentLocale()
    if (known.value?.language === language) return
    const reply = await $api.symbolListPaged({ pageNum: 1, pageSize: 200, fiat: false }, { isQuiet: true })
    if (reply?.code !== 200 || language !== currentLocale()) return
    known.value = {
      language,
      byCode: Object.fromEntries(rowsOf(reply.result).map(({ symbol, name }) => [symbol, name])),
    }
  }

  return { load, nameOf: (code: string) => known.value?.byCode[code] ?? '' }
})
