import { StyleSheet, View } from 'react-native';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { SearchField } from '@/components/forms/SearchField';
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
  const selected = filters.findIndex(([each]) => each === filter);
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
      <View style={styles.filter}>
        <DropdownButton
          title={t(filters[selected]![1])}
          colour={colours.MainTitleColor}
          choices={filters.map(([, label]) => t(label))}
          selected={selected}
          onChoose={(index) => onFilter(filters[index]![0])}
        />
      </View>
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
  filter: { maxWidth: 130 },
});
