import { StyleSheet, View } from 'react-native';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import { Button } from '@/components/buttons/Button';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Avatar } from '@/components/images/Avatar';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { accMul } from '@/core/helpers/money';
import type { Id } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { Common359B13, CommonF67027, useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { entryPrice, wearText } from '@/trade/formulas/records';
import { FurnaceRealResultRow } from '@/trade/furnace/FurnaceRealResultRow';
import { chanceLabel, wearRange } from '@/trade/furnace/rules';
import type { BountyFormulaItem, BountyHiredThug } from '../records';

interface ItemGridProps {
  items: readonly BountyFormulaItem[];
  /** Whether to show the wear that each slot accepts. */
  showsWear?: boolean;
}

/** A grid of materials or possible outcomes. */
export function ItemGrid({ items, showsWear = false }: ItemGridProps) {
  const t = useTexts();
  const width = useEntryWidth();
  return (
    <View style={styles.grid}>
      {items.map((item, at) => {
        const range = showsWear ? wearRange(item) : undefined;
        return (
          <View key={at} style={{ width }}>
            <CommonSKUImg
              width={width}
              height={entryHeight(width)}
              goodsPic={item.Icon || item.GoodsImg}
              propertyList={item.Property}
              specialStyle={item.SpecialStyle}
              probability={chanceLabel(item)}
              wearAmount={wearText(item.WearValue)}
              showWearSection={!!range}
              wearSectionValue={range && t('furnace_wear_range', range)}
            />
            <SmallGoodsName>{item.SPName}</SmallGoodsName>
            <AppText size="tiny" tone="light" numberOfLines={1}>
              {item.WeaponBoxName}
            </AppText>
            <Price amount={entryPrice(item) || null} size={13} />
          </View>
        );
      })}
    </View>
  );
}

/** The items that came out. */
export function RealResults({ items }: { items: readonly BountyFormulaItem[] }) {
  const t = useTexts();
  return (
    <View style={styles.list}>
      {items.map((item, at) => (
        <FurnaceRealResultRow key={at} outcome={item} />
      ))}
      <View style={styles.verified}>
        {items.length > 0 && <BadgeCheck size={16} color={Common359B13} />}
        <AppText size="small" tone="sub">
          {t(items.length > 0 ? 'furnace_verification_success_result' : 'bounty_auto_trade')}
        </AppText>
      </View>
    </View>
  );
}

interface CandidatesProps {
  workers: readonly BountyHiredThug[];
  onInvite: (workerId: Id) => void;
  isBeingInvited: (workerId: Id) => boolean;
}

/** The workers whom the employer can invite. */
export function Candidates({ workers, onInvite, isBeingInvited }: CandidatesProps) {
  const colours = useColours();
  const t = useTexts();
  if (!workers.length)
    return (
      <View style={{ height: 200 }}>
        <CommonLoadingEmptyView title={t('sy_no_content')} />
      </View>
    );
  return workers.map((worker) => {
    const isFree = worker.HiredThugState === 1;
    return (
      <View key={worker.HandyManId} style={[styles.worker, { borderColor: colours.separatorColor }]}>
        <Avatar address={worker.UserProfile} size={40} />
        <View style={{ flex: 1, gap: 3 }}>
          <View style={styles.name}>
            <AppText bold numberOfLines={1} style={{ flexShrink: 1 }}>
              {worker.UserName}
            </AppText>
            <GradeBadge level={worker.ReplaceLevel} size={16} />
          </View>
          <AppText size="tiny" tone="light" numberOfLines={1} style={tabularNums}>
            {`${t('furnace_capital_count')}${t('colon')}${worker.CapitalPreservationCount ?? 0}  |  ${t('furnace_total_amount')}${t('colon')}${worker.FurnaceCount ?? 0}`}
          </AppText>
          <AppText size="tiny" tone="light" numberOfLines={1} style={tabularNums}>
            {`${t('bounty_candidate_match')} `}
            <AppText size="small" bold colour={CommonF67027}>
              {accMul(worker.Compatibility, 0.1)}
            </AppText>
            /10
          </AppText>
        </View>
        <Button
          title={t(isFree ? 'bounty_invite' : 'bounty_invited')}
          height={24}
          isMain={isFree}
          isDisabled={!isFree}
          isBusy={isBeingInvited(worker.HandyManId)}
          onPress={() => onInvite(worker.HandyManId)}
          titleStyle={[{ fontSize: 12 }, !isFree && { color: '#737680' }]}
          style={[
            { minWidth: 64, paddingHorizontal: space.s },
            !isFree && { borderWidth: 0, opacity: 1, backgroundColor: colours.TagBackGroundColor },
          ]}
        />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  grid: { padding: 15, columnGap: 13, rowGap: space.m, flexDirection: 'row', flexWrap: 'wrap' },
  list: { paddingHorizontal: 15, paddingTop: space.m, gap: space.m },
  verified: { height: 50, gap: 5, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  worker: {
    minHeight: 88,
    marginHorizontal: 15,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 0.5,
  },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
