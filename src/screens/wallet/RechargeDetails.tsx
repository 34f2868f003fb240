import { FactRow } from '@/components/layout/FactRow';
import { RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { Price } from '@/components/text/Price';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { space } from '@/core/theme/design';
import type { RechargeRecord } from './api';

export interface RechargeDetailsParams {
  item: RechargeRecord;
}

export default function RechargeDetails() {
  const { item } = useParams('/RechargeDetails');
  const t = useTexts();
  return (
    <SettingsPage>
      <Price amount={item.Amount} size={34} tone="main" align="center" style={{ paddingVertical: space.xl }} />
      <RowGroup>
        <FactRow title={t('pay_type')} value={item.Account} />
        <FactRow title={t('pay_time')} value={item.CreateDate} />
        <FactRow title={t('recharge_num')} value={item.SerialNum} canCopy />
        <FactRow title={t('third_recharge_num', { account: item.Account })} value={item.ThirdOrderId} canCopy />
      </RowGroup>
    </SettingsPage>
  );
}
