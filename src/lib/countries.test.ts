/*
 * Checks the country data against the code that reads it: the offered countries, the wider ISO
 * 3166-1 list, name translation and flag addresses. The list tests count rows or compare whole
 * lists, so adding or removing a country means changing the numbers here. The flag test writes to
 * the shared flagSources object, which the flag functions read anew on each call, and puts it back
 * at the end.
 */
import { describe, expect, it } from 'vitest'
import { flagSources } from '@/config'
import { COUNTRY_LIST, getCountryLabel } from './countries'
import { flagUrl, getCountryList, getFlagIcon, getFlagIconAlternative } from './flags'
import { ISO_COUNTRY_OPTIONS } from './iso-countries'

const distinct = (values: unknown[]) => new Set(values).size

describe('the countries', () => {
  it('can each be told by any of their names, by code and by number', () => {
    expect(COUNTRY_LIST).toHaveLength(197)
    // getCountryLabel takes the first row whose name matches, so if two rows shared a name, the
    // second would be translated as the first.
    for (const field of ['label', 'en_label', 'zhhant_label', 'value', 'code', 'areaCode'] as const)
      expect(distinct(COUNTRY_LIST.map(country => country[field]))).toBe(197)
  })

  it('keep the numbers under which they are stored', () => {
    // Value and position are unrelated: row 36 holds 196, so a value cannot be worked out from the
    // index.
    expect(COUNTRY_LIST[36]).toMatchObject({ code: 'HK', areaCode: 'HKG', value: 196 })
    expect(COUNTRY_LIST[38]).toMatchObject({ code: 'CO', areaCode: 'COL', value: 37 })
    expect(COUNTRY_LIST.at(-1)).toMatchObject({ code: 'ZW', value: 195 })
    expect(COUNTRY_LIST.some(country => country.code === 'CI')).toBe(false)
  })

  it('all have a flag and stand in the full list of ISO 3166-1', () => {
    const codes = ISO_COUNTRY_OPTIONS.map(option => option.value)
    // Comparing the leftovers with an empty list makes a failure name the rows concerned.
    expect(COUNTRY_LIST.filter(({ code }) => !codes.includes(code))).toEqual([])
    expect(codes.filter(code => !flagUrl(code))).toEqual([])
  })
})

it('lists all of ISO 3166-1 by code, with dial codes that may be shared', () => {
  const codes = ISO_COUNTRY_OPTIONS.map(option => option.value)
  expect(codes).toHaveLength(249)
  // The Set drops repeats and toSorted orders the rest, so one comparison proves both.
  expect(codes).toEqual([...new Set(codes)].toSorted())
  const find = (code: string) => ISO_COUNTRY_OPTIONS.find(option => option.value === code)
  expect(['CA', 'UM', 'US', 'SX', 'MF'].map(code => find(code)?.dialCode)).toEqual(['+1', '+1', '+1', '+1-721', '+590'])
  expect(find('KR')?.label).toBe('韩国 (Korea, Republic of)')
  expect(find('NL')?.labelEn).toBe('Netherlands, Kingdom of the')
})

it.each([
  ['德国', 'en', 'Germany'],
  ['德國', 'en', 'Germany'],
  ['Germany', 'zhhant', '德國'],
  ['Germany', 'zh', '德国'],
  ['Germany', undefined, '德国'],
  ['刚果（金）', 'en', 'DR Congo'],
  ['Vatican City', 'zhhant', '梵蒂岡'],
  ['germany', 'zh', 'germany'],
  ['Czechia', 'zh', 'Czechia'],
  ['', 'en', ''],
  [undefined, 'en', ''],
  [7, 'en', 7],
])('translates the country %j for %j to %j', (name, language, label) => {
  // Names match exactly: "germany" finds no row and comes back unchanged, as does the number 7,
  // while a missing name becomes the empty text.
  expect(getCountryLabel(name, language)).toBe(label)
})

describe('flag addresses', () => {
  it('lead to the flags in the app, or to the configured sources', () => {
    expect(getFlagIcon('HK')).toMatch(/hk\.svg/)
    // A copy, because Object.assign below overwrites the fields of the object itself.
    const before = { ...flagSources }
    Object.assign(flagSources, {
      service: 'https://flags.example/',
      storage: 'https://own.example/',
      alternative: 'https://other.example/',
    })
    expect(getFlagIcon('HK')).toBe('https://flags.example/w40/hk.png')
    expect(getFlagIcon('HK', true)).toBe('https://own.example/image/h5/hk.png')
    expect(getFlagIconAlternative('HK')).toBe('https://other.example/png/hk')
    expect(getFlagIcon('')).toBe('')
    expect(getCountryList()[0]).toMatchObject({ code: 'AF', icon: 'https://own.example/image/h5/af.png' })
    Object.assign(flagSources, before)
  })
})
