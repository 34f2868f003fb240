import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { addSavedFilter, getSavedFilters, type SavedGoodsFilter } from '@/core/api/filters';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { noSelection, type GoodsFilterParams } from '@/trade/goodsFilter/selection';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { renderScreen } from '@/testing/renderScreen';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import CommonGoodsGoodsFillter from './CommonGoodsGoodsFillter';
import type { SaveFilterDialogParams } from './params';
import PropertyFilterModal from './PropertyFilterModal';
import PropertyFilterStickerList from './PropertyFilterStickerList';
import SaveMyFillterSelectTip from './SaveMyFillterSelectTip';
import { signIn } from '@/testing/signIn';

const open = (Screen: ComponentType, params: object) => renderScreen(<Screen />, { params });

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => stored.set('LanguageAutoKey', false));

test('the filter asks for its lists until they are there, and hands a changed selection back', async () => {
  const service = testService();
  service.isLost = true;
  const params: GoodsFilterParams = {
    comeInType: '3',
    goodsType: [{ TypeId: 'CSGO_Type_Rifle', SubTypeId: ['ak-47'] }],
    onSureRestClick: jest.fn(),
    onRestClick: jest.fn(),
  };
  open(CommonGoodsGoodsFillter, params);
  await screen.findByText('重试');
  service.isLost = false;
  press('重试');

  fireEvent.press(await screen.findByRole('checkbox', { name: 'AWP' }));
  press('确定');
  expect(params.onSureRestClick).toHaveBeenCalledWith({
    ...noSelection,
    selectItemData: 'leixing',
    goodsType: [{ TypeId: 'CSGO_Type_Rifle', SubTypeId: ['ak-47', 'awp'] }],
    tempStartWear: 0,
    tempEndWear: 0,
  });
  press('重置');
  expect(params.onRestClick).toHaveBeenCalledTimes(1);
  expect(params.onSureRestClick).toHaveBeenCalledTimes(1);
});

test('a filter is saved under its name, which a refusal leaves in the field; applied, it is a selection again', async () => {
  const service = testService();
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { USERINFO: { UserId: user.id } as never });

  const dataParam: Omit<SavedGoodsFilter, 'Name'> = {
    Type: '3',
    GoodsType: [{ TypeId: 'CSGO_Type_Knife', SubTypeId: [] }],
    Property: [],
    Stickers: [],
    Keychains: [],
    Color: ['red'],
    StartPice: '20.50',
    EndPice: 0,
    StartPaintWear: 0,
    EndPaintWear: 0,
    AssetStatus: -1,
    GuaranteeStatus: '2',
    SkinId: [],
  };
  const dialog: SaveFilterDialogParams = { name: '我的筛选方案1', dataParam, sureAddMyFiller: jest.fn() };
  const { unmount } = open(SaveMyFillterSelectTip, dialog);
  fireEvent.changeText(screen.getByPlaceholderText('我的筛选方案1'), '红色\n匕首');
  service.before('MyFilter/AddMyFilter', () => reply(null, 1, '太多了'));
  press('确定');
  await waitFor(() => expect(service.count('MyFilter/AddMyFilter')).toBe(1));
  expect(dialog.sureAddMyFiller).not.toHaveBeenCalled();
  service.before('MyFilter/AddMyFilter', undefined);
  press('确定');
  await waitFor(() => expect(dialog.sureAddMyFiller).toHaveBeenCalledTimes(1));
  expect(service.seen.at(-1)!.sent).toMatchObject({ Name: '红色 匕首' });
  unmount();

  const params: GoodsFilterParams = { comeInType: '3', selectItemData: 'kc_my_fillter', onSureRestClick: jest.fn() };
  open(CommonGoodsGoodsFillter, params);
  await screen.findByText('红色 匕首');
  press('应用');
  expect(params.onSureRestClick).toHaveBeenCalledWith(
    expect.objectContaining({
      selectItemData: 'leixing',
      goodsType: [{ TypeId: 'CSGO_Type_Knife', SubTypeId: [] }],
      tempArrColorKey: ['red'],
      startPrice: '20.50',
      endPrice: '',
      guaranteeStatus: '2',
    }),
  );

  // Nobody is asked about a filter that may be gone.
  press('管理');
  press('删除方案 红色 匕首');
  service.loseAnswer('MyFilter/DeleteMyFilter');
  fireEvent.press(screen.getAllByRole('button', { name: '确定' }).at(-1)!);
  await waitFor(() => expect(screen.queryByText('确定删除该筛选方案？')).toBeNull());
});

