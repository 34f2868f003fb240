import { ItemRow } from '@/components/goods/ItemRow';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { space } from '@/core/theme/design';
import { OrderCard } from '@/trade/orders/list/OrderCard';
import { OrderList, OrderTabs } from '@/trade/orders/list/OrderList';
import { factsOfAssets } from '@/trade/orders/list/purchases';
import type { OrderRow, OrderSource } from '@/trade/orders/list/useOrderList';
import { roundGap, secondsOf } from '@/trade/orders/stateLine';
import { resellState } from '@/trade/orders/states';
import { StateLineText } from '@/trade/orders/StateLineText';
import { getResales, type ResaleQuery, type ResaleRow } from '../api';

const ON_SALE = 1;

/** Items of pre-sales that the user sells on. */
const resales: OrderSource<ResaleQuery, ResaleRow> = {
  call: getResales,
  idOf: ({ ID }) => String(ID),
  enrich: async (rows, signal) => {
    const facts = await factsOfAssets(
      rows.map(({ AssrtID }) => AssrtID),
      CS2,
      signal,
    );
    return rows.map((row) => ({ ...row, Asset: facts.get(String(row.AssrtID)) }));
  },
};

export function ResaleTabs() {
  const t = useTexts();
  return (
    <OrderTabs
      tabs={[
        { name: '0', title: t('ob_all') },
        { name: '1', title: t('resell_reselling') },
        { name: '2', title: t('resell_success') },
      ]}
      draw={(tab) => <ResaleList status={tab} />}
    />
  );
}

interface ResaleListProps {
  /** The tab: "0" all, "1" on sale, "2" sold. */
  status: string;
  word?: string;
}

export const ResaleList = ({ status, word = '' }: ResaleListProps) => (
  <OrderList
    source={resales}
    scope={status}
    conditions={{ ResellStatus: status, GoodsName: word }}
    renderRow={renderResale}
  />
);

const renderResale = (item: OrderRow<ResaleRow>, follow: (item: ResaleRow) => void) => (
  <ResaleItem item={item} onEnd={() => follow(item)} />
);

function ResaleItem({ item, onEnd }: { item: OrderRow<ResaleRow>; onEnd: () => void }) {
  const page = usePage();
  const t = useTexts();
  const { Asset, ResellStatus } = item;
  return (
    <OrderCard
      time={item.CreateTime}
      state={resellState(ResellStatus, t)}
      isOpen={ResellStatus === ON_SALE}
      onPress={() => page.push('/OrderResellDatail', { orderId: String(item.ID) })}
    >
      <ItemRow
        name={item.GoodsName}
        picture={{ goodsPic: item.GoodsImg, gameId: CS2, propertyList: Asset?.Property, CDTime: item.CdTime }}
        facts={Asset}
        end={<Price amount={item.Price} size="large" tone="main" />}
      />
      <TimeLeft item={item} onEnd={onEnd} />
    </OrderCard>
  );
}

/** The rest of the item's cool-down, while it is on sale. */
function TimeLeft({ item, onEnd }: { item: OrderRow<ResaleRow>; onEnd: () => void }) {
  const t = useTexts();
  const inSeconds = item.ResellStatus === ON_SALE ? secondsOf(item.ExceptionTime) : 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since: item.answeredAt } : undefined, onEnd);
  if (left <= 0) return null;
  const [stateText, stateTip] = roundGap(t('or_pay_all_for_buyer_tip'));
  return (
    <StateLineText
      line={{ stateText, stateTip }}
      left={left}
      size="small"
      style={{ marginTop: space.m, lineHeight: 18 }}
    />
  );
}
