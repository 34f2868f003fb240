import { Touchable } from '@/components/buttons/Touchable';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { getStudentRecords, type StudentCertRecord } from './api';
import { stateTitle } from './student';

const idOf = ({ ApplyTime, State }: StudentCertRecord) => `${ApplyTime} ${State}`;
const renderRecord = (record: StudentCertRecord) => <RecordRow record={record} />;

/** The user's student certifications. */
export default function StudentAuthRecords() {
  const list = usePagedList(getStudentRecords, {}, { idOf });
  return <PagedList list={list} idOf={idOf} renderRow={renderRecord} />;
}

function RecordRow({ record }: { record: StudentCertRecord }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      hitSlop={0}
      onPress={() => page.push('/StudentAuthResult', { result: record })}
      style={{
        height: 64,
        paddingHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        borderBottomWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <AppText size={15}>{stateTitle(record, t)}</AppText>
      <AppText size="small" tone="light" style={tabularNums}>
        {record.ApplyTime}
      </AppText>
    </Touchable>
  );
}
