import type { ReactNode } from 'react';
import X from 'lucide-react-native/icons/x';
import { Touchable } from '@/components/buttons/Touchable';
import { Floating } from '@/components/overlays/Floating';
import { CommonBlack, CommonWhite } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

/** Black over the whole screen, for pictures, with a button that closes it. */
export function PictureLayer({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const t = useTexts();
  const { insets } = useScreen();
  return (
    <Floating
      role="dialog"
      label={t('pictures')}
      onClose={onClose}
      style={{ top: 0, left: 0, right: 0, bottom: 0, backgroundColor: CommonBlack }}
    >
      {children}
      <Touchable
        label={t('close')}
        onPress={onClose}
        style={{
          position: 'absolute',
          top: insets.top + space.s,
          right: space.s,
          width: 44,
          height: 44,
          borderRadius: 22,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: '#00000077',
        }}
      >
        <X size={20} color={CommonWhite} />
      </Touchable>
    </Floating>
  );
}
