import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleHelp from 'lucide-react-native/icons/circle-help';
import { hasMouse } from '@/platform/page';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { Drag } from './DragRows';

interface GroupSectionProps {
  title: string;
  isExpanded: boolean;
  /** The group's accounts can be moved to other groups. */
  isManaged: boolean;
  onPress: () => void;
  /** Leave it out if the accounts can't be moved now. */
  onManage?: () => void;
  /** Explains what groups are for. */
  onHelp?: () => void;
  /** Moves the group up or down in the list. */
  order?: Drag & {
    /** Buttons for users who can't drag; `undefined` at the top or bottom. */
    up?: () => void;
    down?: () => void;
  };
  /** The group's accounts, while it is expanded. */
  children: ReactNode;
}

/** A group of accounts, with a header that expands it. */
export function MoreSteamGroupSection({
  title,
  isExpanded,
  isManaged,
  onPress,
  onManage,
  onHelp,
  order,
  children,
}: GroupSectionProps) {
  const colours = useColours();
  const t = useTexts();
  const Arrow = isExpanded ? ChevronDown : ChevronRight;
  const move = (Icon: typeof ArrowUp, label: string, go: (() => void) | undefined) =>
    go && (
      <Touchable label={`${label}, ${title}`} hitSlop={0} onPress={go} style={styles.button}>
        <Icon size={16} color={colours.SubTitleColor} />
      </Touchable>
    );
  return (
    <View>
      <View
        style={[
          styles.header,
          { backgroundColor: order?.isDragged ? colours.SubBackGroundColor : colours.BackGroundColor },
        ]}
      >
        <Touchable
          label={title}
          aria-expanded={isExpanded}
          hitSlop={0}
          onPress={onPress}
          onLongPress={order?.startDrag}
          onPressOut={order?.endPress}
          delayLongPress={520}
          style={styles.title}
        >
          <Arrow size={18} color={colours.LightGrayTitleColor} />
          <AppText bold numberOfLines={1} style={styles.name}>
            {title}
          </AppText>
        </Touchable>
        {onHelp && (
          <Touchable label={t('group_help')} hitSlop={0} onPress={onHelp} style={styles.button}>
            <CircleHelp size={16} color={colours.LightGrayTitleColor} />
          </Touchable>
        )}
        <View style={styles.space} />
        {order && hasMouse() && (
          <>
            {move(ArrowUp, t('move_up'), order.up)}
            {move(ArrowDown, t('move_down'), order.down)}
          </>
        )}
        {onManage && (
          <Touchable hitSlop={0} onPress={onManage} style={styles.manage}>
            <AppText tone="theme">{t(isManaged ? 'cancel' : 'sy_friendsmanagement')}</AppText>
          </Touchable>
        )}
      </View>
      {isExpanded && children}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 48, paddingRight: space.l, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, height: 48, paddingLeft: space.m, gap: space.xs, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  space: { flex: 1 },
  button: { width: 36, height: 48, alignItems: 'center', justifyContent: 'center' },
  manage: { minWidth: 44, height: 48, alignItems: 'flex-end', justifyContent: 'center' },
});
