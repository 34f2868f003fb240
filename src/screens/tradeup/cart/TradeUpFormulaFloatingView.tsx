import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleX from 'lucide-react-native/icons/circle-x';
import Plus from 'lucide-react-native/icons/plus';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ToastUtil } from '@/core/ToastUtil';
import { CS2 } from '@/core/account/selectedGame';
import type { TradeUpMaterial } from '@/core/api/formulas';
import { sum } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, tabularNums, useScreen } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import {
  clearFormula,
  editedFormula,
  removeMaterial,
  simulationLines,
  stockIdsOf,
  useFormulaInProgress,
} from '@/trade/formulas/inProgress';
import { ResultMode } from '@/trade/formulas/params';
import { costOf, materialLimit, tagOf, wearOf } from '@/trade/formulas/records';
import { startSimulation } from '../api';

const HANDLE = 24;
const INFO = 56;
const START = 128;
/** The height of the collapsed cart, which lists leave free at their end. */
export const CART_HEIGHT = HANDLE + INFO;

/** The number and price of the materials. Their common rarity and quality are hidden if a button takes the place. */
function Summary({ formula, hasButton }: { formula: readonly TradeUpMaterial[]; hasButton: boolean }) {
  const t = useTexts();
  const [first] = formula;
  return (
    <View style={[styles.info, hasButton && { paddingRight: 15 + START }]}>
      <View style={{ flexShrink: 1 }}>
        <AppText bold style={tabularNums}>
          {`${t('materials')}${t('colon')}${formula.length}/${materialLimit(formula)}`}
        </AppText>
        <View style={styles.cost}>
          <AppText size="small" tone="light">{`${t('Cost_Estimated')}${t('colon')}`}</AppText>
          <Price amount={sum(...formula.map(costOf))} size={15} />
        </View>
      </View>
      {first && !hasButton && (
        <View style={styles.tags}>
          {(['Rarity', 'Quality'] as const).map((category) => {
            const tag = tagOf(first, category);
            return (
              <AppText key={category} size="small" bold colour={tag?.Color || undefined} numberOfLines={1}>
                {tag?.Value}
              </AppText>
            );
          })}
        </View>
      )}
    </View>
  );
}

