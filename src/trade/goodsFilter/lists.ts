// eslint-disable-next-line no-restricted-imports -- Four calls at once, whose lists are stored.
import { useQuery } from '@tanstack/react-query';
import { CS2, DOTA2 } from '@/core/account/selectedGame';
import { pause } from '@/core/helpers/pause';
import { callApi, type CallOptions, type Failure } from '@/core/net/callApi';
import {
  getGoodsColours,
  getGoodsProperties,
  getGoodsTypes,
  getHotSkins,
  type GoodsColorConfig,
  type GoodsPropertyGroup,
  type GoodsTypeGroup,
  type HotSkinGroup,
} from '@/core/api/filters';
import { stored, useStored, type StoredValues } from '@/core/store';
import { getLanguage, useLanguage } from '@/core/i18n/texts';

/** The choices of the filters in a game. Only CS2 has colours and hot skins. They are empty if they fail to load. */
export interface GoodsLists {
  types: GoodsTypeGroup[];
  properties: GoodsPropertyGroup[];
  colours: GoodsColorConfig['Colors'];
  hotSkins: HotSkinGroup[];
}

type ListKey =
  | 'GoodsTypeDataKey'
  | 'GoodsPropertyDataKey'
  | 'Gota2GoodsTypeDataKey'
  | 'Gota2GoodsPropertyDataKey'
  | 'GoodsColorDataKey'
  | 'GoodsHotSkinsDataKey';

const none: { [Key in ListKey]: undefined } = {
  GoodsTypeDataKey: undefined,
  GoodsPropertyDataKey: undefined,
  Gota2GoodsTypeDataKey: undefined,
  Gota2GoodsPropertyDataKey: undefined,
  GoodsColorDataKey: undefined,
  GoodsHotSkinsDataKey: undefined,
};

/**
 * Stores a list. All stored lists must be in the same language, so the first one in another language removes the rest.
 */
async function keep<Key extends ListKey>(key: Key, asked: Promise<StoredValues[Key]>): Promise<void> {
  const language = getLanguage();
  const list = await asked;
  if (language !== getLanguage()) return;
  stored.change({
    ...(stored.get('GoodsDataLanguage') !== language && none),
    GoodsDataLanguage: language,
    [key]: list,
  });
}

type Load = (steamGameId: string, options?: CallOptions) => Promise<void>;

/** Loads each list into the store. All are loaded when the app starts, and again if the filter finds one missing. */
export const goodsLists: Record<keyof GoodsLists, Load> = {
  types: (steamGameId, options) =>
    keep(
      steamGameId === DOTA2 ? 'Gota2GoodsTypeDataKey' : 'GoodsTypeDataKey',
      callApi(getGoodsTypes, { steamGameId }, options).then((groups) =>
        groups.map((group) => ({ ...group, Children: group.Children ?? [] })),
      ),
    ),
  properties: (steamGameId, options) =>
    keep(
      steamGameId === DOTA2 ? 'Gota2GoodsPropertyDataKey' : 'GoodsPropertyDataKey',
      callApi(getGoodsProperties, { steamGameId }, options).then((groups) =>
        groups.map((group) => ({ ...group, Infos: group.Infos ?? [] })),
      ),
    ),
  colours: (_game, options) =>
    keep(
      'GoodsColorDataKey',
      callApi(getGoodsColours, { gameId: CS2 }, options).then((config) => ({ Colors: config?.Colors ?? [] })),
    ),
  hotSkins: (_game, options) =>
    keep(
      'GoodsHotSkinsDataKey',
      callApi(getHotSkins, null, options).then((groups) =>
        (groups ?? []).map((group) => ({ ...group, SubTypeSkins: group.SubTypeSkins ?? [] })),
      ),
    ),
};

/** How long the filter waits for colours and hot skins at most, in milliseconds. */
const LONGEST = 2000;

/** The stored lists of a game in the current language. If one is missing, all are requested together. */
export function useGoodsLists(steamGameId: string): {
  lists: GoodsLists | undefined;
  failure: Failure | undefined;
  retry: () => void;
} {
  const isDota = steamGameId === DOTA2;
  const language = useLanguage();
  const isReadable = useStored('GoodsDataLanguage') === language;
  const types = useStored(isDota ? 'Gota2GoodsTypeDataKey' : 'GoodsTypeDataKey');
  const properties = useStored(isDota ? 'Gota2GoodsPropertyDataKey' : 'GoodsPropertyDataKey');
  const colours = useStored('GoodsColorDataKey')?.Colors;
  const hotSkins = useStored('GoodsHotSkinsDataKey');

  const isWhole = isReadable && !!types && !!properties && (isDota || (!!colours && !!hotSkins));
  const { data, error, refetch } = useQuery<true, Failure>({
    queryKey: ['goods lists', steamGameId, language],
    queryFn: async () => {
      const load = (list: keyof GoodsLists, quiet = false) => goodsLists[list](steamGameId, { isQuery: true, quiet });
      // If colours or hot skins fail or load late, only their own sections are missing.
      const extras = Promise.allSettled(isDota ? [] : [load('colours', true), load('hotSkins', true)]);
      const enough = pause(LONGEST);
      await Promise.all([load('types'), load('properties'), Promise.race([extras, enough])]);
      return true as const;
    },
    enabled: !isWhole,
  });
  return {
    lists:
      types && properties && (isWhole || (isReadable && data))
        ? { types, properties, colours: (!isDota && colours) || [], hotSkins: (!isDota && hotSkins) || [] }
        : undefined,
    failure: error ?? undefined,
    retry: () => void refetch(),
  };
}
