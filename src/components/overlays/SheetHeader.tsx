import type { ReactNode } from 'react';
import { View } from 'react-native';
import X from 'lucide-react-native/icons/x';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

interface SheetHeaderProps {
  title: string;
  /** A small line below the title. */
  note?: string;
  onClose: () => void;
  /** The left side, such as a back button. */
  start?: ReactNode;
  /** Puts the close button on the left. */
  closesAtStart?: boolean;
}

/** The header of a sheet: its title and the close button. */
export function SheetHeader({ title, note, onClose, start, closesAtStart }: SheetHeaderProps) {
  const colours = useColours();
  const t = useTexts();
  const cross = (
    <Touchable
      kind="plain"
      label={t('close')}
      hitSlop={0}
      onPress={onClose}
      style={{ width: 50, height: 50, alignItems: 'center', justifyContent: 'center' }}
    >
      <X size={20} color={colours.SubTitleColor} />
    </Touchable>
  );
  return (
    <View style={{ height: 50, flexDirection: 'row', alignItems: 'center' }}>
      <View style={{ width: 50 }}>{closesAtStart ? cross : start}</View>
      <View style={{ flex: 1 }}>
        <AppText size="title" bold accessibilityRole="header" align="center" numberOfLines={1}>
          {title}
        </AppText>
        {!!note && (
          <AppText size="small" tone="light" align="center" numberOfLines={1}>
            {note}
          </AppText>
        )}
      </View>
      <View style={{ width: 50 }}>{!closesAtStart && cross}</View>
    </View>
  );
}
