import { View } from 'react-native';
import Image from 'lucide-react-native/icons/image';
import Layers from 'lucide-react-native/icons/layers';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Store from 'lucide-react-native/icons/store';
import { FilterButton } from '@/components/buttons/FilterButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { SortButton } from '@/components/buttons/SortButton';
import { Touchable } from '@/components/buttons/Touchable';
import type { SearchScope } from '@/core/searchHistory';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';

/** -1 unsorted, 1 descending, 0 ascending. */
export type PriceSort = -1 | 0 | 1;

/** The sort after the next tap. */
export const nextPriceSort = (sort: PriceSort): PriceSort => (sort === -1 ? 1 : sort === 1 ? 0 : -1);

interface StockSearchViewProps {
  /** The list below the bar: the inventory, the quick sale, own listings, or rented-out items. */
  fromType: 'SteamStock' | 'SecondShipping' | 'Sell' | '出租';
  searchText: string;
  onSearch: (word: string) => void;
  priceSort: PriceSort;
  /** Leave it out to hide the sort button. The same applies to the switches below. */
  onPriceSort?: (sort: PriceSort) => void;
  /** Switches between large and small pictures. */
  onPressSelectView?: () => void;
  showBigImg?: boolean;
  onPressMergeView?: (merges: boolean) => void;
  merageStatus?: boolean;
  onPressFilter?: () => void;
  filterState?: boolean;
  onlineStateChange?: (isOnline: boolean) => void;
  onliseState?: boolean;
}

const scopes: Record<StockSearchViewProps['fromType'], SearchScope> = {
  SteamStock: '库存',
  SecondShipping: '秒出货',
  Sell: '出售',
  出租: '出租',
};

/** The bar above a list of own items, with search, price sort and view settings. */
export function StockSearchView(props: StockSearchViewProps) {
  const { fromType, searchText, priceSort, onPriceSort } = props;
  const t = useTexts();
  return (
    <View style={{ height: 48, paddingLeft: 15, paddingRight: 6, flexDirection: 'row', alignItems: 'center' }}>
      {props.onlineStateChange && (
        <Switch
          icon={Store}
          label="shop_online"
          isOn={!!props.onliseState}
          onPress={() => props.onlineStateChange!(!props.onliseState)}
        />
      )}
      <ListSearch scope={scopes[fromType]} word={searchText} onSearch={props.onSearch} />
      {onPriceSort && (
        <SortButton
          title={t('sale_jiage')}
          order={priceSort === 1 ? 2 : priceSort === 0 ? 1 : 0}
          onPress={() => onPriceSort(nextPriceSort(priceSort))}
        />
      )}
      {props.onPressSelectView && (
        <Switch
          icon={props.showBigImg ? Image : LayoutGrid}
          label="large_pictures"
          isOn={!!props.showBigImg}
          isPlain
          onPress={props.onPressSelectView}
        />
      )}
      {props.onPressMergeView && (
        <Switch
          icon={Layers}
          label="merge_same"
          isOn={!!props.merageStatus}
          onPress={() => props.onPressMergeView!(!props.merageStatus)}
        />
      )}
      {props.onPressFilter && <FilterButton isOn={props.filterState} onPress={props.onPressFilter} />}
    </View>
  );
}

interface SwitchProps {
  icon: typeof Layers;
  label: TextKey;
  isOn: boolean;
  /** The button is never highlighted, since its icon already shows the state. */
  isPlain?: boolean;
  onPress: () => void;
}

function Switch({ icon: Icon, label, isOn, isPlain = false, onPress }: SwitchProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      role="switch"
      label={t(label)}
      accessibilityState={{ checked: isOn }}
      hitSlop={0}
      onPress={onPress}
      style={{ width: 40, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Icon size={20} strokeWidth={2} color={isOn && !isPlain ? colours.ThemeColor : colours.SubTitleColor} />
    </Touchable>
  );
}
