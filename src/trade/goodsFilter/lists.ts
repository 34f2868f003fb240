import { useQuery } from '@tanstack/react-query';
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

/** What the filters offer in a game. Only CS2 has colours and hot skins. */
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

/** All stored lists are in one language: the first in another one drops the rest. */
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

/** Each list is asked for at the app's start, and again by the filter where one is missing. */
export const goodsLists: Record<keyof GoodsLists, Load> = {
  types: (steamGameId, options) =>
    keep(
      steamGameId === '570' ? 'Gota2GoodsTypeDataKey' : 'GoodsTypeDataKey',
      callApi(getGoodsTypes, { steamGameId }, options),
    ),
  properties: (steamGameId, options) =>
    keep(
      steamGameId === '570' ? 'Gota2GoodsPropertyDataKey' : 'GoodsPropertyDataKey',
      callApi(getGoodsProperties, { steamGameId }, options),
    ),
  colours: (_game, options) => keep('GoodsColorDataKey', callApi(getGoodsColours, { gameId: '730' }, options)),
  hotSkins: (_game, options) => keep('GoodsHotSkinsDataKey', callApi(getHotSkins, null, options)),
};

/** The stored lists of a game, in the language in use. What is missing is asked for, all of it at once. */
export function useGoodsLists(steamGameId: string): {
  lists: GoodsLists | undefined;
  failure: Failure | undefined;
  retry: () => void;
} {
  const isDota = steamGameId === '570';
  const language = useLanguage();
  const isReadable = useStored('GoodsDataLanguage') === language;
  const types = useStored(isDota ? 'Gota2GoodsTypeDataKey' : 'GoodsTypeDataKey');
  const properties = useStored(isDota ? 'Gota2GoodsPropertyDataKey' : 'GoodsPropertyDataKey');
  const colours = useStored('GoodsColorDataKey')?.Colors;
  const hotSkins = useStored('GoodsHotSkinsDataKey');

  const isWhole = isReadable && !!types && !!properties && (isDota || (!!colours && !!hotSkins));
  const needed: (keyof GoodsLists)[] = isDota
    ? ['types', 'properties']
    : ['types', 'properties', 'colours', 'hotSkins'];
  const { error, refetch } = useQuery<true, Failure>({
    queryKey: ['goods lists', steamGameId, language],
    queryFn: () => Promise.all(needed.map((list) => goodsLists[list](steamGameId, { isQuery: true }))).then(() => true),
    enabled: !isWhole,
  });
  return {
    lists: isWhole
      ? { types, properties, colours: isDota ? [] : colours!, hotSkins: isDota ? [] : hotSkins! }
      : undefined,
    failure: error ?? undefined,
    retry: () => void refetch(),
  };
}
