import { Children, isValidElement, type ReactNode } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { CommonEB4B4B, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { Toggle, type ToggleProps } from './Toggle';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

/** The scroll view of a settings page. `bottom` adds space for what covers its end. */
export function SettingsPage({ bottom = 0, children }: { bottom?: number; children: ReactNode }) {
  const { insets } = useScreen();
  return (
    <ScrollView
      contentContainerStyle={{ padding: space.m, paddingBottom: insets.bottom + space.xl + bottom, gap: space.l }}
    >
      {children}
    </ScrollView>
  );
}

/** A field keeps its focus when a row appears above it. */
const keyOf = (row: ReactNode) => String(isValidElement(row) ? row.key : row);

/** Rows that belong together, on one card, with an optional heading above and a remark below. */
export function RowGroup({ title, tip, children }: { title?: string; tip?: string; children: ReactNode }) {
  const colours = useColours();
  const rows = Children.toArray(children);
  return (
    <View style={{ gap: space.s }}>
      {title && (
        <AppText size="small" tone="light" accessibilityRole="header" style={{ paddingHorizontal: space.l }}>
          {title}
        </AppText>
      )}
      <View style={{ borderRadius: corner.l, overflow: 'hidden', backgroundColor: colours.ItemBackGroundColor }}>
        {rows.map((row, index) => (
          <View key={keyOf(row)}>
            {index > 0 && (
              <View style={{ height: 0.5, marginLeft: space.l, backgroundColor: colours.separatorColor }} />
            )}
            {row}
          </View>
        ))}
      </View>
      {tip && (
        <AppText size="small" tone="light" style={{ paddingHorizontal: space.l, lineHeight: 18 }}>
          {tip}
        </AppText>
      )}
    </View>
  );
}

interface RowProps {
  title: string;
  /** The current value. */
  value?: string;
  /** Shows until something is chosen, as in a text field. */
  placeholder?: string;
  icon?: ReactNode;
  /** A red dot for something new. */
  showBadge?: boolean;
  height?: number;
  /** Makes it a radio button, with a check mark in place of the arrow. */
  isChosen?: boolean;
  /** Replaces the arrow at the right end. */
  end?: ReactNode;
  /** The help article that the row opens, in place of `onPress`. */
  id?: string;
  /** Adds what helps when an update fails. */
  showDetail?: boolean;
  onPress?: () => void;
}

/** A row with a title, its current value and an arrow. */
export function LeftTextRightTextAndImgView({
  title,
  value: chosen,
  placeholder,
  icon,
  showBadge,
  height = 52,
  isChosen,
  end,
  id,
  showDetail,
  onPress,
}: RowProps) {
  const colours = useColours();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const value = chosen || placeholder;
  return (
    <Touchable
      label={value ? `${title}, ${value}` : title}
      onPress={id ? () => Router.push('/HelpDetails', { id, title: t('helper_center') }) : onPress}
      hitSlop={0}
      {...(isChosen !== undefined && { role: 'radio', 'aria-checked': isChosen })}
      style={{
        minHeight: height,
        paddingVertical: space.s,
        paddingHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
      }}
    >
      {icon}
      <AppText size={15} numberOfLines={id ? 2 : undefined} style={{ flexGrow: 1, flexShrink: 1 }}>
        {title}
        {showDetail && (
          <AppText size="small" tone="light">
            {t('update_failed_tip')}
          </AppText>
        )}
      </AppText>
      {!!value && (
        <AppText
          size={isNarrow ? 'small' : 'text'}
          tone={placeholder && chosen ? 'main' : 'light'}
          numberOfLines={2}
          style={{ flexShrink: 1, minWidth: 40, textAlign: 'right' }}
        >
          {value}
        </AppText>
      )}
      {showBadge && <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: CommonEB4B4B }} />}
      {isChosen !== undefined ? (
        <View style={{ width: 20 }}>{isChosen && <Check size={20} color={colours.ThemeColor} />}</View>
      ) : end === undefined ? (
        <ChevronRight
          size={18}
          color={colours.SubLightGrayTitleColor}
          style={{ flexShrink: 0, marginRight: -space.xs, marginLeft: -space.s }}
        />
      ) : (
        end
      )}
    </Touchable>
  );
}

/** A row that is a button. */
export function ActionRow({
  title,
  colour,
  isBusy = false,
  onPress,
}: {
  title: string;
  colour?: string;
  isBusy?: boolean;
  onPress: () => void;
}) {
  const colours = useColours();
  return (
    <Touchable
      label={title}
      disabled={isBusy}
      aria-busy={isBusy}
      onPress={onPress}
      hitSlop={0}
      style={{ height: 52, alignItems: 'center', justifyContent: 'center' }}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={colours.LightGrayTitleColor} />
      ) : (
        <AppText size="large" colour={colour}>
          {title}
        </AppText>
      )}
    </Touchable>
  );
}

/** A row with a switch. */
export function SwitchRow({ title, ...toggle }: Omit<ToggleProps, 'label'> & { title: string }) {
  return (
    <View
      style={{
        minHeight: 52,
        paddingVertical: space.s,
        paddingHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
      }}
    >
      <AppText size={15} style={{ flex: 1 }}>
        {title}
      </AppText>
      <Toggle label={title} {...toggle} />
    </View>
  );
}
