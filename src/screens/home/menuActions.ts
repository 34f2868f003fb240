import type { Id } from '@/core/helpers/sameId';
import { compareVersion } from '@/core/helpers/checks';
import { getFillterDefTitle } from '@/core/account/selectedGame';
import { readFields } from '@/core/numberFields';
import { AppScheme, BuildVersion, WEBSITE } from '@/core/settings';
import { guaranteeOf, type GoodsFilterSection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import type { HomeMenuEntry } from '@/core/api/homeMenu';

/** Menu addresses with this prefix contain an action for the app. */
export const MenuActionPrefix = `${WEBSITE}?`;

/** An action that opens the market with a preset filter. */
export interface HomeMenuAction {
  /** The filter to set: 1 type, 2 stickers, 3 rarity, 4 quality, 5 exterior, 6 trade guarantee. */
  type: number;
  /** The first app version that supports the action. */
  version?: string;
  TypeId?: Id;
  SubTypeId?: Id;
  Key?: string;
  Values?: string;
  GuaranteeStatus?: string | number;
}

/** What a menu opens: a web page, a link, the market, its filter, or a message to update the app. */
type MenuGoal =
  | { opens: 'page' | 'link'; address: string }
  | { opens: 'market' | 'filter'; selection: Partial<GoodsFilterSelection> }
  | { opens: 'update' };

const sections: Record<number, GoodsFilterSection> = {
  2: 'yinhua_gun',
  3: 'Rarity',
  4: 'Quality',
  5: 'Exterior',
  6: 'transaction_guarantee',
};

function selectionOf({
  type,
  TypeId,
  SubTypeId,
  Key,
  Values,
  GuaranteeStatus,
}: HomeMenuAction): Partial<GoodsFilterSelection> {
  const guaranteeStatus = guaranteeOf(GuaranteeStatus);
  const selection = {
    selectItemData: sections[type] ?? getFillterDefTitle(),
    ...(guaranteeStatus && { guaranteeStatus }),
  };
  if (type === 1 && TypeId)
    return {
      ...selection,
      goodsType: [{ TypeId, SubTypeId: SubTypeId ? [SubTypeId] : [] }],
    };
  if (type >= 3 && type <= 5 && Key && Values)
    return { ...selection, property: [{ IsQuery: true, IsShow: true, Sort: 1, Key, Values: [Values] }] };
  return selection;
}

function readAction(address: string): HomeMenuAction | undefined {
  try {
    const action: unknown = JSON.parse(address.split('?')[1] ?? '');
    return action && typeof action === 'object' && !Array.isArray(action)
      ? readFields(action as HomeMenuAction)
      : undefined;
  } catch {
    return undefined;
  }
}

/** What a tap on a menu opens; `undefined` for unknown actions. */
export function goalOf({ Url, Type, IsNewWindow }: HomeMenuEntry): MenuGoal | undefined {
  if (!Url) return undefined;
  if (Url.startsWith(AppScheme)) return { opens: 'link', address: Url };
  if (!Url.startsWith(MenuActionPrefix) || Number(Type) === 2) return { opens: 'page', address: Url };
  const action = readAction(Url);
  if (!action) return undefined;
  if (compareVersion(action.version, BuildVersion) === 1) return { opens: 'update' };
  return { opens: IsNewWindow && action.type !== 2 ? 'market' : 'filter', selection: selectionOf(action) };
}
