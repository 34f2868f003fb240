/** Search pages hand their word over with this mark and a number behind it, so that the same word asks again. */
const MARK = 'HomeMarket';

export const markWord = (word: string): string =>
  word ? `${word}${MARK}${1 + Math.floor(Math.random() * 10_000)}` : '';

/** The word in a search's answer; a text without the mark holds none. */
export const wordOf = (searchText: string | undefined): string =>
  searchText?.includes(MARK) ? searchText.slice(0, searchText.lastIndexOf(MARK)) : '';
