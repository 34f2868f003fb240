import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import type { SubsidyNews } from './api';

const ROW = 52;
const SHOWN = 4;
const PACE = 1200;

/** The latest incomes of other users. Longer lists scroll by themselves. */
export function SubsidyFeed({ rows }: { rows: readonly SubsidyNews[] }) {
  const colours = useColours();
  const list = useRef<ScrollView>(null);
  const count = rows.length;
  useEffect(() => {
    if (count <= SHOWN) return undefined;
    let at = 0;
    const timer = setInterval(() => {
      at = (at + 1) % count;
      list.current?.scrollTo({ y: at * ROW, animated: true });
    }, PACE);
    return () => clearInterval(timer);
  }, [count]);
  return (
    <ScrollView ref={list} nestedScrollEnabled showsVerticalScrollIndicator={false} style={{ height: SHOWN * ROW }}>
      {rows.map(({ UserHade, UserName, SubSidyType, UserIncome }, at) => (
        <View key={at} style={styles.row}>
          <Avatar address={UserHade} size={28} />
          <AppText numberOfLines={1} style={{ width: 60 }}>
            {UserName}
          </AppText>
          <AppText tone="sub" numberOfLines={1} style={{ flex: 1 }}>
            {SubSidyType}
          </AppText>
          <AppText bold colour={colours.PriceColor} style={tabularNums}>
            {RMB}
            {UserIncome}
          </AppText>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ row: { height: ROW, gap: space.s, flexDirection: 'row', alignItems: 'center' } });
