import { View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { useTexts } from '@/core/i18n/texts';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useScreen } from '@/core/theme/design';
import { getOpenRecords, getTopItems, type CaseOpenStat } from '../api';
import { CaseOpenStatRow } from '../case/CaseOpenStatRow';
import { SectionTitle } from '../case/SectionTitle';
import { TopItems } from '../case/TopItems';
import { EmptyCases } from '../widgets/Empty';
import { FloatingRefresh } from '../widgets/FloatingRefresh';

const renderRow = (item: CaseOpenStat) => (
  <View style={{ paddingHorizontal: 15 }}>
    <CaseOpenStatRow item={item} />
  </View>
);

/** The best items that an account has drawn, and the outcomes from each kind of case. */
export function WeaponCaseOpenRecord({ SteamId, HashName }: { SteamId: string; HashName: string }) {
  const t = useTexts();
  const { width } = useScreen();
  const tops = useApiQuery(getTopItems, { SteamId, TopsCount: 10, Is24Hours: false }, { quiet: true, empty: [] });
  const records = usePagedList(getOpenRecords, { SteamId, HashName }, { idOf: noId });
  const refresh = async () => void (await Promise.all([tops.refresh(), records.refresh()]));
  const isEmpty = !records.isLoading && !records.rows.length;
  return (
    <>
      <PagedList
        list={{ ...records, refresh }}
        idOf={noId}
        renderRow={renderRow}
        hasButton
        empty={<EmptyCases />}
        header={
          isEmpty ? null : (
            <View style={{ paddingHorizontal: 15 }}>
              <SectionTitle title={t('box_tops')} />
              <TopItems items={tops.data} hasFailed={!!tops.failure} width={(width - 60) / 3} />
              <SectionTitle title={t('box_records')} />
            </View>
          )
        }
      />
      <FloatingRefresh bottom={50} onPress={() => void refresh()} />
    </>
  );
}