test.each([true, false])(
  'a filter that hasn’t reached the server isn’t taken for an older one, known: %s',
  async (isKnown) => {
    const service = testService();
    const user = service.world.userByPhone(demoPhone);
    signIn(user.id, { USERINFO: { UserId: user.id } as never });
    const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
    const prices = { StartPice: 0, EndPice: 0, StartPaintWear: 0, EndPaintWear: 0 };
    const lists = { GoodsType: [], Property: [], Stickers: [], Keychains: [], Color: [], SkinId: [] };
    const dataParam = { Type: '3', ...lists, ...prices, AssetStatus: -1, GuaranteeStatus: '' };
    await callApi(addSavedFilter, { ...dataParam, Name: '匕首' }, { ifUnanswered: jest.fn() });
    const saved = await callApi(getSavedFilters, { filterSource: '3' });
    service.before(addSavedFilter.path, () => {
      throw new TypeError('Network request failed');
    });
    open(SaveMyFillterSelectTip, { name: '匕首', dataParam, saved: isKnown ? saved : undefined });
    press('确定');
    await waitFor(() => expect(screen.getByRole('button', { name: '确定' })).toBeEnabled());
    expect(close).not.toHaveBeenCalled();
    service.before(addSavedFilter.path, undefined);
    service.loseAnswer(addSavedFilter.path);
    press('确定');
    if (isKnown) await waitFor(() => expect(close).toHaveBeenCalled());
    close.mockRestore();
  },
);

// "_" stands for what the field shows.
test.each<[string, string[], string]>([
  ['decimals alone', ['_2', '_5'], '0.25'],
  ['a digit before the point', ['2_'], '0.2'],
  ['the whole number', ['_0', '_.', '_2'], '0.2'],
  ['a pasted number that is too high', ['1.2'], '0.38'],
  ['nothing', [], ''],
])('a bound of wear is checked when its section is left: %s', (_name, edits, endWear) => {
  const onSureRestClick = jest.fn();
  const item = { SteamGameId: '730', TypeKey: 'CSGO_Type_Rifle', Property: [] };
  open(PropertyFilterModal, {
    business: 'SKUQGList',
    item,
    conditions: noConditions,
    wearGroup: [{ StartValue: 0, EndValue: 0.38 }],
    supportFade: true,
    onSureRestClick,
  });
  const field = screen.getByLabelText('最高磨损');
  fireEvent(field, 'focus');
  for (const edit of edits) fireEvent.changeText(field, edit.replace('_', field.props.value));
  fireEvent.press(screen.getAllByRole('tab')[1]!);
  fireEvent(screen.getByLabelText('≥80%'), 'focus');
  press('确定');
  expect(onSureRestClick).toHaveBeenCalledWith({ ...noConditions, endWear });
});

test('the filter opens without hot skins, and with a type that has no sub-types', async () => {
  const service = testService();
  service.before('SteamGoods/QueryHotSkins', () => reply(null));
  service.before('SteamGoods/GetSteamGoodsTypeFilter', () =>
    reply([{ Id: 'K', Name: '匕首', Type: 'K', Children: null }]),
  );
  open(CommonGoodsGoodsFillter, { comeInType: '3' });
  expect(await screen.findByText('匕首')).toBeTruthy();
});

test('what was chosen without the colours stays when the lists can’t be loaded again', async () => {
  const service = testService();
  service.before('Config/QueryGoodsColorConfig', () => reply(null, 500, '繁忙'));
  open(CommonGoodsGoodsFillter, { comeInType: '3' });
  fireEvent.press(await screen.findByRole('checkbox', { name: 'AWP' }));
  service.isLost = true;
  service.seen = [];
  act(() => reload());
  await waitFor(() => expect(service.seen.length).toBeGreaterThan(0));
  await waitFor(() => expect(service.waiting).toBe(0));
  await act(async () => undefined);
  expect(screen.getByRole('checkbox', { name: 'AWP' })).toBeChecked();
});

test('of keychains that share an id, only the picked one is marked, also when it was picked by another name', async () => {
  const keychain = { Id: '36', Icon: '', SteamPrice: 1, GroupName: 'Highlights' };
  const picked = { ...keychain, Name: '王牌', HighlightReel: 'Ace', Slot: 0 };
  testService().before('SteamGoods/QueryKeychain', () =>
    reply(['Ace', 'Clutch'].map((Name) => ({ ...keychain, Name, HighlightReel: Name }))),
  );
  open(PropertyFilterStickerList, { selectedStickers: [picked], maxCount: 1, isPendant: true });
  expect(await screen.findByLabelText('Ace')).toBeSelected();
  expect(screen.getByLabelText('Clutch')).not.toBeSelected();
});
