/** Random numbers that come out the same for the same seeds. */
export class Dice {
  private state: number

  constructor(...seeds: number[]) {
    this.state = 0x9e3779b9
    for (const seed of seeds) {
      this.state = Math.imul(this.state ^ seed, 0x85ebca6b)
      this.state ^= this.state >>> 15
    }
  }

  /** From 0 up to, but not including, 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0
    let value = Math.imul(this.state ^ (this.state >>> 15), this.state | 1)
    value ^= value + Math.imul(value ^ (value >>> 7), value | 61)
    return ((value ^ (value >>> 14)) >>> 0) / 2 ** 32
  }

  /** Mostly near 0, on either side; two thirds lie between -1 and 1. */
  sway(): number {
    return (this.next() + this.next() + this.next() - 1.5) * 2
  }
}

export function seedOf(text: string): number {
  let seed = 0
  for (const letter of text) seed = (Math.imul(seed, 31) + letter.charCodeAt(0)) | 0
  return seed
}
