import { useState } from 'react';
import { emit, useEvent, type SelectBarNotice } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { ProductState } from '@/trade/furnace/products/records';
import { SelectBar, type SelectBarButton } from '@/trade/selection/SelectBar';

/** What the bar asks of the products in stock. */
export enum ProductAction {
  selectAll = 0,
  preSale = 1,
  withdraw = 2,
  /** Sells the product to somebody who has asked for it. */
  supply = 5,
}

/** What it asks of the products that are being sold. */
export enum SellingAction {
  selectAll = 0,
  changePreSalePrice = 3,
  changePrice = 4,
}

/** The bar for selected products. It shows what the list in front has said last. */
export default function ProductBottomView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [{ selectNum = 0, totalNum = 0, type = -1, state = '', selectType }, setNotice] = useState<SelectBarNotice>({});
  useEvent('ProductSelectBottomChangeNoti', setNotice);
  if (!isFocused || !(selectNum > 0)) return null;
  const own = (action: ProductAction) => () => emit('ProductClickBottomChangeNoti', action);
  const selling = (action: SellingAction) => () => emit('ProductClickBottomChangeNoti', { type: action, state });

  const buttons: SelectBarButton[] = [];
  const present = Number(type);
  if (present === ProductState.inStock || present === ProductState.withdrawing) {
    if (selectType === 'supply')
      buttons.push({ title: t('product_supply'), kind: 'second', onPress: own(ProductAction.supply) });
    buttons.push(
      { title: t('sy_preSell'), kind: 'second', onPress: own(ProductAction.preSale) },
      {
        title: t('recover_replace_product'),
        isDisabled: present === ProductState.withdrawing,
        onPress: own(ProductAction.withdraw),
      },
    );
  } else if (present === ProductState.preSale)
    buttons.push({ title: t('os_change_price'), onPress: selling(SellingAction.changePreSalePrice) });
  else if (present === ProductState.onSale)
    buttons.push({ title: t('os_change_price'), onPress: selling(SellingAction.changePrice) });

  return (
    <SelectBar
      count={selectNum}
      total={totalNum}
      onSelectAll={state === '' ? own(ProductAction.selectAll) : selling(SellingAction.selectAll)}
      onClear={() => {
        setNotice({});
        emit('ProductCancelBottomChangeNoti', state);
      }}
      buttons={buttons}
      floatsCount={buttons.length > 1}
    />
  );
}
