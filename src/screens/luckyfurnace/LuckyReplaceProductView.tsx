import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { DropdownButton } from '@/components/buttons/DropdownButton';
import { GoodsGrid } from '@/components/goods/GoodsGrid';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { explain } from '@/trade/links/explain';
import { openProduct } from '@/trade/furnace/products/openProduct';
import { ProductCard } from '@/trade/furnace/products/ProductCard';
import { ProductTotals } from '@/trade/furnace/products/ProductTotals';
import { productSorts } from '@/trade/furnace/products/records';
import {
  findAnotherFurnace,
  getLuckyProducts,
  getLuckyStatistics,
  joinWithProduct,
  openWithProduct,
  type AnotherFurnace,
  type LuckyProduct,
} from './api';

const HELP = 32;

const states: readonly { State: number; name: TextKey }[] = [
  { State: -1, name: 'ob_all' },
  { State: 1, name: 'recover_replace_producting' },
  { State: 2, name: 'already_recover_replace_product' },
];

const badges: Partial<Record<number, { text: TextKey; colour: string }>> = {
  1: { text: 'product_withdrawing', colour: '#C77A1E' },
  2: { text: 'product_withdrawn', colour: '#686D80' },
  3: { text: 'lucky_second_trade_up', colour: '#7A4FD0' },
};

const idOf = ({ Id }: LuckyProduct) => Id;

/** The items that the user has won in lucky furnaces. */
export function LuckyReplaceProductView() {
  const page = usePage();
  const t = useTexts();
  const [state, setState] = useState(0);
  const [sort, setSort] = useState(0);
  const { State } = states[state]!;
  const { SortType, SortValue } = productSorts[sort]!;
  const conditions = { State, SortType, SortValue };
  const list = usePagedList(getLuckyProducts, conditions, { idOf });
  const totals = useApiQuery(getLuckyStatistics, conditions, { quiet: true, keep: true });

  const join = useRowAction(async (LuckyRealId, name: string) => {
    const found = await ToastUtil.showLoading(callApi(findAnotherFurnace, { LuckyRealId }));
    const furnace = found?.LuckyFurnaceInfo;
    if (!furnace) throw emptyResponse();
    const isNew = found.IsShowCreate;
    const isSure = await page.ask({
      title: t('sys_tip'),
      message: isNew ? t('create_lucky_replace_tip') : undefined,
      textAlign: 'left',
      custom: <OfferedFurnace name={name} furnace={furnace} isNew={isNew} />,
      sure: t(isNew ? 'create_lucky_replace_btn' : 'join_lucky_replace_btn'),
    });
    if (!isSure) return;
    const { LuckyId, RealId, RarityNew } = furnace;
    const wayOut = { ifUnanswered: () => undefined };
    if (isNew) await callApi(openWithProduct, { LuckyRealId: RealId }, wayOut);
    else await callApi(joinWithProduct, { LuckyId, RealId }, wayOut);
    // Turns to the furnace's tab.
    if (page.isInFront()) emit('AddLuckSuccess', RarityNew < 1 ? 2 : RarityNew);
  });

  const renderRow = (product: LuckyProduct) => {
    const badge = badges[product.State];
    const isGone = product.State === 2 || product.State === 3;
    return (
      <ProductCard
        product={product}
        price={product.RefPrice}
        badge={badge && { text: t(badge.text), colour: badge.colour }}
        onOpen={isGone ? undefined : () => openProduct(product)}
        cover={
          product.State === 3 && (
            <View style={styles.used}>
              <AppText size={13} colour="#FF6B6B" align="center">
                {t('lucky_used_again')}
              </AppText>
            </View>
          )
        }
        button={
          product.IsCanCreate && (
            <Button
              title={t('join_lucky_replace_btn')}
              height={24}
              isBusy={join.isBusy(product.Id)}
              onPress={() => void join.run(product.Id, product.SPName)}
              titleStyle={{ fontSize: 11 }}
              style={styles.join}
            />
          )
        }
      />
    );
  };
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.bar}>
        <DropdownButton
          title={t(states[state]!.name)}
          choices={states.map(({ name }) => t(name))}
          selected={state}
          onChoose={setState}
        />
        <DropdownButton
          title={t(productSorts[sort]!.title)}
          choices={productSorts.map(({ title }) => t(title))}
          selected={sort}
          onChoose={setSort}
        />
        <View style={styles.help}>
          <ClickImageView
            icon={CircleHelp}
            label={t('lucky_products_help')}
            size={18}
            tintColor="rgba(255, 255, 255, 0.8)"
            onPress={() => void explain(page, HELP, t('lucky_products_help'))}
          />
        </View>
      </View>
      <GoodsGrid
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        header={list.rows.length ? <ProductTotals totals={totals.data} /> : null}
        empty={t('lucky_none_won')}
        onClear={state ? () => setState(0) : undefined}
      />
    </View>
  );
}

const Fact = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.fact}>
    <AppText size={15} tone="sub">
      {name}
    </AppText>
    <AppText size={15} align="right" style={{ flexShrink: 1 }}>
      {children}
    </AppText>
  </View>
);

/** The furnace that the product can be added to. */
function OfferedFurnace({ name, furnace, isNew }: { name: string; furnace: AnotherFurnace; isNew: boolean }) {
  const t = useTexts();
  const colours = useColours();
  const number = (count: number) => <AppText size={15} tone="price">{` ${count} `}</AppText>;
  return (
    <View style={styles.offer}>
      {!isNew && (
        <>
          <Fact name={t('create_repalce_num')}>{furnace.LuckyNum}</Fact>
          <Fact name={t('create_repalce_met_info')}>
            {t('lucky_count_added')}
            {number(furnace.AddCount)}
            {t('lucky_count_left')}
            {number(furnace.LeftCount)}
            {t('lucky_count_end')}
          </Fact>
          <Fact name={t('create_repalce_met_info')}>
            <AppText size={15} colour="#8FA4FF">
              {furnace.Rarity}
            </AppText>
            {'  '}
            <AppText size={15} colour="#F1AD4D">
              {furnace.Exterior}
            </AppText>
          </Fact>
        </>
      )}
      <AppText size="small" tone="sub" style={[styles.remark, { backgroundColor: colours.TagBackGroundColor }]}>
        {t(isNew ? 'lucky_furnace_create_agian_tip' : 'lucky_furnace_join_agian_tip', { name })}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 40, paddingHorizontal: 15, gap: space.xl, flexDirection: 'row', alignItems: 'center' },
  help: { marginLeft: 'auto', marginRight: -11 },
  used: {
    ...StyleSheet.absoluteFill,
    paddingTop: 26,
    paddingHorizontal: space.s,
    backgroundColor: 'rgba(30, 32, 35, 0.8)',
  },
  join: { minWidth: 60, paddingHorizontal: space.s },
  offer: { marginTop: space.l, marginHorizontal: space.xl, gap: space.m },
  fact: { gap: space.m, flexDirection: 'row', justifyContent: 'space-between' },
  remark: { padding: space.m, lineHeight: 18, borderRadius: corner.m, overflow: 'hidden' },
});
