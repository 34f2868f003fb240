import type { Id } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { getRelationship, type RelatedGoods } from '@/core/api/itemTypes';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { getGoodsPropertyData } from '@/core/helpers/tags';
import type { OpenPage } from '@/core/navigation/page';

interface CaseRarityGroup {
  name: string;
  isUnusual: false;
  color?: string;
  list: (RelatedGoods & { isUnusual: false })[];
}

/** Groups a case's items by rarity, in the order of the response. Only the rarities of weapons can be requested. */
function byRarity(goods: readonly RelatedGoods[] | null | undefined): CaseRarityGroup[] {
  const groups = new Map<string, CaseRarityGroup>();
  for (const item of goods ?? []) {
    if (!getGoodsPropertyData(item.Rarity).length) continue;
    const color = item.Property?.findLast(({ Value }) => Value === item.Rarity)?.Color;
    const group = groups.get(item.Rarity) ?? { name: item.Rarity, isUnusual: false, color, list: [] };
    group.list.push({ ...item, isUnusual: false });
    groups.set(item.Rarity, group);
  }
  return [...groups.values()];
}

/** Opens a purchase request for the materials that a formula needs from one case. Run it in a `useRowAction`. */
export async function requestFromCase(page: OpenPage, hashName: string, formulaId: Id): Promise<void> {
  const found = await callApi(getRelationship, { steamGameId: CS2, hashName });
  if (!found) throw emptyResponse();
  page.push('/PublishWeaponCasePurchase', {
    caseInfo: found.CurrentGoods ?? undefined,
    listData: byRarity(found.RelationshipGoods),
    formulaId,
  });
}
