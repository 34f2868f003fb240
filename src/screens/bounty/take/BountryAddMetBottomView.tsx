import { Button } from '@/components/buttons/Button';
import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { BottomBar } from '@/components/layout/BottomBar';
import { useChosenRows } from '@/components/lists/useChosenRows';
import { Sheet } from '@/components/overlays/Dialog';
import { NamedPrice } from '@/components/text/NamedPrice';
import { sameId, type Id } from '@/core/helpers/sameId';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { wearText } from '@/trade/formulas/records';
import { MaterialCell } from '@/trade/furnace/MaterialCell';
import { findStockForSlot } from '../api';
import type { BountyStockItem } from '../records';

export interface BountyStockParams {
  SteamId: string;
  /** The id of the slot. */
  MatId: Id;
  /** The items that are already in a slot. */
  AddedAssetIds: Id[];
  onChoose: (item: BountyStockItem) => void;
}

const idOf = ({ AssetId }: BountyStockItem) => String(AssetId);

/** Chooses an item of the Steam account for one slot of a bounty. */
export default function BountryAddMetBottomView() {
  const { SteamId, MatId, AddedAssetIds, onChoose } = useParams('/BountryAddMetBottomView');
  const page = usePage();
  const t = useTexts();
  const screen = useScreen();
  const list = usePagedList(findStockForSlot, { SteamId, MatId, AddedAssetIds }, { idOf });
  const { chosen, choose } = useChosenRows(list, idOf);
  const [selected] = chosen;

  const toggle = (item: BountyStockItem) => {
    if (!selected) choose([item]);
    else if (sameId(selected.AssetId, item.AssetId)) choose([]);
    else ToastUtil.showText(t('bounty_only_one'));
  };
  const renderRow = (item: BountyStockItem) => {
    const wear = wearText(item.Wear);
    return (
      <MaterialCell
        name={item.Name}
        label={`${item.Name}, ${wear}`}
        picture={{ propertyList: item.Propertys, goodsPic: item.Icon || item.GoodsImg, wearAmount: wear }}
        isSelected={sameId(selected?.AssetId, item.AssetId)}
        onPress={() => toggle(item)}
      >
        <NamedPrice name={t('bounty_reference')} amount={knownPrice(item.RefPrice)} size={16} />
      </MaterialCell>
    );
  };
  return (
    <Sheet
      isInScreen
      onClose={page.close}
      title={t('bounty_add')}
      style={{ height: screen.height * 0.8 }}
      bottom={
        <BottomBar>
          <Button title={t('cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
          <Button
            title={t('sure')}
            isDisabled={!selected}
            onPress={() => {
              page.close();
              if (selected) onChoose(selected);
            }}
            style={{ flex: 1 }}
          />
        </BottomBar>
      }
    >
      <GoodsGrid list={list} idOf={idOf} renderRow={renderRow} empty={t('furnace_no_stock')} />
    </Sheet>
  );
}
