import { getDeviceLanguage } from '@/platform/device';
import { makeShared, useShared } from '@/core/shared';
import { stored, useStored } from '@/core/store';
import type { Register } from '@/core/register';

/** An area's texts: Chinese and English side by side. `{{name}}` is filled in at the look-up. */
// With `string`, TypeScript would forget the Chinese text, whose type names its values.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Texts = Record<string, readonly [zh: `${any}`, en: string]>;
type AllTexts = Register extends { texts: infer All extends Texts } ? All : never;
export type TextKey = keyof AllTexts & string;
export type Language = 'zh' | 'en';
export type TextValues = Record<string, string | number>;

type NamesIn<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}` ? Name | NamesIn<Rest> : never;
type NamesOf<Key extends TextKey> = NamesIn<AllTexts[Key][0]>;
/** The texts that need these values, or none. */
export type TextWith<Name extends string> = {
  [Key in TextKey]: [NamesOf<Key>] extends [Name] ? Key : never;
}[TextKey];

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

/** What a server has left out reads "--", as unknown amounts do. English texts have the plural: "{{count}} items" reads "1 item", too. */
const lookUp = (language: Language, key: string, values?: TextValues): string => {
  const text = table.get()[key]?.[language === 'zh' ? 0 : 1] ?? key;
  if (!values) return text;
  return text.replace(/\{\{(\w+)\}\}( [a-z]{3,}s\b)?/g, (whole, name: string, noun = '') =>
    name in values ? `${values[name] ?? '--'}${values[name] === 1 ? singular(noun) : noun}` : whole,
  );
};

/** A text gets the values that it names. Where only some list knows the key, that isn't checked. */
export type LookUp = <Key extends TextKey>(
  key: Key,
  ...values: TextKey extends Key
    ? [TextValues?]
    : [NamesOf<Key>] extends [never]
      ? []
      : [Record<NamesOf<Key>, string | number>]
) => string;
const inChinese: LookUp = (key, ...[values]) => lookUp('zh', key, values);
const inEnglish: LookUp = (key, ...[values]) => lookUp('en', key, values);

/** For code outside of components. Components use `useTexts`: the React compiler would cache the result of this one. */
export const t: LookUp = (key, ...[values]) => lookUp(getLanguage(), key, values);

/** `const t = useTexts()`: a new function for each language, so that components re-render with it. */
export const useTexts = (): LookUp => (useLanguage() === 'zh' ? inChinese : inEnglish);

/** Translates titles of screens, which may open before their texts have loaded: the title follows then. */
export function useTitles(): (key: TextKey | undefined) => string {
  const language = useLanguage();
  const texts = useShared(table);
  return (key) => texts[key ?? '']?.[language === 'zh' ? 0 : 1] ?? '';
}
