import { useImperativeHandle, useRef, type Ref } from 'react';
import { SortFilterModal, type SortFilterHandle } from '@/components/overlays/SortFilterModal';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import type { TradeStatus } from './filterState';

/** The states of pre-sales, in the order of their numbers. */
export const preSaleStates = ['ob_all', 'kc_shangjia_zhong', 'hidden_text'] as const satisfies readonly TextKey[];

export interface PreSaleStatusHandle {
  showModal: (top: number, left: number, status: TradeStatus) => void;
  hideModel: () => void;
}

interface PreSaleStatusPopProps {
  onChange: (status: TradeStatus) => void;
  ref: Ref<PreSaleStatusHandle>;
}

/** The menu that filters pre-sales by their state. */
export function PreSaleStatusPop({ onChange, ref }: PreSaleStatusPopProps) {
  const t = useTexts();
  const menu = useRef<SortFilterHandle>(null);
  const hideModel = () => menu.current?.hideSortFilterModal();
  useImperativeHandle(ref, () => ({
    showModal: (top, left, status) =>
      menu.current?.showSortFilterModal({
        titles: preSaleStates.map((state) => t(state)),
        top: top + 6,
        left: left + 6,
        selectedIndex: status - 1,
      }),
    hideModel,
  }));
  return (
    <SortFilterModal
      ref={menu}
      closeClick={hideModel}
      tapSort={(index) => {
        hideModel();
        onChange((index + 1) as TradeStatus);
      }}
    />
  );
}
