import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Sheet } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space, useScreen } from '@/core/theme/design';

interface GroupSheetProps {
  /** Below the title. */
  note?: string;
  onClose: () => void;
  /** Below the rows. */
  foot?: ReactNode;
  children: ReactNode;
}

/** The sheet of both account pickers. */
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
  /** Before the name: an icon or a picture. */
  start: ReactNode;
  title: string;
  /** Behind the name. */
  tag?: string;
  end: ReactNode;
  /** Without it the row is a button. */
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