function MaterialCell({ material, onRemove }: { material: TradeUpMaterial; onRemove: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const width = useEntryWidth();
  const name = material.GoodsName || material.SPName || '';
  return (
    <View style={{ width }}>
      <CommonSKUImg
        width={width}
        height={entryHeight(width)}
        goodsPic={material.Icon || material.GoodsImg}
        propertyList={material.Property}
        wearAmount={wearOf(material)}
      />
      <AppText size={11} tone="sub" numberOfLines={1} style={{ marginTop: space.xs }}>
        {name}
      </AppText>
      <Price amount={costOf(material)} size={13} />
      <Touchable isInput label={t('trade_up_remove', { name })} hitSlop={2} onPress={onRemove} style={styles.remove}>
        <CircleX size={20} color={colours.ItemBackGroundColor} fill={colours.SubTitleColor} />
      </Touchable>
    </View>
  );
}

/**
 * The cart: the formula in progress, at the bottom of screens that add materials. When expanded, it lists the materials
 * and can start the simulation.
 */
export function TradeUpFormulaFloatingView({ startsUnfolded = false }: { startsUnfolded?: boolean }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { height, insets } = useScreen();
  const width = useEntryWidth();
  const formula = useFormulaInProgress();
  const [isUnfolded, unfold] = useState(startsUnfolded);
  const limit = materialLimit(formula);
  const clear = async () => {
    if (await page.ask({ title: t('trade_up_clear_all'), sure: t('sy_confirm') })) clearFormula();
  };

  const { run: start, isBusy } = useAction(async () => {
    if (formula.length < limit) return ToastUtil.showBottomToast(t('trade_up_add_items', { count: limit }));
    const stockIds = stockIdsOf(formula);
    const results = await callApi(startSimulation, { Materials: simulationLines(formula), GameId: CS2 });
    unfold(false);
    page.push('/SimulationResultsDetails', {
      type: ResultMode.simulation,
      results,
      ...editedFormula(),
      isOneClickFurnace: stockIds.length > 0,
      stockIds,
    });
  });

  // Once the formula is complete, the collapsed cart also has the start button.
  const isReady = formula.length === limit && !isUnfolded;
  const startButton = (
    <Button
      title={t('trade_up_start')}
      height={40}
      isBusy={isBusy}
      onPress={() => void start()}
      style={{ width: START }}
    />
  );
  const Arrow = isUnfolded ? ChevronDown : ChevronUp;
  const head = (hasButton = false) => (
    <Touchable
      label={t(isUnfolded ? 'trade_up_fold' : 'trade_up_unfold')}
      accessibilityState={{ expanded: isUnfolded }}
      hitSlop={0}
      onPress={() => unfold(!isUnfolded)}
    >
      <View style={styles.handle}>
        <Arrow size={20} color={colours.LightGrayTitleColor} />
      </View>
      <Summary formula={formula} hasButton={hasButton} />
    </Touchable>
  );

  return (
    <>
      <View style={[styles.folded, floating, { paddingBottom: insets.bottom, backgroundColor: colours.FloatingColor }]}>
        {head(isReady)}
        {isReady && <View style={styles.start}>{startButton}</View>}
      </View>
      {isUnfolded && (
        <Sheet
          hasScroll
          maskClosable={false}
          onClose={() => unfold(false)}
          label={t('materials')}
          header={head()}
          bottom={
            <View style={[styles.foot, { borderColor: colours.separatorColor }]}>
              <Touchable
                disabled={!formula.length}
                onPress={() => void clear()}
                style={[styles.clear, !formula.length && { opacity: 0.4 }]}
              >
                <Trash2 size={17} color={colours.SubTitleColor} />
                <AppText tone="sub">{t('trade_up_clear_all_once')}</AppText>
              </Touchable>
              {startButton}
            </View>
          }
        >
          <ScrollView style={{ height: Math.min(500, height * 0.6) }} contentContainerStyle={styles.grid}>
            {formula.map((material, at) => (
              <MaterialCell key={at} material={material} onRemove={() => removeMaterial(at)} />
            ))}
            {formula.length < limit && (
              <Touchable hitSlop={0} onPress={() => unfold(false)} style={{ width }}>
                <View
                  style={[
                    styles.add,
                    {
                      height: entryHeight(width),
                      borderColor: colours.PlateGrayColor,
                      backgroundColor: colours.TagBackGroundColor,
                    },
                  ]}
                >
                  <Plus size={28} strokeWidth={1.6} color={colours.LightGrayTitleColor} />
                </View>
                <AppText size={11} tone="light" align="center" style={{ marginTop: space.xs }}>
                  {t('trade_up_continue_add', { count: limit - formula.length })}
                </AppText>
              </Touchable>
            )}
          </ScrollView>
        </Sheet>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  folded: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
  },
  handle: { height: HANDLE, alignItems: 'center', justifyContent: 'center' },
  info: {
    height: INFO,
    paddingHorizontal: 15,
    paddingBottom: space.s,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  start: { position: 'absolute', top: HANDLE, right: 15 },
  cost: { flexDirection: 'row', alignItems: 'baseline' },
  tags: { flexShrink: 1, alignItems: 'flex-end', gap: 2 },
  grid: {
    paddingHorizontal: 15,
    paddingVertical: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 13,
    rowGap: space.m,
  },
  remove: {
    position: 'absolute',
    top: -6,
    right: -8,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
  },
  add: {
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: corner.s,
    alignItems: 'center',
    justifyContent: 'center',
  },
  foot: {
    height: 60,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: 0.5,
  },
  clear: { height: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
});
