import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Avatar } from '@/components/images/Avatar';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { getDifferenceMHS } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { Common359B13, CommonE6432D, CommonF08E17, CommonWhite, useColours, useIsDark } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import { entryPrice, wearText } from '@/trade/formulas/records';
import { SlotState, type FurnaceMaterial, type FurnaceOutcome } from '@/trade/furnace/records';
import { chanceLabel, isOpenSlot, wearRange } from '@/trade/furnace/rules';
import { Label } from './widgets';

/** The text by which `CommonSKUImg` recognises a special item. */
const SPECIAL = '特殊';

/** The name, collection and price below a picture. */
function Facts({ entry }: { entry: FurnaceMaterial | FurnaceOutcome }) {
  return (
    <View style={styles.facts}>
      <SmallGoodsName>{entry.SPName}</SmallGoodsName>
      <AppText size="tiny" tone="light" numberOfLines={1}>
        {entry.WeaponBoxName}
      </AppText>
      <Price amount={entryPrice(entry) || null} size={13} />
    </View>
  );
}

interface FurnaceCancelOrderStripProps {
  cancelOrderSeconds: number;
  /** When `cancelOrderSeconds` was loaded, as the start of the countdown. */
  since: number;
  onTapItem: () => void;
}

/** Shown over a material that the user is buying: the time until the order can be cancelled, and then the button to do so. */
function FurnaceCancelOrderStrip({ cancelOrderSeconds, since, onTapItem }: FurnaceCancelOrderStripProps) {
  const t = useTexts();
  const colours = useColours();
  const left = useCountdown({ inSeconds: Math.ceil(cancelOrderSeconds), since });
  if (left > 0)
    return (
      <View style={[styles.strip, { backgroundColor: colours.TagBackGroundColor }]}>
        <AppText size={9} align="center" tone="danger" style={tabularNums}>
          {t('furnace_cancel_wait', { time: getDifferenceMHS(left) })}
        </AppText>
      </View>
    );
  return (
    <Touchable
      label={t('furnace_cancel_now')}
      onPress={onTapItem}
      style={[styles.strip, { backgroundColor: CommonE6432D }]}
    >
      <AppText size={9} align="center" colour={CommonWhite} style={tabularNums}>
        {t('furnace_cancel_now')}
      </AppText>
    </Touchable>
  );
}

interface FurnaceMaterialCardProps {
  slot: FurnaceMaterial;
  allowReplace: boolean;
  /** When the furnace was loaded. */
  since: number;
  /** Fills the slot. Only for open ones. */
  onPress?: () => void;
  onCancelOrder: () => void;
}

/** A slot for a material, with its requirements and its state. */
export function FurnaceMaterialCard({ slot, allowReplace, since, onPress, onCancelOrder }: FurnaceMaterialCardProps) {
  const t = useTexts();
  const width = useEntryWidth();
  const isAdded = slot.State === SlotState.added;
  const range = isAdded ? undefined : wearRange(slot, allowReplace);
  const isOwnOrder = slot.State === SlotState.adding && !!slot.OrderNum && !!slot.IsSelf;
  const picture = (
    <View>
      <CommonSKUImg
        width={width}
        height={entryHeight(width)}
        goodsPic={slot.Icon || slot.GoodsImg}
        propertyList={slot.Property}
        specialStyle={slot.SpecialStyle}
        wearAmount={wearText(slot.WearValue)}
        showWearSection={!!range && !isOwnOrder}
        wearSectionValue={range && t('furnace_wear_range', range)}
      />
      <View style={styles.corner}>
        {isOpenSlot(slot) && (
          <Label text={t('furnace_no_add_material')} background={allowReplace ? CommonF08E17 : CommonE6432D} />
        )}
        {slot.State === SlotState.adding && <Label text={t('furnace_adding_material')} background={Common359B13} />}
        {isAdded && (
          <View style={styles.adder}>
            <Avatar address={slot.AddUserHead} size={16} />
          </View>
        )}
      </View>
      {isOwnOrder && (
        <FurnaceCancelOrderStrip
          cancelOrderSeconds={slot.CancelOrderSeconds ?? 0}
          since={since}
          onTapItem={onCancelOrder}
        />
      )}
    </View>
  );
  const content: ReactNode = (
    <>
      {picture}
      <Facts entry={slot} />
    </>
  );
  return onPress ? (
    <Touchable
      label={`${t('furnace_add_material')}: ${slot.SPName ?? ''}`}
      onPress={onPress}
      hitSlop={0}
      style={{ width }}
    >
      {content}
    </Touchable>
  ) : (
    <View style={{ width }}>{content}</View>
  );
}

/** The background of special items. */
function SpecialGround() {
  const isDark = useIsDark();
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        gradient(
          isDark
            ? 'radial-gradient(circle at 50% 60%, #6B4A18, #2B2118 75%)'
            : 'radial-gradient(circle at 50% 60%, #FFE2A6, #FFF6E3 75%)',
        ),
      ]}
    />
  );
}

/** A possible outcome. Special items have their own background. */
export function FurnaceOutcomeCard({ outcome, isSpecial }: { outcome: FurnaceOutcome; isSpecial: boolean }) {
  const width = useEntryWidth();
  return (
    <View style={{ width }}>
      <CommonSKUImg
        width={width}
        height={entryHeight(width)}
        backImage={isSpecial ? <SpecialGround /> : undefined}
        goodsPic={outcome.Icon || outcome.GoodsImg}
        propertyList={outcome.Property}
        specialStyle={outcome.SpecialStyle}
        probability={isSpecial ? SPECIAL : chanceLabel(outcome)}
        wearAmount={wearText(outcome.WearValue)}
      />
      <Facts entry={outcome} />
    </View>
  );
}

const styles = StyleSheet.create({
  facts: { gap: 1 },
  corner: { position: 'absolute', top: 0, right: 0 },
  adder: { margin: 2, padding: 1, borderRadius: 9, backgroundColor: CommonWhite },
  strip: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 20, justifyContent: 'center' },
});
