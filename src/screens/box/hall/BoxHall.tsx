import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Search from 'lucide-react-native/icons/search';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, topBarHeight, useScreen } from '@/core/theme/design';
import { getCaseHall } from '../api';
import { CaseGrid, idOfSet } from './CaseGrid';
import { FilterBar } from './FilterBar';

/** The titles of the sort orders. The first one has `SortValue` 1. */
const sorts: TextKey[] = ['box_sort_newest', 'box_sort_price', 'box_sort_single', 'box_sort_due', 'box_sort_lucky'];
const RULES = 55;

/** All sets of cases that are on sale. */
export default function BoxHall() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width, statusBarHeight } = useScreen();
  const [sort, setSort] = useState(0);
  const [isScrolled, setScrolled] = useState(false);
  const list = usePagedList(getCaseHall, { SearchValue: '', SortValue: sort + 1 }, { idOf: idOfSet });
  const header = statusBarHeight + topBarHeight;

  return (
    <View style={{ flex: 1 }}>
      {isScrolled ? (
        <View style={[styles.behind, { height: header, backgroundColor: colours.ItemBackGroundColor }]} />
      ) : (
        <View style={[styles.behind, { height: Math.min((width * 53) / 75, 320) }, art]} />
      )}
      <View style={[styles.header, { height: header, paddingTop: statusBarHeight }]}>
        <ClickImageView icon={ArrowLeft} label={t('back')} onPress={() => Router.pop()} />
        <AppText size={20} bold align="center" colour={CommonWhite} accessibilityRole="header" style={styles.title}>
          {t('box_hall')}
        </AppText>
        <ClickImageView
          icon={CircleHelp}
          label={t('box_rules')}
          onPress={() => page.push('/HelpByTypeDetails', { title: t('box_rules'), contentNo: RULES })}
        />
      </View>
      <Touchable hitSlop={0} onPress={() => page.push('/BoxSearch')} style={styles.search}>
        <Search size={16} color={colours.LightGrayTitleColor} />
        <AppText size={13} tone="light">
          {t('box_search_weapon_case')}
        </AppText>
      </Touchable>
      <FilterBar data={sorts.map((key) => t(key))} onFilter={setSort} style={{ marginTop: 10 }} />
      <CaseGrid
        list={list}
        onScroll={({ contentOffset }) => {
          const isNow = contentOffset.y > header;
          if (isNow !== isScrolled) setScrolled(isNow);
        }}
      />
    </View>
  );
}

/** The rays behind the header. */
const art = gradient(
  [
    'linear-gradient(to bottom, rgba(6, 15, 27, 0) 40%, #060F1B)',
    'linear-gradient(112deg, rgba(0, 174, 255, 0) 38%, rgba(0, 174, 255, 0.28) 46%, rgba(0, 174, 255, 0) 47%)',
    'linear-gradient(68deg, rgba(47, 107, 255, 0) 52%, rgba(47, 107, 255, 0.34) 60%, rgba(47, 107, 255, 0) 61%)',
    'radial-gradient(ellipse 70% 90% at 50% 0%, #14518C, #0A2038 70%, #060F1B)',
  ].join(', '),
);

const styles = StyleSheet.create({
  behind: { position: 'absolute', top: 0, left: 0, right: 0 },
  header: { paddingHorizontal: 4, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, letterSpacing: 2, textShadowColor: 'rgba(0, 174, 255, 0.9)', textShadowRadius: 10 },
  search: {
    height: 40,
    marginTop: 6,
    marginHorizontal: 15,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderWidth: 1,
    borderRadius: corner.s,
    borderColor: 'rgba(0, 174, 255, 0.35)',
    backgroundColor: 'rgba(10, 28, 48, 0.7)',
  },
});
