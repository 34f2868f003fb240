import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import type { GameInfo } from '@/core/api/games';
import { useOwner } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { space, tabularNums } from '@/core/theme/design';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { filterOf } from './query';
import type { StoreListSettings } from './settings';
import { StoreRows } from './StoreRows';

interface StoreTabListProps {
  settings: StoreListSettings;
  userId: string;
  /** The shop's game, even if another game is selected in the meantime. */
  game: GameInfo | undefined;
}

/** A tab of the shop, with its listings of one kind and their sort and filter. */
export function StoreTabList({ settings, userId, game }: StoreTabListProps) {
  const t = useTexts();
  const gameId = game?.SteamGameID ?? CS2;
  const isSignedIn = !!useOwner();
  const [sortIndex, setSortIndex] = useState(0);
  const filter = useGoodsFilter(settings.filter, settings.filterFields);

  const sorts = settings.sorts.filter(({ isOfWear }) => !isOfWear || gameId === CS2);
  const { title, Sort, SortType } = sorts[sortIndex] ?? sorts[0]!;
  return (
    <>
      <StoreRows
        settings={settings}
        userId={userId}
        game={gameId}
        conditions={{ Sort, SortType, ...filterOf(settings, filter.conditions) }}
        onClear={filter.clear}
        mayAsk={isSignedIn || (!sortIndex && !filter.isOn)}
        header={(total) => (
          <View style={styles.bar}>
            <MenuButton
              title={t(title)}
              order={sortIndex ? SortType : 0}
              isOn={sortIndex > 0}
              choices={sorts.map((sort) => t(sort.title))}
              selected={sortIndex}
              onChoose={setSortIndex}
            />
            <View style={styles.count}>
              <Picture address={game?.GameIcon} width={20} height={20} />
              <AppText size={13} tone="sub" numberOfLines={1} style={tabularNums}>
                {t(settings.count)}
                {total !== undefined && ` ${total}${t('sy_sellamount')}`}
              </AppText>
            </View>
            <FilterButton isOn={filter.isOn} onPress={filter.open} />
          </View>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, paddingLeft: 9, flexDirection: 'row', alignItems: 'center' },
  count: { flex: 1, gap: space.xs, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
});
