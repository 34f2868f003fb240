import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { demandsOf, type Demands } from './demands';

beforeEach(() => stored.set('LanguageAutoKey', false)); // in Chinese

const nothing = { WearMin: 0, WearMax: 0, Style: 0, FadeMin: 0, FadeMax: 0 };
test.each<[Partial<Demands>, string[]]>([
  [{}, []],
  [{ WearMin: 0, WearMax: 0.07 }, ['磨损:0-0.07']],
  [{ Style: 4 }, ['P4']],
  [{ Style: 8 }, ['黑珍珠']],
  [{ FadeMin: 0.8, FadeMax: 1 }, []],
  [{ FadeMin: 0.951, FadeMax: 1 }, ['渐变:95.1%-100.0%']],
])('a request with %j demands %j', (request, demands) => {
  expect(demandsOf({ ...nothing, ...request }, t).map(({ text }) => text)).toEqual(demands);
});
