import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsGridSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { BottomBar } from '@/components/layout/BottomBar';
import { PagedList } from '@/components/lists/PagedList';
import { Sheet } from '@/components/overlays/Layer';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { wearText } from '@/trade/formulas/records';
import { SelectedMark } from '@/trade/stock/marks';
import { findStockForSlot } from '../api';
import type { BountyStockItem } from '../records';

export interface BountyStockParams {
  SteamId: string;
  /** The slot. */
  MatId: string;
  /** In all slots. */
  AddedAssetIds: string[];
}

const idOf = ({ AssetId }: BountyStockItem) => AssetId;

interface BountyStockItemViewProps {
  item: BountyStockItem;
  isSelected: boolean;
  onPress: () => void;
}

function BountyStockItemView({ item, isSelected, onPress }: BountyStockItemViewProps) {
  const colours = useColours();
  const t = useTexts();
  const width = useCardWidth();
  return (
    <Touchable
      kind="plain"
      role="checkbox"
      aria-checked={isSelected}
      label={`${item.Name}, ${wearText(item.Wear)}`}
      hitSlop={0}
      onPress={onPress}
      style={[
        styles.cell,
        {
          width,
          backgroundColor: colours.TagBackGroundColor,
          borderColor: isSelected ? colours.ThemeColor : 'transparent',
        },
      ]}
    >
      <GoodsPicOnGradientLayer
        width={width - 2}
        gameId="730"
        propertyList={item.Propertys}
        goodsPic={item.Icon || item.GoodsImg}
        wearAmount={wearText(item.Wear)}
      />
      {isSelected && (
        <View style={styles.mark}>
          <SelectedMark />
        </View>
      )}
      <View style={styles.words}>
        <AppText size="small" bold numberOfLines={1}>
          {item.Name}
        </AppText>
        <AppText size="small" tone="sub" numberOfLines={1}>
          {t('bounty_reference')}
          <AppText size="small" tone="price">
            {`${RMB}${toMoney(item.RefPrice)}`}
          </AppText>
        </AppText>
      </View>
    </Touchable>
  );
}

/** The items of an account that fit one slot of a bounty: one is chosen. */
export default function BountryAddMetBottomView() {
  const { SteamId, MatId, AddedAssetIds } = useParams('/BountryAddMetBottomView');
  const key = useScreenKey();
  const t = useTexts();
  const screen = useScreen();
  const [selected, setSelected] = useState<BountyStockItem>();
  const list = usePagedList(findStockForSlot, { SteamId, MatId, AddedAssetIds }, { idOf });
  const close = () => Router.close(key);

  const toggle = (item: BountyStockItem) => {
    if (!selected) setSelected(item);
    else if (selected.AssetId === item.AssetId) setSelected(undefined);
    else ToastUtil.showText(t('bounty_only_one'));
  };
  const renderRow = (item: BountyStockItem) => (
    <BountyStockItemView item={item} isSelected={selected?.AssetId === item.AssetId} onPress={() => toggle(item)} />
  );
  return (
    <Sheet isInScreen onClose={close} label={t('bounty_add')} style={{ height: screen.height * 0.8 }}>
      <SheetHeader title={t('bounty_add')} onClose={close} />
      <PagedList
        list={{
          ...list,
          refresh: (options) => {
            setSelected(undefined);
            return list.refresh(options);
          },
        }}
        idOf={idOf}
        columns={2}
        renderRow={renderRow}
        loading={
          <View style={{ paddingHorizontal: gridGap / 2 }}>
            <GoodsGridSkeleton />
          </View>
        }
        empty={<CommonLoadingEmptyView title={t('furnace_no_stock')} />}
        contentStyle={{ paddingHorizontal: gridGap / 2 }}
      />
      <View style={{ marginBottom: -screen.insets.bottom }}>
        <BottomBar>
          <Button title={t('cancel')} isMain={false} onPress={close} style={{ flex: 1 }} />
          <Button
            title={t('sure')}
            isDisabled={!selected}
            onPress={() => {
              close();
              if (selected) emit('SJAddMetNoti', { ...selected, ID: MatId });
            }}
            style={{ flex: 1 }}
          />
        </BottomBar>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  cell: {
    marginHorizontal: gridGap / 2,
    marginBottom: gridGap,
    borderWidth: 1,
    borderRadius: corner.m,
    overflow: 'hidden',
  },
  mark: { position: 'absolute', top: 6, right: 6 },
  words: { paddingHorizontal: space.s, paddingVertical: 6, gap: 3 },
});
