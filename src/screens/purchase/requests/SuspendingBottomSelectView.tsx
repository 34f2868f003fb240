import { useState } from 'react';
import { usePurchaseFund } from '@/core/account/fund';
import { emit, useEvent, type SelectBarNotice } from '@/core/events';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { SelectBar } from '@/trade/selection/SelectBar';
import type { OwnRequest } from '../api';
import { nextStepOf, type NextStep } from './rules';

const steps = {
  recharge: ['ask_go_recharge', 'SuspendingBottomSelectGoCharge'],
  count: ['ask_edit_count', 'SuspendingBottomSelectEditCount'],
  open: ['ask_kaiqi', 'SuspendingBottomSelectOpen'],
} as const satisfies Record<NextStep, readonly [TextKey, string]>;

/**
 * The bar for selected requests that are paused. Its second button depends on what the first selected request needs.
 */
export default function SuspendingBottomSelectView({ isFocused }: { isFocused: boolean }) {
  const t = useTexts();
  const [{ selectData = [], totalNum = 0, editing }, setNotice] = useState<SelectBarNotice>({});
  useEvent('SuspendingBottomSelectNotify', setNotice);
  const isShown = isFocused && !!editing;
  const balance = usePurchaseFund(isShown).data?.Remaining;
  if (!isShown) return null;
  const [first] = selectData as readonly OwnRequest[];
  const [title, event] = first ? steps[nextStepOf(first, balance)] : [];
  return (
    <SelectBar
      count={selectData.length}
      total={totalNum}
      onSelectAll={() => emit('SuspendingBottomSelectAllNotify')}
      buttons={[
        { title: t('ask_zhongzhi'), kind: 'second', onPress: () => emit('SuspendingBottomSelectStop') },
        ...(title && event ? [{ title: t(title), onPress: () => emit(event) }] : []),
      ]}
    />
  );
}
