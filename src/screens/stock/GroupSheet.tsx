import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Sheet } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space, useScreen } from '@/core/theme/design';

interface GroupSheetProps {
  /** A note below the title. */
  note?: string;
  onClose: () => void;
  /** Content below the rows. */
  foot?: ReactNode;
  children: ReactNode;
}

/** The sheet that both account pickers share. */
export function GroupSheet({ note, onClose, foot, children }: GroupSheetProps) {
  const t = useTexts();
  const { height } = useScreen();
  return (
    <Sheet
      label={t('choose_account')}
      onClose={onClose}
      style={{ height: height * 0.8 }}
      header={<SheetHeader title={t('choose_account')} note={note} onClose={onClose} />}
      bottom={foot}
    >
      <ScrollView style={{ flex: 1 }}>{children}</ScrollView>
    </Sheet>
  );
}

interface GroupRowProps {
  /** An icon or picture before the name. */
  start: ReactNode;
  title: string;
  /** A label after the name. */
  tag?: string;
  end: ReactNode;
  /** Whether the row is ticked. Leave it out for a row that is a button. */
  isOn?: boolean;
  onPress: () => void;
}

export function GroupRow({ start, title, tag, end, isOn, onPress }: GroupRowProps) {
  return (
    <Touchable
      role={isOn === undefined ? 'button' : 'checkbox'}
      accessibilityState={{ checked: isOn }}
      hitSlop={0}
      onPress={onPress}
      style={{ height: 56, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
    >
      {start}
      <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
        {title}
      </AppText>
      {!!tag && (
        <AppText size="tiny" tone="theme" numberOfLines={1}>
          {tag}
        </AppText>
      )}
      <AppText style={{ flex: 1 }} />
      {end}
    </Touchable>
  );
}
