import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { tabularNums } from '@/core/theme/design';
import { getWithdrawals, type WithdrawRecord } from './api';
import { RecordRow } from './RecordRow';
import { hasFailed, scheduleOf } from './schedule';

const idOf = ({ SerialNum }: WithdrawRecord) => SerialNum;

/** Withdrawals from the balance or from the purchase fund. */
export default function WithdrawRecords() {
  const { type } = useParams('/WithdrawRecords');
  const isFund = type !== 0;
  const list = usePagedList(getWithdrawals, { IsApp: true, Type: isFund ? 5 : 2 }, { idOf });
  const renderRow = (record: WithdrawRecord) => <WithdrawListItem record={record} isFund={isFund} />;
  return <PagedList list={list} idOf={idOf} renderRow={renderRow} />;
}

function WithdrawListItem({ record, isFund }: { record: WithdrawRecord; isFund: boolean }) {
  const page = usePage();
  const t = useTexts();
  return (
    <RecordRow
      title={t(isFund ? 'wallet_ask_withdraw' : 'wallet_withdraw')}
      time={record.CreateDate}
      onPress={() => page.push('/WithdrawDetails', { item: record })}
    >
      <AppText tone={hasFailed(record) ? 'danger' : 'main'}>{scheduleOf(record, t)}</AppText>
      <AppText size="large" bold style={tabularNums}>
        {toMoney(record.Amount)}
      </AppText>
    </RecordRow>
  );
}
