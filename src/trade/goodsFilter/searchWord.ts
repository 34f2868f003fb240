/** Search pages return their word with this mark and a number, so that the same word searches again. */
const MARK = 'HomeMarket';

export const markWord = (word: string): string =>
  word ? `${word}${MARK}${1 + Math.floor(Math.random() * 10_000)}` : '';

/** The word in a search page's result; empty for a text without the mark. */
export const wordOf = (searchText: string | undefined): string =>
  searchText?.includes(MARK) ? searchText.slice(0, searchText.lastIndexOf(MARK)) : '';
