import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { offerOf } from './offers';

test('an item type without price and count claims neither', () => {
  stored.set('LanguageAutoKey', false);
  expect(offerOf({}, 'sale', t)).toEqual({ price: undefined });
  expect(offerOf({}, 'rent', t)).toEqual({ price: undefined, unit: '/天', deposit: undefined, worth: '暂无' });
  expect(offerOf({ BottomPrice: 5, SellingTotal: 1001 }, 'sale', t)).toEqual({ price: 5, note: '1000+件在售' });
});
