import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { withTimeout } from '@/core/helpers/withTimeout';
import { sameId } from '@/core/helpers/sameId';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { useRowAction } from '@/core/net/actions';
import { timed, usePagedList } from '@/core/net/pagedList';
import { corner, space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { ReplaceResultRevealModal, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { cancelBounty, confirmBounty, findOwnBounties, getBountyState, markBountySeen } from '../api';
import { BountyList } from '../lists';
import { unpaidBounty } from '../rate';
import { BountyState, type OwnBounty } from '../records';
import { BountyTabs } from './BountyTabs';
import { MyBountyItem } from './MyBountyItem';
import { ToastUtil } from '@/core/ToastUtil';

const titles: readonly TextKey[] = ['sj_waite_accept_order', 'furnace_trade_up', 'furnace_publicly', 'os_completed'];
/** The `PageType` of bounties that no worker has taken yet. These can be cancelled. */
const OPEN = 1;
const BUTTON = 80;

interface MyBountyViewProps {
  type: number;
  searchText: string;
}

function MyBountyView({ type, searchText }: MyBountyViewProps) {
  const page = usePage();
  const t = useTexts();
  const list = usePagedList(
    findOwnBounties,
    { SearchKey: searchText, PageType: type },
    { idOf: ({ ID }) => ID, enrich: timed },
  );
  const [opened, setOpened] = useState('');
  const reveal = useRef<RevealHandle>(null);

  const pay = useRowAction(async (ID, { MatsPrice, RewardMoney }: OwnBounty) => {
    // The payment may have been confirmed since the row was loaded. Servers needn't report the state of unpaid bounties.
    const now = await ToastUtil.showLoading(withTimeout(callApi(getBountyState, { SJId: ID }, { quiet: true })));
    if (now?.Status && now.Status !== BountyState.unpaid) return reload();
    return getGotoCashDesk(page, {
      type: CashDeskType.payBounty,
      orderIds: [ID],
      alias: unpaidBounty(RewardMoney),
      money: MatsPrice,
    });
  });
  const confirm = useRowAction((sjNum) => callApi(confirmBounty, { sjNum }));
  const cancel = useRowAction(async (sjNum) => {
    await callApi(cancelBounty, { sjNum });
    list.edit(sjNum, null);
  });
  const seen = useRowAction(async (sjNum) => {
    await callApi(markBountySeen, { sjNum });
    list.edit(sjNum, { Checked: true });
  });

  const renderRow = (item: OwnBounty) => (
    <View style={[styles.row, cancel.isBusy(item.ID) && { opacity: 0.5 }]}>
      <SwipeRow
        actions={[
          {
            label: t('cancel'),
            colour: '#F19940',
            onPress: () => {
              setOpened('');
              void cancel.run(item.ID);
            },
          },
        ]}
        buttonWidth={BUTTON}
        isOpen={sameId(opened, item.ID)}
        onChange={(isOpen) => setOpened(isOpen ? item.ID : '')}
        isLocked={type !== OPEN}
      >
        <MyBountyItem
          item={item}
          payClick={(row) => void pay.run(row.ID, row)}
          makeSure={({ ID }) => void confirm.run(ID)}
          checkFurnaceResult={(row) => void reveal.current?.showModal(row)}
          isBusy={pay.isBusy(item.ID) || confirm.isBusy(item.ID) || cancel.isBusy(item.ID)}
        />
      </SwipeRow>
    </View>
  );
  return (
    <>
      <BountyList list={list} renderRow={renderRow} searchText={searchText} empty="bounty_none_here" />
      <ReplaceResultRevealModal ref={reveal} onClosed={(isSeen, { ID = '' }) => void (isSeen && seen.run(ID))} />
    </>
  );
}

/** The bounties that the user has created. */
export function MyBountyContainer() {
  return (
    <BountyTabs
      titles={titles}
      canSwipe={false}
      renderList={(type, searchText) => <MyBountyView type={type} searchText={searchText} />}
    />
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: space.m, marginBottom: space.s, borderRadius: corner.m, overflow: 'hidden' },
});
