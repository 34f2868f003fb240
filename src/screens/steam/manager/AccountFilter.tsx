import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Touchable } from '@/components/buttons/Touchable';
import { SearchField } from '@/components/forms/SearchField';
import { measure } from '@/components/overlays/Floating';
import { SortFilterModal, type SortFilterHandle } from '@/components/overlays/SortFilterModal';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';

/** "-1" all accounts, "0" the hidden ones, "1" those with a problem. */
export type Filter = '-1' | '0' | '1';
const filters: readonly [filter: Filter, label: TextKey][] = [
  ['-1', 'steam_all_account'],
  ['0', 'steam_hide_account'],
  ['1', 'steam_abnormal_account'],
];

interface AccountFilterProps {
  filter: Filter;
  onFilter: (filter: Filter) => void;
  typed: string;
  onType: (text: string) => void;
  onSearch: (text: string) => void;
}

/** Filters the accounts by name and state. */
export function AccountFilter({ filter, onFilter, typed, onType, onSearch }: AccountFilterProps) {
  const colours = useColours();
  const t = useTexts();
  const menu = useRef<SortFilterHandle>(null);
  const button = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const Arrow = isOpen ? ChevronUp : ChevronDown;

  const open = async () => {
    const { x, y, height } = await measure(button.current);
    setOpen(true);
    menu.current?.showSortFilterModal({
      titles: filters.map(([, label]) => t(label)),
      top: y + height,
      left: x,
      selectedIndex: filters.findIndex(([each]) => each === filter),
    });
  };
  const close = () => {
    menu.current?.hideSortFilterModal();
    setOpen(false);
  };
  return (
    <View style={[styles.bar, { backgroundColor: colours.ItemBackGroundColor }]}>
      <SearchField
        text={typed}
        onChange={onType}
        onSearch={() => onSearch(typed.trim())}
        onClear={() => onType('')}
        placeholder={t('steam_search_tip')}
        style={styles.search}
      />
      <Touchable ref={button} hitSlop={0} onPress={() => void open()} style={styles.filter}>
        <AppText size={13} numberOfLines={1}>
          {t(filters.find(([each]) => each === filter)![1])}
        </AppText>
        <Arrow size={14} color={colours.SubTitleColor} />
      </Touchable>
      <SortFilterModal
        ref={menu}
        tapSort={(index) => {
          close();
          onFilter(filters[index]![0]);
        }}
        closeClick={close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
  },
  search: { flex: 1 },
  filter: { height: 40, maxWidth: 130, flexDirection: 'row', alignItems: 'center', gap: 2 },
});
