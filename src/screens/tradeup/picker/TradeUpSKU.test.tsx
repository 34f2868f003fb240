import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { HandleSingleTap } from '@/core/helpers/tap';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { formulaInProgress } from '@/trade/formulas/inProgress';
import TradeUpSKU from './TradeUpSKU';

const service = testService();

test('a variant whose record fails is selected all the same, and can be tried again', async () => {
  stored.set('LanguageAutoKey', false);
  const type = service.world.itemTypeNamed('730', 'MAC-10 | Taotie Bronze (Field-Tested)')!;
  const goodsInfo = {
    GoodsNum: type.id,
    HashName: type.hashName,
    GoodsName: type.name[0],
    GoodsImg: '',
    LowestPrice: 25,
  };
  renderScreen(<TradeUpSKU />, { params: { goodsInfo: { ...goodsInfo, Property: [] } } });
  const variant = () => screen.getByRole('button', { name: /崭新出厂/ });
  await waitFor(variant);

  const paths = ['SteamGoods/QuerySameTypePricePost', 'SteamGoods/GoodsDetailQueryPost'];
  for (const path of paths) service.before(path, () => reply(null, 500, '服务繁忙'));
  fireEvent.press(variant());
  await waitFor(() => screen.getByText('服务繁忙 · 重试'));
  expect(variant()).toBeSelected();
  // The others lead back.
  expect(screen.getByRole('button', { name: /久经沙场/ })).toBeTruthy();

  for (const path of paths) service.before(path, undefined);
  fireEvent.press(screen.getByText('服务繁忙 · 重试'));
  await waitFor(() => screen.getByText(/饕餮纹 \(崭新出厂\)/));
});

test('an item without warnings of a name tag is not marked as renamed, whether they come as a text or as a list', async () => {
  stored.set('LanguageAutoKey', false);
  const { id, hashName, name } = service.world.itemTypeNamed('730', 'MAC-10 | Taotie Bronze (Field-Tested)')!;
  const warnings = ['', [], ['改过名']];
  service.before('SteamGoods/QueryPreviewAssets', ({ sent }) =>
    reply((sent as { AssetIds: string[] }).AssetIds.map((AssetId, at) => ({ AssetId, FrauDwarnings: warnings[at] }))),
  );
  const goodsInfo = {
    GoodsNum: id,
    HashName: hashName,
    GoodsName: name[0],
    GoodsImg: '',
    LowestPrice: 25,
    Property: [],
  };
  renderScreen(<TradeUpSKU />, { params: { goodsInfo } });
  await waitFor(() => expect(screen.getAllByLabelText(/已改名/)).toHaveLength(1));
});

test('each of several quick taps adds a listing once more', async () => {
  const { id, hashName, name } = service.world.itemTypeNamed('730', 'MAC-10 | Taotie Bronze (Field-Tested)')!;
  const goodsInfo = {
    GoodsNum: id,
    HashName: hashName,
    GoodsName: name[0],
    GoodsImg: '',
    LowestPrice: 25,
    Property: [],
  };
  renderScreen(<TradeUpSKU />, { params: { goodsInfo } });
  const [add] = await screen.findAllByRole('button', { name: t('trade_up_choose_listing') });
  jest.mocked(HandleSingleTap).mockRestore();
  for (let tap = 0; tap < 3; tap++) fireEvent.press(add!);
  expect(formulaInProgress()).toHaveLength(3);
});
