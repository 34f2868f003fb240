/** Filters for the text of input fields, typed or pasted. */

export const trimAll = (text: string): string => text.replace(/\s/g, '');
/** Writes several lines as one: their words stay apart. */
export const clearBr = (text: string): string =>
  text
    .split(/\s*[\r\n]\s*/)
    .filter(Boolean)
    .join(' ');
/** The first characters of a text. An emoji counts as two, and isn't cut in half. */
export const cutTo = (text: string, length: number): string => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

/** Keeps the digits, also those of Chinese keyboards ("１２"). */
export const checkNumberInput = (text: string): string => text.normalize('NFKC').replace(/\D/g, '');

/** A phone number, which may be pasted with spaces or the country code. */
export const checkPhoneInput = (text: string): string =>
  checkNumberInput(text)
    .replace(/^(00)?86(?=1\d{10}$)/, '')
    .slice(0, 11);

/**
 * Keeps the digits and the first point. Chinese keyboards have their own of both ("１２。５"), and in some regions the decimal
 * key is a comma: it counts as the point, unless it separates thousands.
 */
const decimalOf = (text: string): string => {
  const typed = text
    .normalize('NFKC')
    .replace(/。/g, '.')
    .replace(/[^\d.,]/g, '')
    .replace(/^(?![1-9]\d{0,2},\d{3}$)(\d*),(\d*)$/, '$1.$2');
  const [whole = '', ...rest] = typed.replace(/,/g, '').split('.');
  return rest.length ? `${whole}.${rest.join('')}` : whole;
};

/** Cuts the decimals, and never rounds them. A number that is still being typed may end in its point. */
const cut = (text: string, places: number): string => {
  const point = text.indexOf('.');
  return point < 0 ? text : text.slice(0, places ? point + 1 + places : point);
};

const fieldDecimals = [0, 1, 2, 4, 6, 9, 16];

/**
 * A typed amount, rate or wear. A zero in front of other digits stays: the point may follow. Fields have one of the counts of decimals
 * above; with any other, all decimals stay.
 */
export function checkDecimalInput(typed: string | number, places?: number): string {
  const text = decimalOf(String(typed)).replace(/^\./, '0.').replace(/^0+/, '0');
  return places !== undefined && fieldDecimals.includes(places) ? cut(text, places) : text;
}

/** A typed amount with a limit: a higher one becomes the highest. */
export function checkLimitedInput(typed: string, places: number, highest: number): string {
  const text = cut(decimalOf(typed), places)
    .replace(/^0+(?=\d)/, '')
    .replace(/^\./, '0.');
  return Number(text) >= highest ? String(highest) : text;
}

/** A typed price: two decimals at most, and no more than the highest price. */
export const checkInputMaxPrice = (typed: string): string => checkLimitedInput(typed, 2, 9999999);
