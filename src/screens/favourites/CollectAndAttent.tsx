import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Touchable } from '@/components/buttons/Touchable';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { AttentListView } from './AttentListView';
import { CollectListView } from './CollectListView';

const titles: readonly TextKey[] = ['mine_goods_attention', 'mine_goods_collect'];
const lists = [AttentListView, CollectListView];

/** The tabs with the user's favourite listings and item types. */
export default function CollectAndAttent() {
  const colours = useColours();
  const t = useTexts();
  const { insets, isNarrow } = useScreen();
  const [tab, setTab] = useState(() => (stored.get('MyFavoriteLastPage') === 1 ? 1 : 0));
  const [managed, setManaged] = useState<readonly number[]>([]);

  const turnTo = (next: number) => {
    setTab(next);
    stored.set('MyFavoriteLastPage', next);
  };
  const isManaging = managed.includes(tab);

  return (
    <View style={[styles.page, { paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.bar}>
        <Touchable label={t('back')} hitSlop={0} onPress={() => Router.pop()} style={styles.back}>
          <ArrowLeft size={22} color={colours.MainTitleColor} />
        </Touchable>
        <View role="tablist" style={styles.tabs}>
          {titles.map((title, page) => (
            <Touchable
              key={title}
              role="tab"
              accessibilityState={{ selected: page === tab }}
              hitSlop={0}
              onPress={() => turnTo(page)}
              style={styles.tab}
            >
              <AppText
                size={isNarrow ? 'text' : 'large'}
                bold={page === tab}
                tone={page === tab ? 'main' : 'sub'}
                numberOfLines={1}
              >
                {t(title)}
              </AppText>
              <View style={[styles.line, page === tab && { backgroundColor: colours.ThemeColor }]} />
            </Touchable>
          ))}
        </View>
        <Touchable
          hitSlop={0}
          onPress={() => setManaged(isManaging ? managed.filter((page) => page !== tab) : [...managed, tab])}
          style={styles.manage}
        >
          <AppText tone="sub" numberOfLines={1}>
            {t(isManaging ? 'mine_complete' : 'mine_manage')}
          </AppText>
        </Touchable>
      </View>
      <Pager
        index={tab}
        onChange={turnTo}
        canSwipe={false}
        pages={lists.map((List, page) => () => <List isManage={managed.includes(page)} />)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { height: topBarHeight, flexDirection: 'row', alignItems: 'center' },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tabs: { flex: 1, flexDirection: 'row', justifyContent: 'center', gap: 6 },
  tab: { height: 44, paddingHorizontal: 8, justifyContent: 'center', alignItems: 'center', flexShrink: 1 },
  line: { position: 'absolute', bottom: 3, width: 20, height: 3, borderRadius: 2 },
  manage: { minWidth: 44, height: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
});
