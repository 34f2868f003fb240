import { useState } from 'react';
import { View } from 'react-native';
import { TickRow } from '@/components/forms/TickRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { space } from '@/core/theme/design';

interface InstalmentNoticeProps {
  /** The number of days for which instalments cost no fee. */
  days: number;
  user: string;
  answer: (isYes: boolean) => void;
}

/** Explains the fee of instalments, until the user chooses not to see it again. */
export function InstalmentNotice({ days, user, answer }: InstalmentNoticeProps) {
  const t = useTexts();
  const [isLast, setLast] = useState(false);
  return (
    <CommonAlert
      visible
      title={t('rent_notice_title')}
      custom={
        <View style={{ paddingHorizontal: space.xl, paddingTop: space.m, gap: space.xs }}>
          <AppText size={15} style={{ lineHeight: 22 }}>
            {t('rent_instalment_fee', { count: days })}
          </AppText>
          <TickRow label={t('rent_no_more_remind')} isOn={isLast} onChange={setLast} />
        </View>
      }
      cancel={t('cancel')}
      sure={t('rent_go_on')}
      sureClick={() => {
        if (isLast) stored.set(`${user}-hirePurchaseNoMoreRemind`, true);
        answer(true);
      }}
      closeClick={() => answer(false)}
    />
  );
}
