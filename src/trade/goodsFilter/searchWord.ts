/**
 * Search pages return their text with this mark and a number, so that searching the same text again triggers a search.
 */
const MARK = 'HomeMarket';

export const markWord = (word: string): string =>
  word ? `${word}${MARK}${1 + Math.floor(Math.random() * 10_000)}` : '';

/** The text of a search page's result; empty if it lacks the mark. */
export const wordOf = (searchText: string | undefined): string =>
  searchText?.includes(MARK) ? searchText.slice(0, searchText.lastIndexOf(MARK)) : '';
