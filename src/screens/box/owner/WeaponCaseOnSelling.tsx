import { usePagedList } from '@/core/net/pagedList';
import { getCaseHall } from '../api';
import { CaseGrid, idOfSet } from '../hall/CaseGrid';
import { EmptyCases } from '../widgets/Empty';
import { FloatingRefresh } from '../widgets/FloatingRefresh';

/** The sets that an account has on sale. */
export function WeaponCaseOnSelling({ SteamId }: { SteamId: string }) {
  const list = usePagedList(getCaseHall, { SteamId }, { idOf: idOfSet });
  return (
    <>
      <CaseGrid list={list} empty={<EmptyCases />} hasButton />
      <FloatingRefresh bottom={50} onPress={() => void list.refresh()} />
    </>
  );
}
