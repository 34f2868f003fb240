import { View } from 'react-native';
import { FactRow } from '@/components/layout/FactRow';
import { RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import type { WithdrawRecord } from './api';
import { hasArrived, hasFailed, scheduleOf } from './schedule';

export interface WithdrawDetailsParams {
  item: WithdrawRecord;
}

export default function WithdrawDetails() {
  const { item } = useParams('/WithdrawDetails');
  const t = useTexts();
  const colours = useColours();
  const failed = hasFailed(item);
  return (
    <SettingsPage>
      <View style={{ paddingVertical: space.xl, gap: space.s }}>
        <Price amount={item.Amount} size={34} tone="main" align="center" />
        {!failed && (
          <AppText tone="light" align="center">
            {t('withdraw_fee_of', { money: toMoney(item.ServiceFee) })}
          </AppText>
        )}
      </View>
      <RowGroup tip={failed ? item.Remark : undefined}>
        <FactRow
          title={t('withdraw_schedule')}
          value={scheduleOf(item, t)}
          colour={failed ? colours.DangerColor : undefined}
        />
        <FactRow title={t('withdraw_to')} value={item.Account} />
        <FactRow title={t('withdraw_asked_at')} value={item.CreateDate} />
        {hasArrived(item) && <FactRow title={t('withdraw_arrived_at')} value={item.AccountTime} />}
        {hasArrived(item) && <FactRow title={t('withdraw_number')} value={item.SerialNum} canCopy />}
      </RowGroup>
    </SettingsPage>
  );
}
