import { useState } from 'react';
import { View } from 'react-native';
import { SearchButton } from '@/components/buttons/SearchButton';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { PackageBar } from '@/trade/packages/PackageBar';
import { PackageList } from '@/trade/packages/PackageList';
import { usePackages } from '@/trade/packages/usePackages';

/** All packages on sale: several items of one seller at one price. */
export default function PackageZoneView() {
  const page = usePage();
  const t = useTexts();
  const GameId = useGame();
  const [word, setWord] = useState('');
  const { list, ...choices } = usePackages({ where: { GameId, GoodsName: word }, entry: 1, scope: GameId });
  const search = (next: string) => {
    if (next === word) void list.refresh();
    setWord(next);
  };
  return (
    <View style={{ flex: 1 }}>
      <View style={{ height: 52, paddingHorizontal: 15, paddingVertical: space.s }}>
        <SearchButton
          text={word}
          placeholder={t('sy_input_key')}
          onPress={() =>
            page.push('/HomeSearch', { type: 'buy', from: 'PackageZoneView', searchText: word, onSearch: search })
          }
          onClear={() => setWord('')}
        />
      </View>
      <PackageList
        list={list}
        header={<PackageBar {...choices} />}
        isFiltered={!!word || !choices.isAsBegun}
        onClear={choices.filter.clear}
      />
    </View>
  );
}
