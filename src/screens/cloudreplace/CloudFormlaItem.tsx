import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { accMul, moneyAsGiven } from '@/core/helpers/money';
import { formatTime } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { shortPercentage } from '@/trade/formulas/records';
import type { CloudReplaceFormula } from './api';
import { isSupplying } from './rules';

interface CloudReplaceTimeViewProps {
  /** The remaining seconds at the time of the response. */
  lastTime: number | null | undefined;
  since: number;
}

function CloudReplaceTimeView({ lastTime, since }: CloudReplaceTimeViewProps) {
  const t = useTexts();
  const left = useCountdown(Number(lastTime) > 0 ? { inSeconds: Number(lastTime), since } : undefined);
  return left > 0 ? (
    <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
      {t('furnace_time')}
      <AppText size="small" tone="price">
        {formatTime(left)}
      </AppText>
    </AppText>
  ) : null;
}

interface CloudFormlaItemProps {
  item: CloudReplaceFormula;
  answeredAt: number;
  onItemClick: (item: CloudReplaceFormula) => void;
  clickOverFurnace: (item: CloudReplaceFormula) => void;
  clickReply: (item: CloudReplaceFormula) => void;
}

/** A formula in the user's cloud list. */
export function CloudFormlaItem({ item, answeredAt, onItemClick, clickOverFurnace, clickReply }: CloudFormlaItemProps) {
  const t = useTexts();
  const colours = useColours();
  const { isNarrow } = useScreen();
  const isOpen = isSupplying(item);
  const state = t(isOpen ? 'cloud_replace_supplying' : 'cloud_replace_ended');
  const title = t('cloud_replace_material_num', { num: item.Count ?? 0 });
  const width = isNarrow ? 100 : 120;
  const fact = (label: string, value: string, tone: 'theme' | 'price') => (
    <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
      {`${label}${t('colon')}`}
      <AppText size="small" tone={tone}>
        {value}
      </AppText>
    </AppText>
  );
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <Touchable
        label={[item.SPName, title, state].join(', ')}
        hitSlop={0}
        pressedOpacity={0.8}
        onPress={() => onItemClick(item)}
        style={[styles.row, !isOpen && { paddingBottom: space.m }]}
      >
        <CommonSKUImg
          width={width}
          height={(width * 81) / 120}
          from="funace"
          propertyList={item.Property}
          goodsPic={item.Icon}
          spName={item.SPName}
          isFurnace={item.IsFurnace}
          probability={accMul(item.SynthesisRate, 100)}
        />
        <View style={styles.column}>
          <View style={styles.line}>
            <AppText bold numberOfLines={1} style={{ flex: 1 }}>
              {title}
            </AppText>
            <AppText size="small" tone="light">
              {state}
            </AppText>
          </View>
          <View style={styles.facts}>
            {fact(t('trade_up_success_rate'), shortPercentage(item.SynthesisRate), 'theme')}
            {fact(t('trade_up_cost'), moneyAsGiven(item.EstimatedCost), 'price')}
          </View>
          <View style={styles.facts}>
            {fact(t('trade_up_break_even_rate'), shortPercentage(item.CapitalPreservationRate), 'theme')}
            <CloudReplaceTimeView lastTime={item.LeftTime} since={answeredAt} />
          </View>
        </View>
      </Touchable>
      {isOpen && (
        <View style={styles.buttons}>
          {item.IsShowFinish && (
            <Button
              title={t('ask_zhongzhi')}
              isMain={false}
              height={30}
              onPress={() => clickOverFurnace(item)}
              style={styles.button}
            />
          )}
          <Button
            title={t('cloud_replace_supply')}
            height={30}
            onPress={() => clickReply(item)}
            style={styles.button}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingTop: 15, paddingHorizontal: 15, gap: 10, flexDirection: 'row' },
  column: { flex: 1, justifyContent: 'space-between', gap: space.xs },
  line: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
  facts: { columnGap: space.m, rowGap: 2, flexDirection: 'row', flexWrap: 'wrap' },
  buttons: {
    paddingHorizontal: 15,
    paddingTop: space.s,
    paddingBottom: 10,
    gap: space.s,
    flexDirection: 'row',
    justifyContent: 'flex-end',
  },
  button: { minWidth: 74 },
});
