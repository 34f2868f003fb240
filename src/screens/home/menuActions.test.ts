import { stored } from '@/core/store';
import { firstGame } from '@/core/account/games';
import { goalOf, MenuActionPrefix, type HomeMenuAction } from './menuActions';
import type { HomeMenuEntry } from '@/core/api/homeMenu';

const menu = (Url: string, more: Partial<HomeMenuEntry> = {}): HomeMenuEntry => ({
  Name: '',
  Icon: '',
  Url,
  Type: 1,
  IsNewWindow: true,
  IsUsable: true,
  BelongTo: 1,
  ...more,
});
const action = (says: Partial<HomeMenuAction>) => `${MenuActionPrefix}${JSON.stringify(says)}`;
const exterior = { IsQuery: true, IsShow: true, Sort: 1, Key: 'Exterior', Values: ['WearCategory0'] };

beforeAll(() => stored.set('SELECTGAME', firstGame));

test.each<[string, HomeMenuEntry, unknown]>([
  ['a web page', menu('https://example.org/news'), { opens: 'page', address: 'https://example.org/news' }],
  [
    'an action that is a web page after all',
    menu(action({ type: 1 }), { Type: 2 }),
    { opens: 'page', address: action({ type: 1 }) },
  ],
  ['a link of the app', menu('tavrolin://sku?id=1'), { opens: 'link', address: 'tavrolin://sku?id=1' }],
  [
    'a whole type',
    menu(action({ type: 1, TypeId: 'knife', GuaranteeStatus: '0' })),
    { opens: 'market', selection: { selectItemData: 'leixing', goodsType: [{ TypeId: 'knife', SubTypeId: [] }] } },
  ],
  [
    'a sub-type, in the filter',
    menu(action({ type: 1, TypeId: 'knife', SubTypeId: 'karambit' }), { IsNewWindow: false }),
    {
      opens: 'filter',
      selection: { selectItemData: 'leixing', goodsType: [{ TypeId: 'knife', SubTypeId: ['karambit'] }] },
    },
  ],
  [
    'a sub-type whose numbers are some',
    menu(action({ type: 1, TypeId: 12, SubTypeId: 3 })),
    { opens: 'market', selection: { selectItemData: 'leixing', goodsType: [{ TypeId: 12, SubTypeId: [3] }] } },
  ],
  [
    'a type whose kind is a text',
    menu(`${MenuActionPrefix}{"type":"1","TypeId":"knife"}`),
    { opens: 'market', selection: { selectItemData: 'leixing', goodsType: [{ TypeId: 'knife', SubTypeId: [] }] } },
  ],
  [
    'an exterior',
    menu(action({ type: 5, Key: 'Exterior', Values: 'WearCategory0' })),
    { opens: 'market', selection: { selectItemData: 'Exterior', property: [exterior] } },
  ],
  [
    'a type with a guarantee',
    menu(action({ type: 1, TypeId: 'knife', GuaranteeStatus: '1' })),
    {
      opens: 'market',
      selection: {
        selectItemData: 'leixing',
        guaranteeStatus: '1',
        goodsType: [{ TypeId: 'knife', SubTypeId: [] }],
      },
    },
  ],
  [
    'a guarantee, given as a number',
    menu(action({ type: 6, GuaranteeStatus: 2 })),
    { opens: 'market', selection: { selectItemData: 'transaction_guarantee', guaranteeStatus: '2' } },
  ],
  [
    'stickers are picked in the filter',
    menu(action({ type: 2 })),
    { opens: 'filter', selection: { selectItemData: 'yinhua_gun' } },
  ],
  [
    'this build is new enough',
    menu(action({ type: 2, version: '100' })),
    { opens: 'filter', selection: { selectItemData: 'yinhua_gun' } },
  ],
  ['an action for a newer app', menu(action({ type: 1, version: '100.1' })), { opens: 'update' }],
  ['nothing', menu(''), undefined],
  ['an action that is no record', menu(`${MenuActionPrefix}[1]`), undefined],
  ['an action that is no JSON', menu(`${MenuActionPrefix}knives`), undefined],
])('a menu opens %s', (_, entry, goal) => {
  expect(goalOf(entry)).toEqual(goal);
});
