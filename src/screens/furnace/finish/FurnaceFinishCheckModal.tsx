import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { List } from '@/platform/list';
import ChevronsRight from 'lucide-react-native/icons/chevrons-right';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tick } from '@/components/forms/TickRow';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { BottomBar } from '@/components/layout/BottomBar';
import { Sheet } from '@/components/overlays/Dialog';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { sameId } from '@/core/helpers/sameId';
import { accMul, knownPrice, money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { CommonF67027, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { wearText } from '@/trade/formulas/records';
import { compareTradeUp, type CheckedItem, type Comparison, type RecentTradeUp } from './api';

const GAP = 15;

function CheckItemView({ item }: { item: CheckedItem }) {
  const width = Math.floor((useScreen().width - 4 * GAP) / 3);
  return (
    <View style={{ width }}>
      <CommonSKUImg
        width={width}
        height={76}
        goodsPic={item.Icon}
        propertyList={item.Propertys}
        wearAmount={wearText(item.Wear)}
      />
      <AppText size={11} numberOfLines={1} style={{ marginTop: space.xs }}>
        {item.GoodsName}
      </AppText>
      <AppText size="tiny" tone="sub" numberOfLines={1}>
        {item.BoxName}
      </AppText>
      <Price amount={knownPrice(item.RefPrice)} size={13} />
    </View>
  );
}

/** An amount with its label. Long amounts wrap, so that none is cut off. */
const Value = ({ label, amount }: { label: string; amount: number | string | undefined }) => (
  <View style={styles.value}>
    <AppText size="small" tone="sub">
      {label}
    </AppText>
    <Price amount={amount} size={13} />
  </View>
);

interface TradeUpRowProps {
  tradeUp: RecentTradeUp;
  isSelected: boolean;
  onPress: () => void;
}

function TradeUpRow({ tradeUp, isSelected, onPress }: TradeUpRowProps) {
  const colours = useColours();
  const t = useTexts();
  const screen = useScreen();
  // 146 points wide, or less on narrow screens.
  const width = Math.min(146, Math.floor((screen.width - 2 * GAP - 18 - 16 - 3 * space.s) / 2));
  const height = Math.round((width * 87) / 146);
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      label={`${t('estimated_cost')} ${money(tradeUp.SimulatedValue)}, ${t('trade_up_real_price')} ${money(tradeUp.RealValue)}`}
      hitSlop={0}
      onPress={onPress}
      style={[styles.row, { borderColor: colours.separatorColor }]}
    >
      <Tick isOn={isSelected} size={18} />
      <View style={{ width }}>
        <CommonSKUImg
          width={width}
          height={height}
          goodsPic={tradeUp.SimulationImg}
          propertyList={tradeUp.SimulatedProperty}
          probability={accMul(tradeUp.SimulatedProbability, 100)}
        />
        <Value label={t('estimated_cost')} amount={tradeUp.SimulatedValue} />
      </View>
      <ChevronsRight size={16} color={colours.LightGrayTitleColor} />
      <View style={{ width }}>
        <CommonSKUImg
          width={width}
          height={height}
          goodsPic={tradeUp.RealImg}
          propertyList={tradeUp.Property}
          wearAmount={wearText(tradeUp.RealWear)}
        />
        <Value label={`${t('trade_up_real_price')}:`} amount={tradeUp.RealValue} />
      </View>
    </Touchable>
  );
}

interface FurnaceFinishCheckModalProps {
  furnaceID: string;
  records: readonly RecentTradeUp[];
  onClose: () => void;
}

/** Lets the owner select the trade-up for this furnace, and shows how it differs from the furnace. */
export function FurnaceFinishCheckModal({ furnaceID, records, onClose }: FurnaceFinishCheckModalProps) {
  const t = useTexts();
  const { height } = useScreen();
  const [selected, select] = useState<string>();
  const [result, setResult] = useState<Comparison>();
  const { run: compare, isBusy } = useAction(async (RealReplaceId: string) => {
    const found = await callApi(compareTradeUp, { FurnaceId: furnaceID, RealReplaceId });
    setResult(found);
  });
  const title = t(result ? 'comparison_result' : 'furnace_record_title');
  return (
    <Sheet
      onClose={onClose}
      title={title}
      style={{ height: height * 0.7 }}
      bottom={
        <BottomBar>
          <Button
            title={t(result ? 'sy_confirm' : 'check_btn')}
            isDisabled={!selected}
            isBusy={isBusy}
            onPress={() => (result ? onClose() : selected && void compare(selected))}
          />
        </BottomBar>
      }
    >
      <AppText size={13} colour={CommonF67027} accessibilityLiveRegion="polite" style={styles.tip}>
        {result ? result.ErrorMessage : t('check_furnace_title')}
      </AppText>
      {result ? (
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: GAP, gap: space.m }}>
          <AppText tone="sub">{t(result.ErrorType === 1 ? 'furnace_material_no_used' : 'furnace_result_wear')}</AppText>
          <View style={styles.grid}>
            {(result.CheckList ?? []).map((item, at) => (
              <CheckItemView key={at} item={item} />
            ))}
          </View>
        </ScrollView>
      ) : (
        <List
          data={records}
          keyExtractor={({ Id }) => Id}
          renderItem={({ item }) => (
            <TradeUpRow tradeUp={item} isSelected={sameId(item.Id, selected)} onPress={() => select(item.Id)} />
          )}
          ListEmptyComponent={<CommonLoadingEmptyView title={t('no_recent_trade_ups')} />}
          style={{ flex: 1 }}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  tip: { paddingHorizontal: GAP, paddingBottom: space.s },
  row: {
    paddingHorizontal: GAP,
    paddingVertical: space.m,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
  },
  value: { marginTop: 2, columnGap: space.xs, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
});
