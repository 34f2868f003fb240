import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { AppText } from '@/components/text/AppText';
import type { SimulationOutcome, TradeUpMaterial } from '@/core/api/formulas';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { CommonWhite } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';
import { entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import { gradeNumberOf } from '@/trade/furnace/grades';
import { ReplaceResultRevealModal, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import type { Result } from './result';

/** The tags on a cloud replace's slots, by state. */
const slotStates: Record<number, TextKey> = {
  0: 'furnace_replace_supply_material',
  1: 'furnace_adding_material',
  9: 'furnace_add_alread_material',
  [-1]: 'furnace_replace_returning_material',
  [-2]: 'furnace_replace_returned_material',
};

/** Servers may leave out the state of an open slot, which is 0. */
const stateOf = ({ MaterialState }: TradeUpMaterial): number => MaterialState || 0;

function SlotTag({ state, isEnded }: { state: number; isEnded: boolean }) {
  const t = useTexts();
  const text = state === 0 && isEnded ? undefined : slotStates[state];
  if (!text) return null;
  return (
    <AppText
      size={9}
      colour={CommonWhite}
      style={[styles.tag, { backgroundColor: state === 0 ? '#F08E17' : '#359B13' }]}
    >
      {t(text)}
    </AppText>
  );
}

/** Covers a result that the user hasn't revealed yet. */
function ResultCover() {
  const t = useTexts();
  const width = useEntryWidth();
  return (
    <View style={[styles.cover, { width, height: entryHeight(width) }]}>
      <AppText size="small" colour={CommonWhite}>
        {t('view_reslut')}
      </AppText>
      <ChevronRight size={14} color={CommonWhite} />
    </View>
  );
}

/**
 * Card props for a cloud replace: slots that users can supply, and a result that its owner reveals. Without a cloud
 * replace, the cards have no extras.
 */
export function useCloudCards(cloud: Result | undefined, id: string, wasRevealed: boolean) {
  const page = usePage();
  const t = useTexts();
  const [isRevealed, setRevealed] = useState(wasRevealed);
  const reveal = useRef<RevealHandle>(null);
  const isOpen = !!cloud && !cloud.isReal && !cloud.isEnded;
  const isCovered = !!cloud?.isReal && !isRevealed;
  const supply = (slot?: TradeUpMaterial) =>
    page.push('/FurnaceAddMaterialView', {
      FurnaceId: id,
      comeType: 'yunReplace',
      AllMaterialPrice: cloud?.cost,
      IsSelf: false,
      ...(slot ? { allowReplace: true, furnaceMatId: slot.ID } : { allowReplace: false }),
    });
  return {
    isCovered,
    /** Opens the form to supply materials; `undefined` once none are needed. */
    supply: isOpen ? () => supply() : undefined,
    materialCard: (slot: TradeUpMaterial) => ({
      ...(cloud && !cloud.isReal && { tag: <SlotTag state={stateOf(slot)} isEnded={cloud.isEnded} /> }),
      ...(isOpen && stateOf(slot) === 0 && { onPress: () => supply(slot) }),
    }),
    outcomeCard: (outcome: SimulationOutcome) => ({
      ...(cloud?.isReal && { priceLabel: t('result_value') }),
      ...(isCovered && {
        cover: <ResultCover />,
        hint: t('view_reslut'),
        onPress: () => void reveal.current?.showModal({ ...outcome, YunReplaceId: id, Rarity: gradeNumberOf(outcome) }),
      }),
    }),
    dialog: <ReplaceResultRevealModal ref={reveal} onClosed={(isSeen) => isSeen && setRevealed(true)} />,
  };
}

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 4,
    lineHeight: 15,
    borderBottomLeftRadius: corner.s,
    borderTopRightRadius: corner.s,
    overflow: 'hidden',
  },
  cover: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.s,
    backgroundColor: 'rgba(40, 44, 60, 0.88)',
  },
});
