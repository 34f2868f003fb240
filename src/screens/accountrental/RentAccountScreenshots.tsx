import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { AccountPicture } from './api';

const COLUMNS = 5;
const ROWS = 4;
const ROW = 56;
const ON_PAGE = COLUMNS * ROWS;

/** Pictures of all items in the account, twenty on each page. */
export function RentAccountScreenshots({ pictures }: { pictures: readonly AccountPicture[] }) {
  const colours = useColours();
  const t = useTexts();
  const [index, setIndex] = useState(0);
  const pages = Array.from({ length: Math.ceil(pictures.length / ON_PAGE) }, (_, at) =>
    pictures.slice(at * ON_PAGE, (at + 1) * ON_PAGE),
  );
  // With only one page, the height fits its rows.
  const rows = Math.min(ROWS, Math.ceil(pictures.length / COLUMNS));
  return (
    <View style={{ gap: space.s }}>
      <View style={styles.title}>
        <AppText size="large" bold accessibilityRole="header">
          {t('ra_screenshots')}
        </AppText>
        <AppText size="small" tone="light" style={tabularNums}>
          {index + 1}/{pages.length}
        </AppText>
      </View>
      <View style={{ height: rows * ROW + 2 * space.s }}>
        <Pager
          canDrag
          index={index}
          onChange={setIndex}
          pages={pages.map((page) => () => (
            <View style={[styles.page, { backgroundColor: colours.ItemBackGroundColor }]}>
              {page.map(({ GoodsImage, GoodsName }, at) => (
                <View key={at} style={styles.cell}>
                  <Picture address={GoodsImage} width={54} height={40} />
                  <AppText size={9} tone="sub" numberOfLines={1} style={{ maxWidth: '100%' }}>
                    {GoodsName}
                  </AppText>
                </View>
              ))}
            </View>
          ))}
        />
      </View>
      {pages.length > 1 && (
        <View style={styles.dots}>
          {pages.map((_, at) => (
            <View
              key={at}
              style={[
                styles.dot,
                { backgroundColor: at === index ? colours.ThemeColor : colours.SubLightGrayTitleColor },
              ]}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: space.l, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  page: {
    marginHorizontal: space.m,
    height: '100%',
    paddingVertical: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    borderRadius: corner.l,
  },
  cell: { width: `${100 / COLUMNS}%`, height: ROW, paddingHorizontal: 2, alignItems: 'center' },
  dots: { gap: 6, flexDirection: 'row', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
