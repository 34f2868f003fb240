import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';

interface SectionProps {
  title: string;
  /** A short explanation beside the title. */
  hint?: string;
  /** A tag or icon after the title. */
  mark?: ReactNode;
  /** A text on the right of the title. */
  note?: string;
  isOpenFirst?: boolean;
  /** The section can't be collapsed. */
  isFixed?: boolean;
  /** A button at the right end. */
  button?: ReactNode;
  children: ReactNode;
}

/** A collapsible section of a formula's page. */
export function Section({
  title,
  hint,
  mark,
  note,
  isOpenFirst = false,
  isFixed = false,
  button,
  children,
}: SectionProps) {
  const colours = useColours();
  const [isOpen, setOpen] = useState(isOpenFirst);
  const Arrow = isOpen ? ChevronDown : ChevronUp;
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <View style={[styles.bar, { borderColor: colours.separatorColor }]}>
        <Touchable
          disabled={isFixed}
          accessibilityRole={isFixed ? 'header' : 'button'}
          accessibilityState={isFixed ? undefined : { expanded: isOpen }}
          hitSlop={0}
          onPress={() => setOpen(!isOpen)}
          style={styles.heading}
        >
          <AppText bold numberOfLines={1} style={{ flexShrink: 1 }}>
            {title}
            {!!hint && (
              <AppText size="small" tone="light">
                {hint}
              </AppText>
            )}
          </AppText>
          {mark}
          <View style={styles.end}>
            {!!note && (
              <AppText size={13} tone="price" numberOfLines={1} style={tabularNums}>
                {note}
              </AppText>
            )}
            {!isFixed && <Arrow size={18} color={colours.LightGrayTitleColor} />}
          </View>
        </Touchable>
        {button}
      </View>
      {(isOpen || isFixed) && children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 15, gap: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 0.5 },
  heading: {
    flex: 1,
    height: 44,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  end: { flexGrow: 1, gap: space.xs, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
});
