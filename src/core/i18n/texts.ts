import { getDeviceLanguage } from '@/platform/device';
import { makeShared, useShared } from '@/core/shared';
import { stored, useStored } from '@/core/store';
import type { Register } from '@/core/register';

/** An area's texts: Chinese and English side by side. `{{name}}` is filled in at the look-up. */
export type Texts = Record<string, readonly [zh: string, en: string]>;
export type TextKey = keyof (Register extends { texts: infer All } ? All : never) & string;
export type Language = 'zh' | 'en';
export type TextValues = Record<string, string | number>;

const table = makeShared<Texts>({});

/** The shell adds the start's texts before the first render, and all others before the first screen that needs them. */
export const addTexts = (more: Texts): void => table.set({ ...table.get(), ...more });

const languageOf = (followsDevice: boolean | undefined): Language =>
  followsDevice === false || getDeviceLanguage().startsWith('zh') ? 'zh' : 'en';

/** The language in use: the device's, or Chinese when the user has turned that off. */
export const getLanguage = (): Language => languageOf(stored.get('LanguageAutoKey'));

/** The language in use; re-renders when it changes. */
export const useLanguage = (): Language => languageOf(useStored('LanguageAutoKey'));

const singular = (noun: string): string => noun.replace(/ies$/, 'y').replace(/(?<=x|ch|sh)es$|s$/, '');

/** What is missing reads "--", as unknown amounts do. English texts have the plural: "{{count}} items" reads "1 item", too. */
const lookUp = (language: Language, key: string, values: TextValues = {}): string => {
  const text = table.get()[key]?.[language === 'zh' ? 0 : 1] ?? key;
  return text.replace(
    /\{\{(\w+)\}\}( [a-z]{3,}s\b)?/g,
    (_whole, name: string, noun = '') => `${values[name] ?? '--'}${values[name] === 1 ? singular(noun) : noun}`,
  );
};

export type LookUp = (key: TextKey, values?: TextValues) => string;
const inChinese: LookUp = (key, values) => lookUp('zh', key, values);
const inEnglish: LookUp = (key, values) => lookUp('en', key, values);

/** For code outside of components. Components use `useTexts`: the React compiler would cache the result of this one. */
export const t: LookUp = (key, values) => lookUp(getLanguage(), key, values);

/** `const t = useTexts()`: a new function for each language, so that components re-render with it. */
export const useTexts = (): LookUp => (useLanguage() === 'zh' ? inChinese : inEnglish);

/** Translates titles of screens, which may open before their texts have loaded: the title follows then. */
export function useTitles(): (key: TextKey | undefined) => string {
  const language = useLanguage();
  const texts = useShared(table);
  return (key) => texts[key ?? '']?.[language === 'zh' ? 0 : 1] ?? '';
}
