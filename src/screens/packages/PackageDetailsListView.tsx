import { View } from 'react-native';
import { GoodsCard, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonListViewFooter } from '@/components/states/placeholders';
import { Price } from '@/components/text/Price';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { List } from '@/platform/list';
import type { PackageDetailItem } from '@/trade/packages/api';
import { pictureOfItem } from '@/trade/packages/PackageCard';

interface ListViewProps {
  data: readonly PackageDetailItem[];
  gotoGoodsDetail: (index: number) => void;
}

const keyOf = ({ AssetId }: PackageDetailItem) => AssetId;

/** Every item of a package. */
export function PackageDetailsListView({ data, gotoGoodsDetail }: ListViewProps) {
  const t = useTexts();
  const width = useCardWidth();
  const renderItem = ({ item, index }: { item: PackageDetailItem; index: number }) => (
    <View style={{ paddingTop: gridGap, paddingLeft: gridGap / 2 }}>
      <GoodsCard
        width={width}
        name={item.Name}
        picture={<GoodsPicOnGradientLayer width={width} {...pictureOfItem(item, t)} is2DView={!!item.View?.Front} />}
        price={<Price amount={knownPrice(item.RefPrice)} size={17} />}
        onPress={() => gotoGoodsDetail(index)}
      />
    </View>
  );
  return (
    <List
      data={data}
      keyExtractor={keyOf}
      renderItem={renderItem}
      numColumns={2}
      contentContainerStyle={{ paddingHorizontal: gridGap / 2 }}
      ListFooterComponent={<CommonListViewFooter state="end" tip={t('package_all_loaded')} />}
    />
  );
}
