import { useState } from 'react';
import { View } from 'react-native';
import { TickRow } from '@/components/forms/TickRow';
import { CommonAlert, type CommonAlertProps } from '@/components/overlays/CommonAlert';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

interface TipDialogProps extends Pick<
  CommonAlertProps,
  'title' | 'message' | 'htmlString' | 'isLoading' | 'sure' | 'sureDisabled'
> {
  /** Called when the user continues. `isSilenced`: they have ticked "don't show again". */
  onSure: (isSilenced: boolean) => void;
  /** Leave it out for a dialog with one button. */
  onClose?: () => void;
}

/** Shows a tip, usually before an action, with a box for "don't show again". */
export function TipDialog({ onSure, onClose, ...alert }: TipDialogProps) {
  const t = useTexts();
  const [isSilenced, setSilenced] = useState(false);
  const sure = () => onSure(isSilenced);
  return (
    <CommonAlert
      visible
      {...alert}
      custom={
        <View style={{ marginTop: space.m, marginHorizontal: space.xl }}>
          <TickRow label={t('kc_no_remind_again')} isOn={isSilenced} onChange={setSilenced} />
        </View>
      }
      maskClosable={false}
      cancel={onClose && t('cancel')}
      closeClick={onClose ?? sure}
      sureClick={sure}
    />
  );
}
