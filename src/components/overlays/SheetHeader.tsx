import type { ReactNode } from 'react';
import { View } from 'react-native';
import X from 'lucide-react-native/icons/x';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

interface SheetHeaderProps {
  title: string;
  /** Stands small under the title. */
  note?: string;
  onClose: () => void;
  /** What stands at the left end, such as a way back. */
  start?: ReactNode;
  /** The cross stands at the left end itself. */
  closesAtStart?: boolean;
}

/** The top of a sheet: what it is, and the way out. */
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
