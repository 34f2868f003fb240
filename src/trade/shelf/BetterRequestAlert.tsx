/*
 * Builds one sentence from translated pieces and two highlighted amounts, and passes the user's
 * choice to the caller's handlers. It keeps no state and doesn't close itself.
 */
import type { ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import type { AssetPriceInfo } from './api';
import type { ShelfItem } from './item';

interface BetterRequestAlertProps {
  info: AssetPriceInfo;
  row: ShelfItem;
  /**
   * Only changes the wording of the first piece.
   */
  isPreSale?: boolean;
  /** The item is already on sale. */
  isEdit: boolean;
  onSupply: () => void;
  /**
   * Runs on the cancel button, which here goes on with the user's own price, or changes it if the
   * item is already on sale. Dismissing the alert calls `onClose` instead.
   */
  onList: () => void;
  onClose: () => void;
}

/**
 * Nested in the sentence's text, so the amount flows and wraps with the words around it.
 */
const Amount = ({ children }: { children: ReactNode }) => (
  <AppText tone="price" bold>
    {children}
  </AppText>
);

/** Tells that a purchase request pays more than the user's price. The user can supply it, or list the item anyway. */
export function BetterRequestAlert({
  info,
  row,
  isPreSale,
  isEdit,
  onSupply,
  onList,
  onClose,
}: BetterRequestAlertProps) {
  const t = useTexts();
  return (
    <CommonAlert
      visible
      title={t('wenxintishi')}
      custom={
        <AppText style={{ marginTop: space.l, marginHorizontal: space.xl, lineHeight: 22 }}>
          {t(isPreSale ? 'request_is_higher_presale' : 'request_is_higher', { name: row.GoodsName })}
          <Amount>{toMoney(info.MaxPurchasePrice)}</Amount>
          {t('request_each')}
          <Amount>{toMoney(row.SellPrice)}</Amount>
          {t('request_sell')}
        </AppText>
      }
      cancel={t(isEdit ? 'os_change_price' : 'kc_available')}
      sure={t(isEdit ? 'delisting_goods_to_supply' : 'go_to_supply')}
      cancelClick={onList}
      sureClick={onSupply}
      closeClick={onClose}
    />
  );
}
