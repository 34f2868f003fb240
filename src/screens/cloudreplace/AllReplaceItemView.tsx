import { StyleSheet, View } from 'react-native';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Crosshair from 'lucide-react-native/icons/crosshair';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { SimulationOutcome } from '@/core/api/formulas';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { Common359B13, CommonE6432D, CommonWhite, useColours, useIsDark } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { ResultMode } from '@/trade/formulas/params';
import { chanceOf } from '@/trade/formulas/records';
import type { CloudReplaceRecord } from './api';
import { stageOf } from './rules';

const [MARGIN, ARROW, AMOUNT] = [15, 34, 20];

/** The size at which two pictures fit beside the arrow, also on the smallest phones. */
function usePictureSize() {
  const { width: screen } = useScreen();
  const width = Math.min(146, Math.floor((screen - 2 * MARGIN - ARROW) / 2));
  return { width, height: Math.round((width * 87) / 146) };
}

function Amount({ label, amount }: { label: TextKey; amount: number | string | undefined }) {
  const t = useTexts();
  return (
    <View style={styles.amount}>
      <AppText size="small" tone="sub" numberOfLines={1}>
        {t(label)}
      </AppText>
      {amount === undefined ? (
        <AppText size="small" tone="price">
          {RMB}
        </AppText>
      ) : (
        <Price amount={amount} size={14} style={{ flexShrink: 1 }} />
      )}
    </View>
  );
}

/** Replaces the picture of an outcome that doesn't exist yet, or that the user hasn't revealed. */
function Unknown() {
  const colours = useColours();
  const isDark = useIsDark();
  return (
    <View style={[styles.unknown, usePictureSize(), { backgroundColor: colours.YunRepalceItemBackGroundColor }]}>
      <Crosshair size={44} strokeWidth={1} color={colours.LightGrayTitleColor} opacity={isDark ? 0.3 : 0.5} />
    </View>
  );
}

/** The button that reveals the outcome. Lies over the row's own button, since buttons can't be nested. */
function ResultCover({ onPress }: { onPress: () => void }) {
  const t = useTexts();
  const isDark = useIsDark();
  return (
    <Touchable
      label={t('view_replace_reslut')}
      hitSlop={0}
      onPress={onPress}
      style={[
        styles.cover,
        usePictureSize(),
        { backgroundColor: isDark ? 'rgba(65, 65, 65, 0.6)' : 'rgba(0, 0, 0, 0.5)' },
      ]}
    >
      <AppText colour={CommonWhite} numberOfLines={1}>
        {t('view_replace_reslut')}
      </AppText>
      <ChevronRight size={16} color={CommonWhite} />
    </Touchable>
  );
}

function Outcome({ outcome, hasWear }: { outcome: SimulationOutcome; hasWear?: boolean }) {
  return (
    <CommonSKUImg
      {...usePictureSize()}
      goodsPic={outcome.GoodsImg}
      propertyList={outcome.Property}
      wearAmount={hasWear ? outcome.WearValue : undefined}
      probability={chanceOf(outcome)}
    />
  );
}

interface AllReplaceItemViewProps {
  item: CloudReplaceRecord;
  /** Reveals the outcome. */
  onClickView: (item: CloudReplaceRecord) => void;
}

/** A cloud replace: the price of its materials, and its possible or actual outcome. */
export function AllReplaceItemView({ item, onClickView }: AllReplaceItemViewProps) {
  const page = usePage();
  const { YunReplaceId, ReplaceTime, ReplactState, SimulateGood, RealGood } = item;
  const t = useTexts();
  const colours = useColours();
  const { width } = usePictureSize();
  const stage = stageOf(item);
  const arrow = stage !== 'shown' ? colours.SubLightGrayTitleColor : ReplactState === 1 ? CommonE6432D : Common359B13;
  const state = { waiting: 'cloud_replace_wait_replace', covered: 'cloud_replace_already_replace' } as const;
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <Touchable
        label={[SimulateGood?.SPName, stage === 'shown' ? RealGood?.SPName : t(state[stage]), ReplaceTime]
          .filter(Boolean)
          .join(', ')}
        hitSlop={0}
        pressedOpacity={0.8}
        onPress={() =>
          page.push('/SimulationResultsDetails', {
            type: ResultMode.cloudReplace,
            formulaID: YunReplaceId,
            isShowBottom: false,
            isRevealed: stage === 'shown',
          })
        }
        style={styles.row}
      >
        {!!ReplaceTime && (
          <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
            {t('cloud_replace_time', { time: ReplaceTime })}
          </AppText>
        )}
        <View style={styles.goods}>
          <View style={{ width, gap: space.xs }}>
            {SimulateGood ? <Outcome outcome={SimulateGood} /> : <Unknown />}
            <Amount label="cloud_replace_cost" amount={SimulateGood?.ReferencePrice} />
          </View>
          <ArrowRight size={22} strokeWidth={2.4} color={arrow} />
          <View style={{ width, gap: space.xs }}>
            {stage === 'shown' && RealGood ? <Outcome outcome={RealGood} hasWear /> : <Unknown />}
            <Amount label="cloud_replace_value" amount={stage === 'shown' ? RealGood?.ReferencePrice : undefined} />
          </View>
        </View>
      </Touchable>
      {stage === 'covered' && <ResultCover onPress={() => onClickView(item)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: MARGIN, paddingVertical: space.m, gap: space.s },
  goods: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  amount: { height: AMOUNT, gap: 2, flexDirection: 'row', alignItems: 'center' },
  unknown: { borderRadius: corner.s, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  cover: {
    position: 'absolute',
    right: MARGIN,
    bottom: space.m + AMOUNT + space.xs,
    gap: 2,
    borderRadius: corner.s,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
