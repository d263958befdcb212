import { createHmac, randomInt } from 'node:crypto';

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';
const KEY_LENGTH = 16;
/** Milliseconds that a code is shown. */
const STEP = 30_000;

export function createSetupKey(): string {
  return Array.from({ length: KEY_LENGTH }, () => LETTERS[randomInt(LETTERS.length)]).join('');
}

/** The six digits that an authenticator app shows for the key at that time (RFC 6238). */
export function codeAt(key: string, time: number): string {
  const bits = Array.from(key, letter => LETTERS.indexOf(letter).toString(2).padStart(5, '0')).join('');
  const secret = Buffer.from((bits.match(/.{8}/g) ?? []).map(byte => parseInt(byte, 2)));
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(time / STEP)));
  const digest = createHmac('sha1', secret).update(counter).digest();
  const start = (digest.at(-1) ?? 0) & 15;
  return String((digest.readUInt32BE(start) & 0x7fffffff) % 1_000_000).padStart(6, '0');
}

/** Also right is the code before and the one after: clocks differ, and people take their time. */
export function isCodeOf(key: string, code: string): boolean {
  const now = Date.now();
  return [now - STEP, now, now + STEP].some(time => codeAt(key, time) === code);
}
