import { View } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import Plus from 'lucide-react-native/icons/plus';
import { Touchable } from '@/components/buttons/Touchable';
import { gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { tileHeight } from '@/components/goods/Tile';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { MaterialSource } from '@/core/api/formulas';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { fitsFormula, useFormulaInProgress } from '@/trade/formulas/inProgress';
import { tagOf } from '@/trade/formulas/records';
import { deleteCustomItem, getCustomItems, type CustomItem } from '../api';
import { add } from '../cart/add';
import { useFlyIn } from '../cart/AddMaterialAnimationModal';
import { GridSkeleton, GridTip, MaterialCard, useGridStyle } from './MaterialCard';

const ADD = 'add';
type Row = CustomItem | typeof ADD;
const idOf = (row: Row) => (row === ADD ? ADD : String(row.ID));
const customId = ({ ID }: CustomItem) => String(ID);

function AddCell() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const width = useCardWidth();
  const [first] = useFormulaInProgress();
  return (
    <Touchable
      hitSlop={0}
      onPress={() =>
        page.push('/TradeUpAdd', {
          category: first && tagOf(first, 'Rarity')?.Value,
          quality: first && tagOf(first, 'Quality')?.Value,
        })
      }
      style={{
        width,
        minHeight: tileHeight(width) + 60,
        marginHorizontal: gridGap / 2,
        marginBottom: gridGap,
        gap: space.s,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderStyle: 'dashed',
        borderRadius: corner.m,
        borderColor: colours.SubLightGrayTitleColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <Plus size={34} strokeWidth={1.5} color={colours.LightGrayTitleColor} />
      <AppText tone="sub">{t('trade_up_add')}</AppText>
    </Touchable>
  );
}

function CustomCell({ item, onDelete }: { item: CustomItem; onDelete: (item: CustomItem) => void }) {
  const colours = useColours();
  const t = useTexts();
  const formula = useFormulaInProgress();
  const fly = useFlyIn();
  return (
    <MaterialCard
      isInput
      item={item}
      price={item.LowestPrice || undefined}
      isFaint={!fitsFormula(item, formula)}
      onPress={(picture) => add(item, MaterialSource.custom) && fly(picture, item.GoodsImg)}
    >
      <Touchable
        commits
        label={t('trade_up_custom_delete', { name: item.GoodsName ?? '' })}
        hitSlop={2}
        onPress={() => onDelete(item)}
        style={{
          position: 'absolute',
          top: -8,
          right: -8,
          width: 38,
          height: 38,
          alignItems: 'center',
          justifyContent: 'center',
        }}
      >
        <CircleX size={21} color={colours.ItemBackGroundColor} fill={colours.SubTitleColor} />
      </Touchable>
    </MaterialCard>
  );
}

/** The user's made-up items: an item type with a chosen wear. */
export function TradeUpCustom() {
  const t = useTexts();
  const contentStyle = useGridStyle();
  const list = usePagedList(getCustomItems, { GameId: CS2 }, { idOf: customId });

  /** Removes the item from the list at once, and puts it back if the request fails. */
  const remove = async (item: CustomItem) => {
    list.edit(customId(item), null);
    await callApi(deleteCustomItem, { CustomID: item.ID }).catch(showFailure);
  };
  const renderRow = (row: Row) =>
    row === ADD ? <AddCell /> : <CustomCell item={row} onDelete={(item) => void remove(item)} />;
  const rows: Row[] = list.isLoading || list.failure ? [] : [ADD, ...list.rows];
  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={{ ...list, rows } as unknown as PagedResult<Row>}
        idOf={idOf}
        typeOf={(row: Row) => (row === ADD ? ADD : 'item')}
        columns={2}
        renderRow={renderRow}
        header={<GridTip text={t('trade_up_custom_repeat_add')} />}
        loading={<GridSkeleton />}
        endTip={list.rows.length ? undefined : t('trade_up_custom_none')}
        contentStyle={contentStyle}
      />
    </View>
  );
}
