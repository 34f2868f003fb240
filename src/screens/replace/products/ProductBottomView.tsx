import { useState } from 'react';
import { emit, useEvent, type SelectBarNotice } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { ProductState } from '@/trade/furnace/products/records';
import { SelectBar, type SelectBarButton } from '@/trade/selection/SelectBar';

/** The commands that the bar sends to the list of products in stock. */
export enum ProductAction {
  selectAll = 0,
  preSale = 1,
  withdraw = 2,
  /** Sells the product to a buyer with a purchase request. */
  supply = 5,
}

/** The commands that the bar sends to the list of products on sale. */
export enum SellingAction {
  selectAll = 0,
  changePreSalePrice = 3,
  changePrice = 4,
}

/** The bar for selected products. It shows the last event of the list in front. */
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
