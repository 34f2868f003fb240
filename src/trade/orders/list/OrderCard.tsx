import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NamedAvatar } from '@/components/images/NamedAvatar';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useColours, useIsDark } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

interface OrderCardProps {
  time?: string;
  /** The text for the state, which can contain a countdown. */
  state: ReactNode;
  /** The Steam account that receives or delivers the item. */
  partner?: { name: string; avatar: string };
  /** The order hasn't ended, so the top of the card is tinted. */
  isOpen: boolean;
  onPress: () => void;
  children: ReactNode;
}

const tint = {
  light: 'linear-gradient(to bottom, #FFEEDA, rgba(255, 238, 218, 0) 100px)',
  dark: 'linear-gradient(to bottom, #3A3027, rgba(58, 48, 39, 0) 100px)',
};

const styles = StyleSheet.create({
  partner: { flexGrow: 1, flexShrink: 0, flexBasis: 16 },
});

/** The card of an order in a list: time and state, above the item. */
export function OrderCard({ time, state, partner, isOpen, onPress, children }: OrderCardProps) {
  const colours = useColours();
  const isDark = useIsDark();
  return (
    <View style={{ paddingTop: space.s, paddingHorizontal: space.l }}>
      <Touchable
        hitSlop={0}
        onPress={onPress}
        style={[
          {
            padding: space.m,
            borderRadius: corner.l,
            overflow: 'hidden',
            backgroundColor: colours.ItemBackGroundColor,
          },
          isOpen && gradient(isDark ? tint.dark : tint.light),
        ]}
      >
        <View
          style={{
            marginBottom: space.m,
            columnGap: space.s,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
            // A long state wraps onto its own line, and is aligned left there.
            flexWrap: partner ? 'nowrap' : 'wrap',
            rowGap: 2,
          }}
        >
          <AppText size="small" tone="light" style={[tabularNums, partner && { flexShrink: 0 }]}>
            {time}
          </AppText>
          {partner && (
            // The name shrinks first, since time and state are more important.
            <NamedAvatar address={partner.avatar} name={partner.name} style={styles.partner} />
          )}
          <AppText size={13} tone="price" numberOfLines={1} style={{ flexShrink: 1 }}>
            {state}
          </AppText>
        </View>
        {children}
      </Touchable>
    </View>
  );
}
