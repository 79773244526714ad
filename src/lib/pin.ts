/** A payment PIN has six digits, and none of them more than twice. */
export const isGoodPin = (pin: string): boolean => /^\d{6}$/.test(pin) && !/(\d).*\1.*\1/.test(pin)
