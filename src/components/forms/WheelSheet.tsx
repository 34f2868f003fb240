import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Sheet } from '@/components/overlays/Dialog';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';

interface WheelSheetProps {
  title: string;
  onSure: () => void;
  onClose: () => void;
  /** The wheels, side by side. */
  children: ReactNode;
}

/** A sheet to choose something with one `Wheel` or several. */
export function WheelSheet({ title, onSure, onClose, children }: WheelSheetProps) {
  const t = useTexts();
  return (
    <Sheet
      title={title}
      onClose={onClose}
      bottom={<Button title={t('sure')} onPress={onSure} style={{ margin: space.l }} />}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l }}>{children}</View>
    </Sheet>
  );
}
