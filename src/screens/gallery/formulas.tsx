/*
 * Shows the trade-up components with fixed values and a few fetched item types, as one gallery
 * section. The item types go only into the CollectionBlock, so the other samples draw before the
 * query has answered. The dialog is the one sample not drawn in place: its button calls ask, which
 * puts the dialog up through the page and gets its answer back by a callback.
 */
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { usePage } from '@/core/navigation/page';
import { space } from '@/core/theme/design';
import { CollectionBlock } from '@/trade/formulas/CollectionBlock';
import { GradeBadge } from '@/trade/formulas/GradeBadge';
import { NewFormulaButton } from '@/trade/formulas/NewFormulaButton';
import { Section as Folding } from '@/trade/formulas/Section';
import { TipDialog } from '@/trade/formulas/TipDialog';
import { HiddenResult } from '@/trade/furnace/HiddenResult';
import { IncomeStrip } from '@/trade/furnace/IncomeStrip';
import { Sample } from './Sample';
import { useItemTypes } from './samples';
import type { Section } from './sections';

function Formulas() {
  const page = usePage();
  // Both ways out of the dialog call answer, with true from onSure and false from onClose. The
  // button below discards the result, so either choice leaves the gallery as it was.
  const ask = () =>
    page.ask((answer) => <TipDialog title="TipDialog" onSure={() => answer(true)} onClose={() => answer(false)} />);
  // Empty until the query answers, so the group first has no materials. Each type is then copied
  // with SPName and MinPrice added from GoodsName and BottomPrice.
  const types = useItemTypes('', 3);
  return (
    <>
      <Sample name="GradeBadge">
        <View style={{ flexDirection: 'row', gap: space.s }}>
          {[0, 1, 2, 3, 4].map((level) => (
            <GradeBadge key={level} level={level} size={28} />
          ))}
        </View>
      </Sample>
      <Sample name="Section, CollectionBlock" isBare>
        <Folding isOpenFirst title="10/10" note="¥12.50">
          <CollectionBlock
            group={{
              WeaponBoxName: 'Neon Rain Case',
              WeaponBoxHashName: 'Neon Rain Case',
              FormulaMaterials: types.map((type) => ({ ...type, SPName: type.GoodsName, MinPrice: type.BottomPrice })),
            }}
          />
        </Folding>
      </Sample>
      <Sample name="HiddenResult, IncomeStrip">
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <HiddenResult rarity={5} width={139} height={87} onPress={() => undefined} />
          <View style={{ width: 139, height: 87 }}>
            <IncomeStrip loss={12.5} gain={80} chance={0.125} width={139} />
          </View>
        </View>
      </Sample>
      <Sample name="NewFormulaButton">
        <View style={{ height: 74 }}>
          <NewFormulaButton />
        </View>
      </Sample>
      <Sample name="TipDialog">
        <Button title="TipDialog" isMain={false} onPress={() => void ask()} />
      </Sample>
    </>
  );
}

export const formulaSections: readonly Section[] = [{ title: 'Trade-ups', draw: Formulas }];
