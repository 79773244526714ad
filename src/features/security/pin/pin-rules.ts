/** Six digits, none of them more than twice anywhere. Gives the key of what is wrong. */
export function findPinProblem(pin: string): string | undefined {
  if (pin.length < 6) return 'pinCodeUpdata.input6Pin'
  const isSimple = [...pin].some(digit => pin.split(digit).length > 3)
  return isSimple ? 'pinCodeUpdata.noRepeat' : undefined
}
