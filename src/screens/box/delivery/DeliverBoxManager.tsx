import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { PagedList } from '@/components/lists/PagedList';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { timed, usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { CaseRole, getOpenedItems, type BoxResultItem } from '../api';
import { ArtPage } from '../widgets/ArtPage';
import { EmptyCases } from '../widgets/Empty';
import { NoticeBanner } from '../widgets/NoticeBanner';
import { useRowsEnd } from '../widgets/useRowsEnd';
import { DeliveryItem } from './DeliveryItem';

interface Tab {
  title: TextKey;
  PageType: number;
  notice?: TextKey;
}
const tabs: Tab[] = [
  { title: 'box_tab_to_send', PageType: 2, notice: 'box_notice_to_send' },
  { title: 'box_cabinet_tab_protecting', PageType: 3, notice: 'box_notice_protected' },
  { title: 'box_cabinet_tab_completed', PageType: 4 },
];

/** The items that buyers have retrieved from the owner's cases, by state. */
export default function DeliverBoxManager() {
  const t = useTexts();
  const colours = useColours();
  const [index, setIndex] = useState(0);
  return (
    <ArtPage title={t('box_master_center_shipment_Mgmt')} artHeight={44}>
      <View style={{ borderBottomWidth: 0.5, borderColor: colours.separatorColor }}>
        <PageTabs height={45} tabs={tabs.map(({ title }) => ({ title: t(title) }))} index={index} onPress={setIndex} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={tabs.map((tab, page) => () => <DeliverBoxList key={tab.title} tab={tab} canConfirm={page === 0} />)}
      />
    </ArtPage>
  );
}

const idOf = ({ ID }: BoxResultItem): string => ID;
const renderRow = (item: BoxResultItem, index: number) => <Cell item={item} index={index} />;

function Cell({ item, index }: { item: BoxResultItem; index: number }) {
  const { width } = useScreen();
  return (
    <View style={{ paddingLeft: index % 2 ? 7.5 : 15, paddingBottom: 12 }}>
      <DeliveryItem item={item} width={(width - 45) / 2} />
    </View>
  );
}

/** `canConfirm`: whether to show the button that opens the pending deliveries. */
function DeliverBoxList({ tab: { PageType, notice }, canConfirm }: { tab: Tab; canConfirm: boolean }) {
  const page = usePage();
  const t = useTexts();
  const { insets } = useScreen();
  const list = usePagedList(
    getOpenedItems,
    { GameId: CS2, RoleType: CaseRole.owner, PageType, GoodsType: [], Property: [] },
    { idOf, enrich: timed },
  );
  useRowsEnd(list.rows);
  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOf}
        columns={2}
        renderRow={renderRow}
        header={notice && <NoticeBanner text={t(notice)} />}
        empty={<EmptyCases title={t('box_no_deliveries')} />}
        contentStyle={{ paddingTop: notice ? 0 : 10 }}
      />
      {canConfirm && (
        <View style={{ paddingHorizontal: 15, paddingTop: 10, paddingBottom: 15 + insets.bottom }}>
          <Button title={t('box_confirm_token')} onPress={() => page.push('/InvoiceList')} />
        </View>
      )}
    </View>
  );
}
