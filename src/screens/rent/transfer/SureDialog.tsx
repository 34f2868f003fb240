import { useState } from 'react';
import { View } from 'react-native';
import { TickRow } from '@/components/forms/TickRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { Case, high } from './sections';

interface SureDialogProps {
  total: string;
  /** The whole rent, which the buyer earns if the item is returned. */
  rent: string;
  /** The buyer's compensation if the item isn't returned, and its maximum. */
  claim: string;
  most: string;
  onSure: () => void;
  onClose: () => void;
}

/** The confirmation before a purchase: what the buyer can earn, and lose. */
export function SureDialog({ total, rent, claim, most, onSure, onClose }: SureDialogProps) {
  const colours = useColours();
  const t = useTexts();
  const [isKnown, setKnown] = useState(false);
  return (
    <CommonAlert
      visible
      title={t('rent_notice_title')}
      custom={
        <View style={{ paddingHorizontal: space.l, paddingTop: space.m, gap: space.m }}>
          <AppText size={13} style={{ lineHeight: 20 }}>
            {t('transfer_sure_1')}
            {high(total)}
            {t('transfer_sure_2')}
          </AppText>
          <View
            style={{
              padding: space.m,
              gap: space.m,
              borderRadius: corner.m,
              backgroundColor: colours.TagBackGroundColor,
            }}
          >
            <Case title={t('transfer_case_1')} about={t('transfer_sure_returned')}>
              {t('transfer_sure_rent')}
              {high(rent)}
            </Case>
            <View style={{ height: 0.5, backgroundColor: colours.separatorColor }} />
            <Case title={t('transfer_case_2')} about={t('transfer_sure_kept')}>
              {t('transfer_sure_claim', { claim })}
              {high(most)}
            </Case>
            <AppText size="small" tone="danger" style={{ lineHeight: 17 }}>
              {t('transfer_sure_warning')}
            </AppText>
          </View>
          <TickRow label={t('transfer_sure_read')} isOn={isKnown} onChange={setKnown} />
        </View>
      }
      cancel={t('cancel')}
      sure={t('sy_confirm')}
      sureDisabled={!isKnown}
      sureClick={onSure}
      closeClick={onClose}
    />
  );
}
