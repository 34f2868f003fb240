type Nothing = null | undefined | '' | false | readonly [] | Record<string, never>;

/** True for no value, an empty text, list or record, and `false`. 0 is a value. */
export function isEmpty<Value>(value: Value): value is Value & Nothing {
  if (value === null || value === undefined || value === '' || value === false) return true;
  return typeof value === 'object' && !(value instanceof Date) && Object.keys(value).length === 0;
}

/**
 * The first that holds something: servers fill one of several fields for the same thing, and may send the others empty. 0 is a value. Where
 * it isn't, and no list or record is among them, `||` does.
 */
export const firstFilled = <Value>(...values: readonly (Value | null | undefined)[]): Value | undefined =>
  values.find((value): value is Value => !isEmpty(value));

/**
 * A record without its empty fields, for `{ ...known, ...filled(news) }`: where two records tell of one thing, an empty field says nothing.
 * 0 and `false` do. Hundreds of rows are merged many times faster as `filled(news, { ...known })`.
 */
export function filled<Fields extends object, Known extends object = object>(
  record: Fields | null | undefined | false,
  into = {} as Known,
): Known & Partial<Fields> {
  const whole: Known & Partial<Fields> = into;
  for (const name in record || {}) {
    const value = (record as Fields)[name as keyof Fields];
    if (value === false || !isEmpty(value)) whole[name as keyof Fields] = value as never;
  }
  return whole;
}

/** A filter bound that isn't set: empty, or zero in any form, such as the "0." of an untouched wear field. */
export const isEmptyZero = (value: unknown): boolean =>
  isEmpty(value) || (typeof value !== 'object' && Number(value) === 0);

export const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);

export const isURL = (text: string): boolean => /^https?:\/\/[^\s/?#]\S*$/i.test(text);
/** Keeps only characters that are allowed in URLs, since pasted links often have words around them. */
export const checkURLInput = (text: string): boolean => /^[\w\-.~:/?#[\]@!$&'()*+,;=%]+$/.test(text);

/** A mobile number of the mainland. */
export const isRightPhone = (phone: string): boolean => /^1[3-9]\d{9}$/.test(phone);
export const isRightNormalPhone = isRightPhone;
export const isRightCode = (code: string): boolean => /^\d{4,6}$/.test(code);
/** "138****8000" */
export const geTel = (phone: string): string => phone.replace(/^(\d{3})\d{4}/, '$1****');

const character = '(?:[\\u3400-\\u9fff]|[\\ud840-\\ud88f][\\udc00-\\udfff])';
const chineseName = new RegExp(`^(?!${character}$)${character}+(?:[·•]${character}+)*$`);
/** A Chinese name of two characters or more. Rare characters are pairs, and some names of minorities have a dot inside. */
export const verifyName = (name: string): boolean => chineseName.test(name);

/** An identity card's number: a day of birth that exists, and a check digit that fits (ISO 7064, MOD 11-2). */
export function isIDCardNumber(number: string): boolean {
  const [, year, month, day] = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dX]$/i.exec(number) ?? [];
  const birth = new Date(`${year}-${month}-${day}T00:00:00Z`);
  if (Number.isNaN(birth.getTime()) || birth.getUTCDate() !== Number(day)) return false;
  const checksum = [...number].reduce((total, digit) => (total * 2 + (/x/i.test(digit) ? 10 : Number(digit))) % 11, 0);
  return checksum === 1;
}

/** Whether a user or shop name is refused: digits alone, Latin letters alone, or anything but those and Chinese characters. */
export const isNumericOrAlpha = (name: string): boolean => /^\d+$|^[A-Za-z]+$|[^\dA-Za-z\u4e00-\u9fa5]/.test(name);

/** A part of a version; one that is missing comes before 0, so that "1.2" is earlier than "1.2.0". */
function partAt(version: string, place: number): number {
  const part = parseInt(version.split('.')[place] ?? '', 10);
  return Number.isNaN(part) ? -1 : part;
}

/** 1 when the first version is the later one, -1 when the second is. */
export function compareVersion(a: unknown, b: unknown): -1 | 0 | 1 {
  if (typeof a !== 'string' || typeof b !== 'string') return 0;
  const places = Math.max(a.split('.').length, b.split('.').length);
  for (let place = 0; place < places; place += 1) {
    const difference = partAt(a, place) - partAt(b, place);
    if (difference) return difference > 0 ? 1 : -1;
  }
  return 0;
}
