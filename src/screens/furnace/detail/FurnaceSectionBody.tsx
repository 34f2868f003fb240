import { StyleSheet, View } from 'react-native';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import type { QueryResult } from '@/core/net/queries';
import { Common359B13, CommonF67027, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import {
  FurnaceStateText,
  type FurnaceChangeRecord,
  type FurnaceDetailInfo,
  type FurnaceMaterial,
} from '@/trade/furnace/records';
import { FurnaceRealResultRow } from '@/trade/furnace/FurnaceRealResultRow';
import { isOpenSlot, outcomesOf, topUpOf } from '@/trade/furnace/rules';
import { FurnaceMaterialCard, FurnaceOutcomeCard } from './cards';
import { FurnaceChangeRecordRow } from './FurnaceChangeRecordRow';
import type { SectionName } from './sections';
import { TopUpCard } from './TopUpCard';
import { MaterialProgressCard } from './widgets';

interface FurnaceSectionBodyProps {
  name: SectionName;
  furnace: FurnaceDetailInfo;
  changes: QueryResult<FurnaceChangeRecord[]>;
  since: number;
  onTapRealResultItem: (slot: FurnaceMaterial) => void;
  onTapPayDeposit: () => void;
  isPaying: boolean;
  /** Cancels the order for a material that the user is buying. */
  onTapItem: (slot: FurnaceMaterial) => void;
}

function Materials({ furnace, since, onTapRealResultItem, onTapItem }: FurnaceSectionBodyProps) {
  const t = useTexts();
  const isPooling = furnace.FurnaceState === FurnaceStateText.pooling;
  const slots = furnace.HLMaterials ?? [];
  const notes: [boolean | undefined, TextKey][] = [
    [furnace.HasFade, 'furnace_note_fade'],
    [furnace.HasGreenGemstone, 'furnace_note_emerald'],
    [furnace.HasTier, 'furnace_note_tier'],
  ];
  return (
    <>
      {isPooling && (
        <AppText size="small" tone="sub" align="center" style={tabularNums}>
          {`${t('furnace_shelf_progress')}${furnace.PublicCount ?? 0}/${slots.length}`}
        </AppText>
      )}
      <View style={styles.grid}>
        {slots.map((slot) => (
          <FurnaceMaterialCard
            key={slot.ID}
            slot={slot}
            allowReplace={furnace.AllowReplace}
            since={since}
            onPress={isPooling && isOpenSlot(slot) ? () => onTapRealResultItem(slot) : undefined}
            onCancelOrder={() => onTapItem(slot)}
          />
        ))}
      </View>
      {notes.map(
        ([isShown, note]) =>
          isShown && (
            <AppText key={note} size={11} colour={CommonF67027}>
              {t(note)}
            </AppText>
          ),
      )}
      <MaterialProgressCard furnaceDetailInfo={furnace} />
    </>
  );
}

/** The possible outcomes, with special items first, in their own group. */
function Outcomes({ furnace }: FurnaceSectionBodyProps) {
  const t = useTexts();
  const colours = useColours();
  const { simulated } = outcomesOf(furnace);
  const [special, plain] = [true, false].map((wanted) => simulated.filter(({ IsSpecial }) => !!IsSpecial === wanted));
  const label = (text: TextKey) => (
    <View style={styles.label}>
      <View style={[styles.mark, { backgroundColor: colours.IsSpecialTextColor }]} />
      <AppText size={13} bold colour={colours.IsSpecialTextColor}>
        {t(text)}
      </AppText>
    </View>
  );
  const grid = (outcomes: typeof simulated, isSpecial: boolean) => (
    <View style={styles.grid}>
      {outcomes.map((outcome, at) => (
        <FurnaceOutcomeCard key={outcome.ID || `${outcome.HashName} ${at}`} outcome={outcome} isSpecial={isSpecial} />
      ))}
    </View>
  );
  if (!simulated.length)
    return (
      <AppText tone="light" align="center">
        {t('furnace_no_outcome')}
      </AppText>
    );
  return (
    <>
      {special!.length > 0 && (
        <>
          {label('furnace_special_outcomes')}
          {grid(special!, true)}
          {plain!.length > 0 && label('furnace_plain_outcomes')}
        </>
      )}
      {plain!.length > 0 && grid(plain!, false)}
    </>
  );
}

function RealResult({ furnace, onTapPayDeposit, isPaying }: FurnaceSectionBodyProps) {
  const t = useTexts();
  const colours = useColours();
  const { real } = outcomesOf(furnace);
  const isVerified = [FurnaceStateText.onDisplay, FurnaceStateText.completed].some(
    (state) => state === furnace.FurnaceState,
  );
  return (
    <>
      {real.map((outcome, at) => (
        <FurnaceRealResultRow key={outcome.ID || `${outcome.HashName} ${at}`} outcome={outcome} />
      ))}
      {furnace.IsSelf && furnace.DepositeExtend && topUpOf(furnace) !== undefined && (
        <TopUpCard extension={furnace.DepositeExtend} onTapPayDeposit={onTapPayDeposit} isBusy={isPaying} />
      )}
      {real[0]?.IsRealInSimulate && (
        <AppText
          size={11}
          colour={colours.RemarkColor}
          style={[styles.note, { backgroundColor: colours.RemarkBgColor }]}
        >
          {t('furnace_real_note')}
        </AppText>
      )}
      {isVerified && (
        <View style={styles.verified}>
          <BadgeCheck size={16} color={Common359B13} />
          <AppText size="small" tone="sub">
            {t('furnace_verification_success_result')}
          </AppText>
        </View>
      )}
    </>
  );
}

function Records({ changes: { data: changes, failure } }: FurnaceSectionBodyProps) {
  const t = useTexts();
  if (failure) return <FailedPart />;
  if (!changes?.length)
    return (
      <AppText tone="light" align="center">
        {changes ? t('furnace_no_records') : '…'}
      </AppText>
    );
  return (
    <View>
      {changes.map((record, at) => (
        <FurnaceChangeRecordRow
          key={`${record.AddTime} ${at}`}
          record={record}
          isFirst={at === 0}
          isLast={at === changes.length - 1}
        />
      ))}
    </View>
  );
}

const bodies = { real: RealResult, materials: Materials, outcomes: Outcomes, records: Records };

export function FurnaceSectionBody(props: FurnaceSectionBodyProps) {
  const colours = useColours();
  const Body = bodies[props.name];
  return (
    <View style={[styles.body, { backgroundColor: colours.ItemBackGroundColor }]}>
      <Body {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { padding: 15, gap: space.m },
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 13, rowGap: space.m },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 3, height: 12, borderRadius: 2 },
  note: { padding: space.s, lineHeight: 17, borderRadius: corner.s },
  verified: { minHeight: 32, gap: space.xs, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
