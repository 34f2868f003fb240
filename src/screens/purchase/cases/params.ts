/** What a case can drop, of one rarity. */
export interface CaseRarityGroup {
  /** In either language, as the server has sent it. */
  name: string;
  color?: string;
  // the items: their field depends on who has opened the screen
  list?: readonly { Icon?: string }[] | null;
  data?: readonly { Icon?: string }[] | null;
}

/** The parameters of "/PublishWeaponCasePurchase". */
export interface WeaponCasePurchaseParams {
  caseInfo?: { BoxHashName?: string; HashName?: string; Icon?: string; GoodsName?: string; MinPrice?: number };
  listData: readonly CaseRarityGroup[];
  /** The place of the rarity to begin with. */
  quality?: number;
  /** Its name. */
  qualityName?: string;
  /** 0 normal, 1 StatTrak. */
  category?: number;
  /** The place of the exterior to begin with. */
  exterior?: number;
  /** The trade-up that needs the items: the server names rarity, quality and exterior. */
  formulaId?: string | number;
}
