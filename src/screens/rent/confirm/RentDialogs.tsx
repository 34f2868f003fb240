import { useState } from 'react';
import { View } from 'react-native';
import { TickRow } from '@/components/forms/TickRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { AntiFraudTipDialog } from '@/trade/payment/AntiFraudTipDialog';
import { RentNoticeModal } from './RentNoticeModal';

/**
 * What the confirmation asks or tells: the rules for new renters, the fee of instalments, the question about fraud, why there is no credit,
 * and that no rent-free chance is left.
 */
export type RentQuestion = 'notice' | 'instalments' | 'fraud' | 'credit' | 'chances';

interface RentDialogsProps {
  asked: { kind: RentQuestion; text?: string; answer: (isYes: boolean) => void } | undefined;
  freeDays: number;
  onNoMoreRemind: () => void;
  needsFace: boolean;
  onFace: (isNow: boolean) => void;
}

export function RentDialogs({ asked, freeDays, onNoMoreRemind, needsFace, onFace }: RentDialogsProps) {
  const t = useTexts();
  const yes = () => asked?.answer(true);
  const no = () => asked?.answer(false);
  if (asked?.kind === 'notice') return <RentNoticeModal sureClick={yes} closeClick={no} />;
  if (asked?.kind === 'fraud') return <AntiFraudTipDialog tip={asked.text} sureClick={yes} closeClick={no} />;
  if (asked?.kind === 'instalments')
    return (
      <InstalmentNotice
        days={freeDays}
        sureClick={(isLast) => {
          if (isLast) onNoMoreRemind();
          yes();
        }}
        closeClick={no}
      />
    );
  if (asked)
    return (
      <CommonAlert
        visible
        title={t('rent_notice_title')}
        message={asked.text || t(asked.kind === 'credit' ? 'rent_no_credit' : 'rent_no_chances')}
        sure={t('got_it')}
        closeClick={no}
      />
    );
  return (
    <CommonAlert
      visible={needsFace}
      title={t('rent_notice_title')}
      message={t('rent_face_first')}
      cancel={t('cancel')}
      sure={t('rent_face_start')}
      closeClick={() => onFace(false)}
      sureClick={() => onFace(true)}
    />
  );
}

function InstalmentNotice({
  days,
  sureClick,
  closeClick,
}: {
  days: number;
  /** `isLast`: it isn't to be shown again. */
  sureClick: (isLast: boolean) => void;
  closeClick: () => void;
}) {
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
      sureClick={() => sureClick(isLast)}
      closeClick={closeClick}
    />
  );
}
