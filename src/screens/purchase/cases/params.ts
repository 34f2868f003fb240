/** The items of one rarity that a case can drop. */
export interface CaseRarityGroup {
  /** The rarity's name as the server sends it, in either language. */
  name: string;
  color?: string;
  // the items; the field's name depends on the screen that opened this one
  list?: readonly { Icon?: string }[] | null;
  data?: readonly { Icon?: string }[] | null;
}

/** The parameters of "/PublishWeaponCasePurchase". */
export interface WeaponCasePurchaseParams {
  caseInfo?: { BoxHashName?: string; HashName?: string; Icon?: string; GoodsName?: string; MinPrice?: number };
  listData: readonly CaseRarityGroup[];
  /** The index of the initial rarity. */
  quality?: number;
  /** The name of the initial rarity. */
  qualityName?: string;
  /** 0 normal, 1 StatTrak. */
  category?: number;
  /** The index of the initial exterior. */
  exterior?: number;
  /** The trade-up that needs the items. The server then chooses rarity, quality and exterior. */
  formulaId?: string | number;
}
