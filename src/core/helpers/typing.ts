/** Filters for the text of input fields, typed or pasted. */

export const trimAll = (text: string): string => text.replace(/\s/g, '');
export const clearBr = (text: string): string => text.replace(/[\r\n]/g, '');
/** The first characters of a text. An emoji counts as two, and isn't cut in half. */
export const cutTo = (text: string, length: number): string => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

export const checkNumberInput = (text: string): string => text.replace(/\D/g, '');

/** Keeps the digits and the first point. */
const decimalOf = (text: string): string => {
  const [whole = '', ...rest] = text.replace(/[^\d.]/g, '').split('.');
  return rest.length ? `${whole}.${rest.join('')}` : whole;
};

/** Cuts the decimals, and never rounds them. A number that is still being typed may end in its point. */
const cut = (text: string, places: number): string => {
  const point = text.indexOf('.');
  return point < 0 ? text : text.slice(0, places ? point + 1 + places : point);
};

/** The decimal key is a comma in some regions, and a Chinese full stop on some keyboards. One that was typed, not pasted, becomes a point. */
export function readDecimalKey(before: string, typed: string): string {
  const at = typed.search(/[,，。．]/);
  const [left, right] = [typed.slice(0, at), typed.slice(at + 1)];
  return at >= 0 && left + right === before ? `${left}.${right}` : typed;
}

const fieldDecimals = [0, 1, 2, 4, 6, 9, 16];

/**
 * A typed amount, rate or wear. A zero in front of other digits stays: the point may follow. Fields have one of the counts of decimals
 * above; with any other, all decimals stay.
 */
export function checkDecimalInput(typed: string | number, places?: number): string {
  const text = decimalOf(String(typed)).replace(/^\./, '0.').replace(/^0+/, '0');
  return places !== undefined && fieldDecimals.includes(places) ? cut(text, places) : text;
}

const highestPrice = 9999999;

/** A typed price: two decimals at most, and no more than the highest price. */
export function checkInputMaxPrice(typed: string): string {
  const text = cut(decimalOf(typed), 2).replace(/^0+(?=\d)/, '');
  if (text === '.') return '0.';
  return Number(text) > highestPrice ? String(highestPrice) : text;
}
