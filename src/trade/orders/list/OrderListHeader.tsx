import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { SearchButton } from '@/components/buttons/SearchButton';
import { Touchable } from '@/components/buttons/Touchable';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { HeaderButton } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useColours } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';

interface OrderListHeaderProps {
  /** The types of orders. With several of them, their titles are tabs. */
  titles: readonly { title: string; isCurrent: boolean; onPress: () => void }[];
  /** A link to a related page. */
  link?: { title: string; onPress: () => void };
  placeholder: string;
  onSearch: () => void;
  /** Controls next to the search, such as the filter button. */
  children?: ReactNode;
}

/** The header of a page of orders, with titles and search. */
export function OrderListHeader({ titles, link, placeholder, onSearch, children }: OrderListHeaderProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const isChoice = titles.length > 1;
  return (
    <View style={{ paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={styles.header}>
        <HeaderButton label={t('back')} icon={ArrowLeft} onPress={() => Router.pop()} />
        <View role={isChoice ? 'tablist' : undefined} style={styles.titles}>
          {titles.map(({ title, isCurrent, onPress }) => (
            <Touchable
              key={title}
              role={isChoice ? 'tab' : 'heading'}
              accessibilityState={isChoice ? { selected: isCurrent } : undefined}
              disabled={!isChoice}
              hitSlop={0}
              onPress={onPress}
              style={styles.title}
            >
              <AppText
                size={isCurrent ? 'title' : 15}
                bold={isCurrent}
                tone={isCurrent ? 'main' : 'sub'}
                numberOfLines={1}
              >
                {title}
              </AppText>
            </Touchable>
          ))}
        </View>
        {link ? <HeaderLink {...link} /> : <View style={styles.side} />}
      </View>
      <View style={[styles.search, !children && { paddingRight: space.l }]}>
        <SearchButton
          placeholder={placeholder}
          onPress={onSearch}
          style={{ backgroundColor: colours.TagBackGroundColor }}
        />
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: topBarHeight, flexDirection: 'row', alignItems: 'center' },
  titles: { flex: 1, flexDirection: 'row', justifyContent: 'center' },
  title: { height: 44, flexShrink: 1, paddingHorizontal: space.s, justifyContent: 'center' },
  side: { width: 44 },
  search: { paddingLeft: space.l, paddingVertical: space.xs, flexDirection: 'row', alignItems: 'center' },
});
