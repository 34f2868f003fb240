import { noSelection } from '@/trade/goodsFilter/selection';
import { withRarity } from './useMaterialFilter';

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
