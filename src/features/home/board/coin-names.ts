import { defineStore } from 'pinia'
import { ref } from 'vue'
import { $api, rowsOf } from '@/api'
import { serverLanguage } from '@/host/language'
import { currentLocale } from '@/i18n'
import { languageNames } from '@/i18n/languages'

/** What the platform calls coins, by language and code. */
export const useCoinNames = defineStore('coinNames', () => {
  const known = ref<Record<string, Record<string, string>>>({})

  async function load(language: string = currentLocale()): Promise<void> {
    if (known.value[language]) return
    const reply = await $api.symbolListPaged(
      { pageNum: 1, pageSize: 200, fiat: false },
      { isQuiet: true, headers: { lang: serverLanguage(language) } },
    )
    if (reply?.code !== 200) return
    known.value[language] = Object.fromEntries(rowsOf(reply.result).map(({ symbol, name }) => [symbol, name]))
  }

  return {
    load,
    /** Who searches may know a coin by its name in another language. */
    loadAll: () => Promise.all(Object.keys(languageNames).map(load)),
    nameOf: (code: string) => known.value[currentLocale()]?.[code] ?? '',
    namesOf: (code: string) => Object.values(known.value).flatMap(names => names[code] ?? []),
  }
})
