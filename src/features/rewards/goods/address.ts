import { dialCodeOf } from '@/ui/fields/iso-countries'

/** Where goods go, as it is typed. */
export interface Delivery {
  address: string
  name: string
  /** Such as +65. */
  dialCode: string
  phone: string
}

/** Offered first among the codes. */
export const nearCountries = ['JP', 'HK', 'MO', 'CN', 'TW']

/** The code for the region of the phone's language, where most parcels go. */
export function likelyDialCode(languageTag: string): string {
  const region = languageTag.split('-')[1]?.toUpperCase() ?? ''
  return (nearCountries.includes(region) && dialCodeOf(region)) || '+1'
}

/** What is sent; nothing while something is missing. Countries that share +1 have their own digits before the number. */
export function toOrder({ address, name, dialCode, phone: number }: Delivery, userCouponId: string) {
  const [code = '', area = ''] = dialCode.split('-')
  const phone = number && (number.startsWith(area) && number.length >= 10 ? number : area + number)
  const order = {
    userCouponId,
    address,
    name,
    phone,
    phoneCode: code.replaceAll(/\D/g, ''),
  }
  return Object.values(order).every(Boolean) ? order : undefined
}
