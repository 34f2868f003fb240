import { useState } from 'react';
import { View } from 'react-native';
import { TickRow } from '@/components/forms/TickRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

interface TipDialogProps {
  title?: string;
  /** HTML from the server. */
  html?: string;
  /** The user goes on, and may not want to be told again. */
  onSure: (isSilenced: boolean) => void;
  onClose: () => void;
}

/** Explains an action before it is done, until the user has ticked "don't show again". */
export function TipDialog({ title, html, onSure, onClose }: TipDialogProps) {
  const t = useTexts();
  const [isSilenced, setSilenced] = useState(false);
  return (
    <CommonAlert
      visible
      title={title}
      htmlString={html}
      custom={
        <View style={{ marginTop: space.m, marginHorizontal: space.xl }}>
          <TickRow label={t('kc_no_remind_again')} isOn={isSilenced} onChange={setSilenced} />
        </View>
      }
      maskClosable={false}
      cancel={t('cancel')}
      closeClick={onClose}
      sureClick={() => onSure(isSilenced)}
    />
  );
}
