import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { corner, space } from '@/core/theme/design';
import { getLuckyFurnaces } from './api';
import { LuckyProductAnimationView, StillProduct } from './art';
import { CreateCard, LuckyCard } from './LuckyCard';
import { furnaceRows, type ShownFurnace } from './rules';
import { useLuckyActions } from './useLuckyActions';

/** The server's id of the explanation about opening a furnace. */
const CREATE_TIP = 31;

/** The row that offers to open a new furnace. */
const CREATE = { Id: 'create' } as ShownFurnace;

/** The lucky furnaces of one grade that still have empty slots. */
export function LuckReplaceListView({ type }: { type: number }) {
  const page = usePage();
  const t = useTexts();
  const list = usePagedList(getLuckyFurnaces, { Rarity: type }, furnaceRows);
  const tip = useApiQuery(getTip, { tipType: CREATE_TIP }, { quiet: true });
  const actions = useLuckyActions();

  const create = async () => {
    if (await page.ask({ title: t('lucky_open_furnace'), htmlString: tip.data?.tipContent }))
      page.push('/AddGoodsContaier', { rarity: type });
  };
  const { rows, isEnd, isLoading, failure } = list;
  const canCreate = !failure && !isLoading && (!rows.length || (isEnd && !!rows[0]!.IsShowCreate));
  const renderRow = (furnace: ShownFurnace) =>
    furnace === CREATE ? (
      <CreateCard grade={type} outcome={<StillProduct type={type} />} onPress={() => void create()} />
    ) : (
      <LuckyCard
        furnace={{ ...furnace, Rarity: type }}
        actions={actions}
        outcome={<LuckyProductAnimationView type={type} />}
        note={
          furnace.IsUserJoin && (
            <AppText size={9} colour="#1E2023" style={joined}>
              {t('lucky_joined')}
            </AppText>
          )
        }
      />
    );
  return (
    <PagedList
      list={{ ...list, rows: canCreate ? [...rows, CREATE] : rows }}
      idOf={furnaceRows.idOf}
      renderRow={renderRow}
    />
  );
}

const joined = {
  paddingHorizontal: space.s,
  lineHeight: 16,
  borderRadius: corner.m,
  overflow: 'hidden',
  backgroundColor: '#FFCF6B',
} as const;
