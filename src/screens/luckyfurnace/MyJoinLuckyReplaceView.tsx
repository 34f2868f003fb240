import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { GoodsPropertyTag } from '@/components/goods/GoodsPropertyTag';
import { legible } from '@/components/goods/labels';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { CS2 } from '@/core/account/selectedGame';
import { knownPrice } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { CommonWhite } from '@/core/theme/colours';
import { corner, tabularNums } from '@/core/theme/design';
import { gradeOfOutcome } from '@/trade/furnace/grades';
import { getMyLuckyFurnaces, LuckyState, type LuckyOutcome } from './api';
import {
  COLUMN_HEIGHT,
  LuckyProductAnimationView,
  OpenLuckReplaceNew,
  ReplaceingLottieView,
  useSlotWidth,
} from './art';
import { LuckyCard } from './LuckyCard';
import { LuckyResultModal, type LuckyResultHandle } from './LuckyResultModal';
import { furnaceRows, materialGrades, type ShownFurnace } from './rules';
import { useLuckyActions } from './useLuckyActions';

interface FilterRow {
  code: number;
  name: TextKey;
  colour?: string;
}
const any: FilterRow = { code: 0, name: 'no_limit' };

/** The options of each filter, and the title of its button while none is selected. */
const filters: Record<'Rarity' | 'Exterior' | 'State', { title: TextKey; rows: readonly FilterRow[] }> = {
  Rarity: { title: 'furnace_rarity_text', rows: [any, ...[...materialGrades].reverse()] },
  Exterior: {
    title: 'waiguan',
    rows: [
      any,
      { code: 1, name: 'zhanxinchuchang', colour: '#397439' },
      { code: 2, name: 'lueyoumosun', colour: '#59884F' },
      { code: 3, name: 'jiujingshachang', colour: '#F1AD4D' },
      { code: 4, name: 'posunbukan', colour: '#B7625F' },
      { code: 5, name: 'zhanhenleilei', colour: '#993A38' },
    ],
  },
  State: {
    title: 'furnace_state',
    rows: [
      any,
      { code: 1, name: 'furnace_carpool' },
      { code: 2, name: 'os_completed' },
      { code: 3, name: 'already_get_product' },
    ],
  },
};
type FilterName = keyof typeof filters;
const names = Object.keys(filters) as FilterName[];
const noFilter: Record<FilterName, number> = { Rarity: 0, Exterior: 0, State: 0 };

/** The outcome, with the winner if that is another user. */
function Outcome({ outcome, isLost }: { outcome: LuckyOutcome; isLost: boolean }) {
  const t = useTexts();
  const width = useSlotWidth();
  const { light, dark, colour } = gradeOfOutcome(outcome.Rarity);
  return (
    <View
      style={[
        styles.outcome,
        { width, borderColor: `${colour}90` },
        gradient(`linear-gradient(180deg, ${dark}, ${light}70)`),
      ]}
    >
      <Picture address={outcome.GoodImg} width={width - 6} height={50} fit="contain" />
      {!!outcome.Property?.length && <GoodsPropertyTag propertyList={outcome.Property} simplify game={CS2} />}
      {!isLost && (
        <AppText size={9} colour={CommonWhite} numberOfLines={1}>
          {t('already_get_product')}
        </AppText>
      )}
      <Price amount={knownPrice(outcome.RefPrice)} size={11} colour={CommonWhite} style={tabularNums} />
      {isLost && (
        <View style={styles.winner}>
          <Avatar address={outcome.LuckyUserHead} size={24} />
          <AppText size={9} colour={CommonWhite} align="center" numberOfLines={2}>
            {outcome.LuckyUsrName}
          </AppText>
        </View>
      )}
    </View>
  );
}

/** The lucky furnaces that the user has added a material to. */
export function MyJoinLuckyReplaceView() {
  const t = useTexts();
  const [chosen, choose] = useState(noFilter);
  const isFiltered = names.some((name) => chosen[name]);
  const list = usePagedList(getMyLuckyFurnaces, chosen, furnaceRows);
  const reveal = useRef<LuckyResultHandle>(null);
  const actions = useLuckyActions();

  const outcomeOf = ({ Id, Rarity, LuckyState: state, RealResult }: ShownFurnace) => {
    if (state === LuckyState.pooling) return <LuckyProductAnimationView type={Rarity} />;
    if (state === LuckyState.tradingUp) return <ReplaceingLottieView rarity={Rarity + 1} />;
    if (state === LuckyState.toOpen)
      return <OpenLuckReplaceNew rarity={Rarity + 1} clickOpenLuck={() => reveal.current?.showModal(Id)} />;
    if (RealResult && (state === LuckyState.won || state === LuckyState.lost))
      return <Outcome outcome={RealResult} isLost={state === LuckyState.lost} />;
    return null;
  };
  const renderRow = (furnace: ShownFurnace) => (
    <LuckyCard
      furnace={furnace}
      actions={actions}
      outcome={outcomeOf(furnace)}
      note={
        !!furnace.ReplaceTime && (
          <AppText size={9} tone="light" numberOfLines={1} style={tabularNums}>
            {t('lucky_replace_time', { time: furnace.ReplaceTime })}
          </AppText>
        )
      }
    />
  );
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.filters}>
        {names.map((name) => {
          const { title, rows } = filters[name];
          const row = rows.find(({ code }) => code === chosen[name])!;
          return (
            <DropdownButton
              key={name}
              title={t(row.code ? row.name : title)}
              colour={row.colour && legible(row.colour)}
              choices={rows.map((one) => ({ title: t(one.name), colour: one.colour && legible(one.colour) }))}
              onChoose={(at) => {
                const { code } = rows[at]!;
                if (code === chosen[name]) void list.refresh();
                else choose({ ...chosen, [name]: code });
              }}
            />
          );
        })}
      </View>
      <PagedList
        list={list}
        idOf={furnaceRows.idOf}
        renderRow={renderRow}
        empty={t('lucky_none_joined')}
        onClear={isFiltered ? () => choose(noFilter) : undefined}
      />
      <LuckyResultModal ref={reveal} />
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { height: 40, paddingHorizontal: 15, flexDirection: 'row', justifyContent: 'space-between' },
  outcome: {
    height: COLUMN_HEIGHT,
    borderWidth: 1,
    borderRadius: corner.s,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: 4,
  },
  winner: {
    ...StyleSheet.absoluteFill,
    padding: 4,
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
});
