import { useEffect } from 'react';
import { View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { sameId } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { timed, usePagedList } from '@/core/net/pagedList';
import { useScreen } from '@/core/theme/design';
import { keepPresent, noSelection, selectAll } from '@/trade/selection/selection';
import { useBarCommands, useBarNotice } from '@/trade/selection/useBar';
import { useRowSelection, useSelectedIds, useSelection, type SelectionStore } from '@/trade/selection/useSelection';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import { CaseRole, getOpenedItems, ItemState, type BoxResultItem } from '../api';
import { BoxGoodsCard } from '../widgets/BoxGoodsCard';
import { EmptyCases } from '../widgets/Empty';
import { ItemStage, ReceiverRow } from '../widgets/ItemStage';
import { SelectMark } from '../widgets/SelectMark';
import { NoticeBanner } from '../widgets/NoticeBanner';
import { useRowsEnd } from '../widgets/useRowsEnd';

const idOf = ({ ID }: BoxResultItem): string => ID;
const paging = (pageIndex: number, pageSize: number) => ({ pageIndex, pageSize });

const PENDING = 1;

/** The width of a card, with two in a row. */
const useCardWidth = () => (useScreen().width - 45) / 2;

const notices: Record<number, TextKey> = {
  1: 'box_cabinet_notice_pending',
  2: 'box_cabinet_notice_retrieving',
  3: 'box_cabinet_notice_protecting',
};

interface BoxCabinetListProps {
  PageType: number;
  isInFront: boolean;
  GoodsType: GoodsTypeCondition[];
  Property: PropertyCondition[];
  /** Clears the filter. Undefined when none is set. */
  onClear?: () => void;
}

/** The user's items in one state. Pending ones can be selected. */
export function BoxCabinetList({ PageType, isInFront, GoodsType, Property, onClear }: BoxCabinetListProps) {
  const t = useTexts();
  const selection = useSelection();
  const cardWidth = useCardWidth();
  const list = usePagedList(
    getOpenedItems,
    { GameId: CS2, RoleType: CaseRole.buyer, PageType, GoodsType, Property },
    { idOf, paging, enrich: timed },
  );
  const { rows, key } = list;
  /** The items that can be selected. */
  const pending = rows.filter(({ Status }) => Status === ItemState.pending);
  useRowsEnd(rows);
  const notice = notices[PageType];

  useEffect(() => selection.set(noSelection), [selection, key]);
  // Keeps the selection when the list reloads, without items that are gone.
  useEffect(() => selection.set(keepPresent(selection.get(), pending, idOf)), [selection, pending]);

  const renderRow = (item: BoxResultItem, index: number) => (
    <CabinetCell key={item.ID} item={item} index={index} selection={selection} />
  );
  return (
    <>
      <PagedList
        list={list}
        idOf={idOf}
        columns={2}
        renderRow={renderRow}
        header={notice && <NoticeBanner text={t(notice)} />}
        loading={
          <Skeleton
            style={{
              paddingHorizontal: 15,
              gap: 12,
              flexDirection: 'row',
              flexWrap: 'wrap',
              justifyContent: 'space-between',
            }}
          >
            {[0, 1, 2, 3, 4, 5].map((at) => (
              <Bone key={at} width={cardWidth} height={Math.round(cardWidth * 0.88)} />
            ))}
          </Skeleton>
        }
        empty={<EmptyCases title={t('box_cabinet_empty_title')} />}
        onClear={onClear}
        contentStyle={{ paddingTop: notice ? 0 : 10 }}
      />
      {PageType === PENDING && (
        <Selected selection={selection} rows={pending} total={list.total} isInFront={isInFront} />
      )}
    </>
  );
}

interface SelectedProps {
  selection: SelectionStore;
  rows: readonly BoxResultItem[];
  total: number;
  isInFront: boolean;
}

/** Connects the selection to the bar above the tab bar. A separate component, so that a tap doesn't re-render the list. */
function Selected({ selection, rows, total, isInFront }: SelectedProps) {
  const page = usePage();
  const ids = useSelectedIds(selection);
  const selectData = ids.flatMap((id) => rows.find(({ ID }) => sameId(ID, id)) ?? []);
  useBarNotice('BoxCabinetBottomChangeNoti', isInFront ? { selectData, totalNum: total } : {});
  useBarCommands('BoxCabinetSelectNoti', (command) => {
    if (command === '0') selection.set(selectAll(rows, idOf, undefined, Infinity));
    if (command === '1') selection.set(noSelection);
    if (command === '2') page.navigate('/RetrieveStyleView', { items: selectData });
  });
  return null;
}

interface CabinetCellProps {
  item: BoxResultItem;
  index: number;
  selection: SelectionStore;
}

function CabinetCell({ item, index, selection }: CabinetCellProps) {
  const width = useCardWidth();
  const [isSelected, toggle] = useRowSelection(selection, item.ID);
  const isPending = item.Status === ItemState.pending;
  return (
    <View style={{ paddingLeft: index % 2 ? 7.5 : 15, paddingBottom: 12 }}>
      <BoxGoodsCard
        item={item}
        width={width}
        isSelected={isPending ? isSelected : undefined}
        onTapItem={isPending ? toggle : undefined}
        bottomSon={!isPending && <ReceiverRow item={item} />}
      >
        {isPending && <SelectMark isSelected={isSelected} />}
        <ItemStage item={item} />
      </BoxGoodsCard>
    </View>
  );
}
