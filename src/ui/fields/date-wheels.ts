import { currentLocale, t } from '@/i18n'
import { dayText, pad } from '@/lib/times'

/** Days travel as "2026-12-31" and months as "2026-12", so they can be compared as texts. */
export const writeDate = (parts: number[]): string => parts.map(pad).join('-')
export const readDate = (date: string): number[] => date.split('-').map(Number)

export const today = (): string => dayText(Date.now())

export interface DateLimits {
  earliest: string
  latest: string
}

/** The date on the wheels, or the nearest that there is within the limits: for 31 February the last of that month. */
export function findDate([year = 0, month = 1, day]: number[], { earliest, latest }: DateLimits): string {
  const lastDay = new Date(year, month, 0).getDate()
  const date = writeDate(day === undefined ? [year, month] : [year, month, Math.min(day, lastDay)])
  const [first = '', last = ''] = [earliest, latest].map(limit => limit.slice(0, date.length))
  if (date < first) return first
  return date > last ? last : date
}

/** The wheels of year, month and day as the language writes them. What leads to no date is off. */
export function dateWheels(turned: number[], limits: DateLimits) {
  const [firstYear = 0] = readDate(limits.earliest)
  const [lastYear = 0] = readDate(limits.latest)
  const wheels = [
    { name: t('ui.year'), first: firstYear, last: lastYear },
    { name: t('ui.month'), first: 1, last: 12 },
    { name: t('ui.day'), first: 1, last: 31 },
  ]
  const language = { en: 'en', zh: 'zh-CN', zhhant: 'zh-HK' }[currentLocale()]
  const formats = [{ year: 'numeric' }, { month: 'short' }, { day: 'numeric' }] as const
  return wheels.slice(0, turned.length).map(({ name, first, last }, place) => {
    const writer = new Intl.DateTimeFormat(language, formats[place])
    const options = Array.from({ length: last - first + 1 }, (_, index) => {
      const value = first + index
      const date = [new Date(value, 0), new Date(2000, value - 1), new Date(2000, 0, value)][place]
      const parts = [...turned.slice(0, place), value]
      const disabled = place > 0 && findDate(parts, limits) !== writeDate(parts)
      return { value, label: writer.format(date), disabled }
    })
    return { name, first, options }
  })
}
