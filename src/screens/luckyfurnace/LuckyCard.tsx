import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Copy from 'lucide-react-native/icons/copy';
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { grades } from '@/trade/furnace/grades';
import type { LuckyFurnaceSlot, LuckyMaterialInfo } from './api';
import { CARD_WIDTH, COLUMN_HEIGHT, GAP, SLOT_HEIGHT, useSlotWidth } from './art';
import { LuckyCountdownLabel } from './LuckyCountdownLabel';
import { overlayOf, type ShownFurnace } from './rules';
import type { LuckyActions } from './useLuckyActions';

/** The indexes of the slots in each row. The first two rows leave room for the outcome. */
const rows = [
  [0, 1, 2],
  [3, 4, 5],
  [6, 7, 8, 9],
];

const shade = 'rgba(0, 0, 0, 0.6)';
/** The height of the picture, which leaves room for the name above it. */
const PICTURE = 32;

interface SlotProps {
  slot: LuckyFurnaceSlot;
  furnace: ShownFurnace;
  actions: LuckyActions;
}

/** A material with its state, and the actions for the user's own one. */
function Slot({ slot, furnace, actions }: SlotProps) {
  const t = useTexts();
  const width = useSlotWidth();
  const overlay = overlayOf(slot);
  const word = (text: string) => (
    <AppText size={9} colour={CommonWhite} align="center" numberOfLines={2}>
      {text}
    </AppText>
  );
  return (
    <MaterialTile slot={slot} width={width} isCovered={!!overlay && overlay !== 'added'}>
      {overlay === 'added' && <View style={styles.added}>{word(t('lucky_added'))}</View>}
      {overlay === 'adding' && <View style={styles.shade}>{word(t('lucky_adding'))}</View>}
      {overlay === 'confirm' && (
        <View style={styles.shade}>
          <Touchable hitSlop={0} onPress={() => actions.checkReceiver(furnace)} style={styles.confirm}>
            <AppText size={9} bold colour="#8FB0FF" align="center" numberOfLines={2} style={styles.link}>
              {t('lucky_confirm_offer')}
            </AppText>
          </Touchable>
          <Touchable
            label={t('lucky_take_back')}
            hitSlop={{ top: 8, right: 7, bottom: 6, left: 6 }}
            onPress={() => actions.withdraw(slot)}
            style={styles.close}
          >
            <X size={12} strokeWidth={3} color={CommonWhite} />
          </Touchable>
        </View>
      )}
      {overlay === 'order' && (
        <View style={styles.shade}>
          <LuckyCountdownLabel
            cancelOrderSeconds={slot.CancelOrderSeconds}
            since={furnace.answeredAt}
            onTapItem={() => actions.askAboutOrder(slot)}
          />
        </View>
      )}
    </MaterialTile>
  );
}

interface MaterialTileProps {
  slot: LuckyMaterialInfo;
  width: number;
  /** Whether `children` cover the tile. The collection's name is hidden then, since it would show through. */
  isCovered?: boolean;
  children?: ReactNode;
}

/** A material with its collection and the user who has added it, on a background in the colour of its grade. */
export function MaterialTile({ slot, width, isCovered = false, children }: MaterialTileProps) {
  const grade = grades[slot.Rarity];
  return (
    <View
      style={[
        styles.slot,
        { width },
        !!grade && gradient(`linear-gradient(160deg, ${grade.dark}, ${grade.colour}55)`),
        !!grade && { borderColor: `${grade.colour}70` },
      ]}
    >
      <View style={styles.picture}>
        <Picture address={slot.GoodsImg} width={width - 6} height={PICTURE} fit="contain" />
      </View>
      {!isCovered && (
        <AppText size={9} colour="rgba(255, 255, 255, 0.75)" numberOfLines={1} style={styles.box}>
          {slot.BoxName}
        </AppText>
      )}
      <View style={styles.adder}>
        <Avatar address={slot.AddUserHead} size={14} />
      </View>
      {children}
    </View>
  );
}

interface FrameProps {
  /** The label for screen readers. */
  label: string;
  /** The grade of the materials, 1 to 5. */
  grade: number;
  head: ReactNode;
  slotAt: (index: number) => ReactNode;
  /** Rendered in the corner beside the slots. */
  outcome: ReactNode;
}

