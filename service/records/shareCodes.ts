import type { CodeType } from '@/core/api/sharing';
import { refuse } from '../core/dispatch';
import { randomFrom } from '../world/random';

/**
 * A share code is a number of 40 digits in the letters of 26: 1, the kind, the length of the thing's number, that number, and random digits.
 * So every code is unique, and still readable after the service has restarted.
 */
const LENGTH = 26;
const DIGITS = 40;

export function writeCode(kind: CodeType, word: string): string {
  const head = `1${kind}${String(word.length).padStart(2, '0')}${word}`;
  if (!/^\d{4,40}$/.test(head)) refuse(3002, ['分享的饰品不存在', 'What was shared doesn’t exist']);
  return BigInt(head + randomFrom(`${word} ${Date.now()} ${Math.random()}`).digits(DIGITS - head.length))
    .toString(36)
    .toUpperCase();
}

export function readCode(code: string): { kind: CodeType; word: string } | undefined {
  if (code.length !== LENGTH || !/^[0-9A-Z]+$/.test(code)) return undefined;
  let number = 0n;
  for (const letter of code) number = number * 36n + BigInt(parseInt(letter, 36));
  const [, kind, length, rest = ''] = /^1(\d)(\d\d)(\d+)$/.exec(String(number)) ?? [];
  const word = rest.slice(0, Number(length));
  return kind && word.length === Number(length) ? { kind: Number(kind) as CodeType, word } : undefined;
}
