import { View } from 'react-native';
import { gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { Tile, TilePicture } from '@/components/goods/Tile';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { usePage } from '@/core/navigation/page';
import { List } from '@/platform/list';
import type { CollectibleEntry } from './api';
import type { CollectionsParams } from './params';

interface GoodsBoxListProps extends NonNullable<CollectionsParams> {
  itemData: readonly CollectibleEntry[] | null | undefined;
}

/** Cases and collections in three columns. A tap opens the contents. */
export function GoodsBoxList({ itemData, tradeType, gameId }: GoodsBoxListProps) {
  const page = usePage();
  const width = useCardWidth(3);
  const height = Math.round(width * 0.7);
  const renderItem = ({ item, index }: { item: CollectibleEntry; index: number }) => (
    <Touchable
      label={item.Name}
      hitSlop={0}
      pressedOpacity={0.9}
      onPress={() => page.push('/GoodsBoxDetail', { title: item.Name, hashName: item.HashName, tradeType, gameId })}
      style={{ width, marginBottom: gridGap, marginLeft: gridGap - ((index % 3) * gridGap) / 3, gap: 3 }}
    >
      <Tile width={width} height={height}>
        <TilePicture address={item.Icon} width={width} height={height} />
      </Tile>
      <AppText size={13} bold numberOfLines={item.EnglishName === item.Name ? 2 : 1}>
        {item.Name}
      </AppText>
      {item.EnglishName !== item.Name && (
        <AppText size="tiny" tone="sub" numberOfLines={1}>
          {item.EnglishName}
        </AppText>
      )}
    </Touchable>
  );
  return (
    <List
      data={itemData ?? []}
      keyExtractor={({ HashName }) => HashName}
      numColumns={3}
      renderItem={renderItem}
      ListHeaderComponent={<View style={{ height: 10 }} />}
      ListEmptyComponent={<CommonLoadingEmptyView />}
    />
  );
}