/** The ten slots of a furnace around its outcome. */
function Frame({ label, grade, head, slotAt, outcome }: FrameProps) {
  const colours = useColours();
  const width = useSlotWidth();
  const { colour = '#8B9BB0' } = grades[grade] ?? {};
  return (
    <View
      role="group"
      aria-label={label}
      style={[
        styles.card,
        { backgroundColor: colours.ItemBackGroundColor },
        gradient(`linear-gradient(180deg, ${colour}38, ${colour}0D 60%)`),
      ]}
    >
      <View style={styles.inner}>
        <View style={styles.head}>{head}</View>
        {rows.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map(slotAt)}
          </View>
        ))}
        <View style={[styles.outcome, { left: 15 + 3 * (width + GAP) }]}>{outcome}</View>
      </View>
    </View>
  );
}

function EmptySlot({ label, onPress }: { label: string; onPress: () => void }) {
  const colours = useColours();
  const width = useSlotWidth();
  return (
    <Touchable label={label} hitSlop={0} onPress={onPress} style={[styles.slot, styles.empty, { width }]}>
      <Plus size={18} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

interface LuckyCardProps {
  furnace: ShownFurnace;
  actions: LuckyActions;
  outcome: ReactNode;
  /** Rendered at the end of the first line. */
  note?: ReactNode;
}

/** A lucky furnace with its materials and its outcome. */
export function LuckyCard({ furnace, actions, outcome, note }: LuckyCardProps) {
  const t = useTexts();
  const { LuckyNum, Exterior, Quality, Rarity } = furnace;
  const copy = () => copyAndTell(LuckyNum);
  const slots = furnace.LuckyFurnaceItems ?? [];
  return (
    <Frame
      label={LuckyNum}
      grade={Rarity}
      head={
        <>
          <Touchable
            label={`${t('lucky_copy_number')} ${LuckyNum}`}
            hitSlop={{ top: 8, bottom: 6, left: 8, right: 8 }}
            onPress={() => void copy()}
            style={styles.number}
          >
            <AppText size={11} style={tabularNums}>
              {LuckyNum}
            </AppText>
            <Copy size={11} color="#A3B0C4" />
          </Touchable>
          <AppText size={11} tone="sub" numberOfLines={1} style={styles.facts}>
            {[Exterior, Quality].filter(Boolean).join(' · ')}
          </AppText>
          {note}
        </>
      }
      slotAt={(index) => {
        const slot = slots[index];
        return slot ? (
          <Slot key={index} slot={slot} furnace={furnace} actions={actions} />
        ) : (
          <EmptySlot key={index} label={t('lucky_add_material')} onPress={() => actions.add(furnace)} />
        );
      }}
      outcome={outcome}
    />
  );
}

interface CreateCardProps {
  grade: number;
  outcome: ReactNode;
  onPress: () => void;
}

/** A card that offers to open a new furnace. */
export function CreateCard({ grade, outcome, onPress }: CreateCardProps) {
  const t = useTexts();
  return (
    <Frame
      label={t('lucky_open_furnace')}
      grade={grade}
      head={
        <AppText size={11} tone="sub" numberOfLines={1}>
          {t('lucky_no_number')}
        </AppText>
      }
      slotAt={(index) => <EmptySlot key={index} label={t('lucky_open_furnace')} onPress={onPress} />}
      outcome={outcome}
    />
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 6, paddingBottom: space.m },
  inner: { width: '100%', maxWidth: CARD_WIDTH, alignSelf: 'center', paddingHorizontal: 15, gap: GAP },
  head: { height: 30, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  number: { height: 26, gap: 4, flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1 },
  row: { gap: GAP, flexDirection: 'row' },
  outcome: { position: 'absolute', top: 30 + GAP, height: COLUMN_HEIGHT },
  slot: {
    height: SLOT_HEIGHT,
    borderWidth: 1,
    borderRadius: corner.s,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: 'rgba(255, 255, 255, 0.12)',
  },
  empty: { borderStyle: 'dashed', borderColor: 'rgba(255, 255, 255, 0.22)', backgroundColor: 'rgba(0, 0, 0, 0.18)' },
  picture: { marginTop: SLOT_HEIGHT - PICTURE - 4 },
  box: { position: 'absolute', top: 0, right: 3, maxWidth: '72%', lineHeight: 12 },
  adder: { position: 'absolute', left: 1, bottom: 1 },
  shade: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: shade },
  added: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade,
  },
  confirm: { ...StyleSheet.absoluteFill, paddingHorizontal: 4, alignItems: 'center', justifyContent: 'center' },
  link: { textDecorationLine: 'underline' },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 22,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
