import { useState } from 'react';
import { View } from 'react-native';
import { Chip, Chips } from '@/components/filter/Chips';
import { FilterPanel, SectionTitle } from '@/components/filter/FilterPanel';
import { useApiQuery } from '@/core/net/queries';
import { FailedPart } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { space } from '@/core/theme/design';
import { getHotProducts } from './api';
import { DraggableProgressBar } from './DraggableProgressBar';
import { type FurnaceFilter, inOrder, levelOptions, rarityOptions } from './filter';

type Choice = 'Raritys' | 'UserLevel' | 'HotProducts';

/** The filter for the square. Returns the selection after it has closed. */
export default function FurnaceFillterView() {
  const { onSureClick, onRestClick, ...given } = useParams('/FurnaceFillterView');
  const t = useTexts();
  const [chosen, setChosen] = useState<FurnaceFilter>(given);
  const { data: hot, failure } = useApiQuery(getHotProducts, undefined, { fresh: true, empty: [] });

  const isOn = (field: Choice) => (id: string) => chosen[field].includes(id);
  const toggle = (field: Choice) => (id: string) =>
    setChosen((now) => ({
      ...now,
      [field]: now[field].includes(id) ? now[field].filter((other) => other !== id) : [...now[field], id],
    }));
  const change = (changed: Partial<FurnaceFilter>) => setChosen((now) => ({ ...now, ...changed }));
  const sure = () =>
    onSureClick({
      ...chosen,
      Raritys: inOrder(rarityOptions, chosen.Raritys),
      UserLevel: inOrder(levelOptions, chosen.UserLevel),
      // Drops products that aren't offered any more, if today's list has loaded.
      HotProducts: hot
        ? inOrder(
            hot.map(({ HashName: id }) => ({ id })),
            chosen.HotProducts,
          )
        : chosen.HotProducts,
    });

  return (
    <FilterPanel title={t('screen')} onReset={onRestClick} onSure={sure}>
      <SectionTitle title={t('furnace_rarity')} />
      <Chips
        columns={3}
        options={rarityOptions.map(({ id, title }) => ({ id, title: t(title) }))}
        isOn={isOn('Raritys')}
        onPress={toggle('Raritys')}
      />
      <SectionTitle title={t('furnace_owner_level')} />
      <Chips columns={3} options={levelOptions} isOn={isOn('UserLevel')} onPress={toggle('UserLevel')} />
      <View style={{ marginTop: space.l, gap: space.m }}>
        <DraggableProgressBar
          title={t('furnace_owner_rate')}
          initialValue={chosen.UserCPR}
          onValueChange={(UserCPR) => change({ UserCPR })}
        />
        <DraggableProgressBar
          title={t('furnace_formula_rate')}
          initialValue={chosen.FormulaCPR}
          onValueChange={(FormulaCPR) => change({ FormulaCPR })}
        />
        <DraggableProgressBar
          title={t('furnace_least_added')}
          maxValue={9}
          numberUnitSymbol={t('furnace_pieces')}
          initialValue={chosen.AddMatCount}
          onValueChange={(AddMatCount) => change({ AddMatCount })}
        />
      </View>
      {failure && <FailedPart />}
      {!!hot?.length && (
        <>
          <SectionTitle title={t('furnace_hot_products')} />
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
            {hot.map(({ HashName, Name }) => (
              <Chip
                key={HashName}
                title={Name}
                isOn={chosen.HotProducts.includes(HashName)}
                onPress={() => toggle('HotProducts')(HashName)}
                style={{ paddingHorizontal: 10, maxWidth: '100%' }}
              />
            ))}
          </View>
        </>
      )}
    </FilterPanel>
  );
}
