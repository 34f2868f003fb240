import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { CommonListViewFooter } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { List } from '@/platform/list';
import { referenceText } from '@/trade/listings/listing';
import type { MergedItem } from './rules';

interface OverViewProps {
  data: readonly MergedItem[];
  clickOverViewItem: (item: MergedItem) => void;
}

const keyOf = ({ HashName }: MergedItem) => HashName;

/** A package's content by item types, with the number of each. */
export function PackageDetailsOverView({ data, clickOverViewItem }: OverViewProps) {
  const colours = useColours();
  const t = useTexts();
  const renderItem = ({ item }: { item: MergedItem }) => {
    return (
      <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
        <Touchable
          onPress={() => clickOverViewItem(item)}
          label={`${item.Name} ×${item.items.length}`}
          hitSlop={0}
          pressedOpacity={0.8}
          style={{ padding: space.m, gap: space.m, flexDirection: 'row', alignItems: 'center' }}
        >
          <SmallGoodsPicOnGradientLayer
            isViewType={1}
            goodsPic={item.GoodsImg || item.Icon}
            propertyList={item.Property}
          />
          <View style={{ flex: 1, gap: space.s }}>
            <View style={{ flexDirection: 'row', gap: space.s }}>
              <AppText numberOfLines={2} style={{ flex: 1, lineHeight: 19 }}>
                {item.Name}
              </AppText>
              <AppText tone="sub" style={tabularNums}>{`x${item.items.length}`}</AppText>
            </View>
            <AppText size="small" tone="sub" style={tabularNums}>
              {`${t('cankaojia')} ${referenceText(item.RefPrice, t)}`}
            </AppText>
          </View>
        </Touchable>
        <CommonSeparator leftMargin={10} rightMargin={10} bgColor="transparent" />
      </View>
    );
  };
  return (
    <List
      data={data}
      keyExtractor={keyOf}
      renderItem={renderItem}
      ListFooterComponent={<CommonListViewFooter state="end" tip={t('package_all_loaded')} />}
    />
  );
}
