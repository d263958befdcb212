/** Seeded random numbers: the same seed gives the same data in every run. */
export class Random {
  private state: number;

  constructor(seed: string) {
    // FNV-1a spreads similar seeds ("btc", "btd") over the whole range.
    let hash = 0x811c9dc5;
    for (const character of seed) {
      hash = Math.imul(hash ^ (character.codePointAt(0) ?? 0), 0x01000193);
    }
    this.state = hash >>> 0;
  }

  /** From 0 to below 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), this.state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  }

  between(low: number, high: number): number {
    return low + this.next() * (high - low);
  }

  /** Normally distributed around 0. */
  gauss(): number {
    return Math.sqrt(-2 * Math.log(1 - this.next())) * Math.cos(2 * Math.PI * this.next());
  }

  hex(length: number): string {
    return this.text(length, '0123456789abcdef');
  }

  text(length: number, letters: string): string {
    let text = '';
    while (text.length < length) {
      text += letters.charAt(Math.floor(this.next() * letters.length));
    }
    return text;
  }
}
