import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import X from 'lucide-react-native/icons/x';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

interface SheetHeaderProps {
  title: string;
  /** A small line below the title. */
  note?: string;
  onClose?: () => void;
  /** Puts the close button on the left. */
  closesAtStart?: boolean;
  /** Shows a back button on the left. */
  onBack?: () => void;
}

function Icon({ of: Of, label, onPress }: { of: typeof X; label: string; onPress: () => void }) {
  const colours = useColours();
  return (
    <Touchable
      label={label}
      hitSlop={0}
      onPress={onPress}
      style={{ width: 50, height: 50, alignItems: 'center', justifyContent: 'center' }}
    >
      <Of size={20} color={colours.SubTitleColor} />
    </Touchable>
  );
}

/** The header of a sheet: its title, and the buttons to close it or to go back. */
export function SheetHeader({ title, note, onClose, closesAtStart, onBack }: SheetHeaderProps) {
  const t = useTexts();
  const cross = onClose && <Icon of={X} label={t('close')} onPress={onClose} />;
  return (
    <View style={{ minHeight: 50, flexDirection: 'row', alignItems: 'center' }}>
      <View style={{ width: 50 }}>
        {closesAtStart ? cross : onBack && <Icon of={ArrowLeft} label={t('back')} onPress={onBack} />}
      </View>
      <View style={{ flex: 1, paddingVertical: space.s }}>
        <AppText size="title" bold accessibilityRole="header" align="center" numberOfLines={note ? 1 : 2}>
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
