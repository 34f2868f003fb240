import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { checkOverOneMonthTime } from '@/core/helpers/time';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';

interface RecordRowProps {
  title: string;
  time: string;
  /** The content on the right side. */
  children: ReactNode;
  onPress: () => void;
}

/** A row in the lists of recharges and withdrawals. */
export function RecordRow({ title, time, children, onPress }: RecordRowProps) {
  const colours = useColours();
  return (
    <Touchable
      hitSlop={0}
      onPress={onPress}
      style={{
        minHeight: 68,
        paddingHorizontal: space.l,
        paddingVertical: space.s,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderBottomWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <View style={{ flexShrink: 1, flexGrow: 1, gap: space.xs }}>
        <AppText size={15}>{title}</AppText>
        <AppText size="small" tone="light" style={tabularNums}>
          {checkOverOneMonthTime(time)}
        </AppText>
      </View>
      <View style={{ alignItems: 'flex-end', gap: space.xs, flexShrink: 1 }}>{children}</View>
    </Touchable>
  );
}
