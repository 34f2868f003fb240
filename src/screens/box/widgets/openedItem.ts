import { CaseWeaponTypeBg } from '@/core/helpers/tags';
import type { OpenedItem } from '../api';

const colours: Record<string, string> = {
  Rarity_Specical_Weapon: '#FFC93C',
  Rarity_Common_Weapon: '#B0C3D9',
  Rarity_Uncommon_Weapon: '#5E98D9',
  Rarity_Rare_Weapon: '#4B69FF',
  Rarity_Mythical_Weapon: '#8847FF',
  Rarity_Legendary_Weapon: '#DF60DD',
  Rarity_Ancient_Weapon: '#EB4B4B',
};

/** Reads an item's fields, whichever names the response uses. */
export function openedItem(item: OpenedItem) {
  const rarity = item.Rarity || item.Property?.find(({ Category }) => Category === 'Rarity')?.Value;
  const wear = item.WearValue || item.Wear;
  return {
    name: item.GoodsName || item.SPName || '',
    picture: item.GoodsImg || item.Img,
    wear: Number(wear) > 0 ? String(wear) : undefined,
    /** The colour of its rarity; gold for special items. */
    colour: colours[CaseWeaponTypeBg(rarity, item.IsSpecial) ?? ''],
  };
}
