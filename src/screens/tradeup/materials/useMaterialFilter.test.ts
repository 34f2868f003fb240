import { act, renderHook } from '@testing-library/react-native';
import type { TradeUpMaterial } from '@/core/api/formulas';
import { stored } from '@/core/store';
import { noSelection } from '@/trade/goodsFilter/selection';
import { useMaterialFilter, withRarity } from './useMaterialFilter';

test.each([
  ['Restricted', ['normal', 'Rarity_Mythical_Weapon']],
  ['受限', ['normal', 'Rarity_Mythical_Weapon']],
  ['', ['normal']],
])('the rarity %p takes the place of the chosen one, and all else stays', (rarity, values) => {
  const chosen = {
    ...noSelection,
    property: [
      { Key: 'Rarity', Values: ['Rarity_Rare_Weapon'] },
      { Key: 'Quality', Values: ['normal'] },
    ],
  };
  expect(withRarity(chosen, rarity).property.flatMap(({ Values }) => Values)).toEqual(values);
});

const [rare, mythical, ancient] = ['Rarity_Rare_Weapon', 'Rarity_Mythical_Weapon', 'Rarity_Ancient_Weapon'];
test.each([
  ['comes back', rare, undefined, rare],
  ['stays, when it was chosen meanwhile', undefined, ancient, ancient],
  ['stays cleared', rare, '', undefined],
])('once the formula is empty, the chosen rarity %s', (_what, before, meanwhile, after) => {
  const { result } = renderHook(() => useMaterialFilter(['Property']));
  const shown = () => result.current.selection.property[0]?.Values[0];
  const choose = (rarity?: string) =>
    rarity !== undefined &&
    act(() => result.current.choose({ ...noSelection, property: rarity ? [{ Key: 'Rarity', Values: [rarity] }] : [] }));
  choose(before);
  const material = { Property: [{ Category: 'Rarity', Value: 'Restricted', Color: '' }] } as TradeUpMaterial;
  act(() => stored.set('MyFormulaDatas', [material]));
  expect(shown()).toBe(mythical);
  choose(meanwhile);
  act(() => stored.remove('MyFormulaDatas'));
  expect(shown()).toBe(after);
});
