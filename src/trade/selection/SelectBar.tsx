import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { size as sizes, space, tabularNums, useScreen } from '@/core/theme/design';

export interface SelectBarButton {
  title: string;
  onPress: () => void;
  /** "main" is the main action, "plain" shows only text. */
  kind?: 'main' | 'second' | 'plain';
  /** A small tag over the corner of the button. */
  tag?: string;
  isDisabled?: boolean;
  isBusy?: boolean;
}

interface SelectBarProps {
  count: number;
  total: number | string;
  onSelectAll: () => void;
  /** The text on the left; by default "select all". */
  selectAllTitle?: string;
  /** Adds a "clear" button next to it. */
  onClear?: () => void;
  buttons: readonly SelectBarButton[];
  /** Shows the count above the bar, if the buttons leave no room for it. */
  floatsCount?: boolean;
}

/** The bar for selected rows. It covers the tab bar, including the safe area. */
export function SelectBar({
  count,
  total,
  onSelectAll,
  selectAllTitle,
  onClear,
  buttons,
  floatsCount = false,
}: SelectBarProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets, isNarrow } = useScreen();
  const size = isNarrow && buttons.length > 2 ? 'small' : undefined;
  const text = (title: string, onPress: () => void) => (
    <Touchable isInput hitSlop={0} onPress={onPress} style={styles.all}>
      <AppText size={size} numberOfLines={1}>
        {title}
      </AppText>
    </Touchable>
  );
  return (
    <View
      style={[
        styles.bar,
        { height: 54 + insets.bottom, paddingBottom: insets.bottom, backgroundColor: colours.ItemBackGroundColor },
      ]}
    >
      {floatsCount && (
        <View style={styles.above}>
          <AppText size="small" colour={CommonWhite} numberOfLines={1} style={[styles.pill, tabularNums]}>
            {`${t('selected_of')} ${count} / ${total}`}
          </AppText>
        </View>
      )}
      {text(selectAllTitle ?? t('sale_select_all'), onSelectAll)}
      {onClear && (
        <>
          <View style={{ width: 1, height: 12, backgroundColor: colours.separatorColor }} />
          {text(t('sale_cancel_select'), onClear)}
        </>
      )}
      <AppText size="small" tone="sub" numberOfLines={1} style={[styles.count, tabularNums]}>
        {floatsCount ? '' : `${count}/${total}`}
      </AppText>
      {buttons.map(({ title, onPress, kind = 'main', tag, isDisabled, isBusy }) => (
        <View key={title} style={styles.action}>
          {kind === 'plain' ? (
            <Touchable onPress={onPress} style={styles.all}>
              <AppText tone="sub" numberOfLines={1}>
                {title}
              </AppText>
            </Touchable>
          ) : (
            <Button
              commits
              title={title}
              height={36}
              isMain={kind === 'main'}
              isDisabled={isDisabled}
              isBusy={isBusy}
              onPress={onPress}
              titleStyle={size && { fontSize: sizes[size] }}
              style={size ? styles.smallButton : styles.button}
            />
          )}
          {!!tag && (
            <View style={styles.tag}>
              <AppText size={9} colour="#FFFFFF" numberOfLines={1} style={{ lineHeight: 13 }}>
                {tag}
              </AppText>
            </View>
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    boxShadow: '0 -1px 6px rgba(30, 40, 70, 0.07)',
  },
  all: { height: 44, justifyContent: 'center' },
  count: { flexGrow: 1, flexShrink: 1 },
  action: { flexShrink: 1 },
  button: { minWidth: 72, paddingHorizontal: space.m },
  smallButton: { minWidth: 52, paddingHorizontal: 6 },
  above: { position: 'absolute', left: 0, right: 0, top: -38, alignItems: 'center', pointerEvents: 'none' },
  pill: {
    height: 26,
    lineHeight: 26,
    paddingHorizontal: space.m,
    borderRadius: 13,
    overflow: 'hidden',
    backgroundColor: 'rgba(24, 24, 34, 0.94)',
  },
  tag: {
    position: 'absolute',
    top: -7,
    right: -2,
    paddingHorizontal: 4,
    borderRadius: 7,
    backgroundColor: '#EB4B4B',
    pointerEvents: 'none',
  },
});
