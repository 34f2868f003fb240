import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import { inProcess } from '@service/inProcess';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { queryClient } from '@/core/net/queries';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { GoodsBody } from './GoodsBody';

jest.mock('@/platform/webview', () => ({ WebFrame: () => null }));
// Nobody waits between two taps here.
jest.mock('@/core/helpers/tap', () => ({ HandleSingleTap: (action: () => unknown) => action() }));

const refused = { StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 500, ResultMsg: '繁忙', ResultData: null } };

afterEach(() => queryClient.clear());

/** A rifle that the user sells. */
function begin() {
  const service = inProcess();
  const me = service.world.userByPhone(demoPhone);
  stored.change({ ISLOGIN: true, TokenKey: makeToken('access', me.id), LanguageAutoKey: false });
  const listing = [...service.world.listings.values()].find(
    ({ seller, trade, secret, asset }) =>
      seller === me && trade === 'sale' && !secret && asset.type.typeKey === 'CSGO_Type_Rifle',
  )!;
  const open = () =>
    render(
      <QueryClientProvider client={queryClient}>
        <GoodsBody params={{ goodsInfo: { GoodsNum: listing.num }, type: 'buy' }} />
      </QueryClientProvider>,
    );
  return { service, listing, open };
}

it('says when wear and pattern couldn’t be had, and asks again', async () => {
  const { service, open } = begin();
  service.before('SteamGoods/QueryPreviewAssets', () => refused);
  open();
  await screen.findByText('繁忙');
  service.before('SteamGoods/QueryPreviewAssets', undefined);
  fireEvent.press(screen.getByText('重试'));
  await screen.findByText(/图案模板/);
  expect(screen.queryByText('繁忙')).toBeNull();
});

it('offers nothing for a listing that has changed and can’t be loaded, and tells its owner when it is gone', async () => {
  const { service, listing, open } = begin();
  open();
  await screen.findByText('改价');

  service.world.withdraw(listing, 'off');
  service.before('Goods/SellGoodsDetailQuery', () => refused);
  act(() => emit('BackToGoodsDetail', listing.num));
  await screen.findByText('繁忙');
  expect(screen.queryByText('改价')).toBeNull();

  service.before('Goods/SellGoodsDetailQuery', undefined);
  fireEvent.press(screen.getByText('重试'));
  await screen.findByText('该饰品已下架或已售出');
});
