import { waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { writeCode } from '@service/records/shareCodes';
import { demoPhone } from '@service/world';
import { copyText, readText } from '@/platform/clipboard';
import type { GameInfo } from '@/core/api/games';
import type { UserInfo } from '@/core/api/user';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { readCommand } from '@/trade/links/readCommand';
import { signIn } from '@/testing/signIn';
import { handleCommand } from './clipboard';

jest.mock('@/platform/clipboard', () => ({ readText: jest.fn(), copyText: jest.fn() }));

const service = testService();
const code = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';
const place = jest.spyOn(Router, 'getCurrentRouteName');
const shown = jest.spyOn(ToastUtil, 'showText');
const show = { code: jest.fn(), team: jest.fn() };
const listing = [...service.world.listings.values()].find(({ trade, state }) => trade === 'sale' && state === 'live')!;
const shared = writeCode(0, listing.num);
const other = [...service.world.listings.values()].findLast(
  ({ trade, state }) => trade === 'sale' && state === 'live',
)!;

test.each([
  [`hi PN:${code}123`, { shareCode: code }],
  [`PN:short PN：${code}`, { shareCode: code }],
  ['PN:short', undefined],
  ['hi $#*12*#$ and $#*34*#$', { teamCode: '12' }],
  ['$#**#$', undefined],
  ['a shopping list', undefined],
])('“%s” holds %j', (text, command) => {
  expect(readCommand(text)).toEqual(command);
});

beforeEach(() => {
  jest.clearAllMocks();
  service.seen.length = 0;
  place.mockReturnValue('/SKUNew');
  stored.set('LanguageAutoKey', false);
  jest.mocked(readText).mockResolvedValue(`PN:${shared}`);
});

test('a shared listing comes up with what it saves, and leaves the clipboard', async () => {
  await handleCommand(show);
  expect(show.code).toHaveBeenCalledWith({
    pnCode: shared,
    pnInfo: expect.objectContaining({ ShareId: listing.num }),
    subsidyMoney: Math.floor(listing.price / 100) / 100,
  });
  expect(copyText).toHaveBeenCalledWith('');
});

test.each([null, {}])('a listing that has ended isn’t shown, whether it comes as %j', async (GoodsInfo) => {
  service.before('Setting/GetPnDetailInfo', () =>
    reply({ CodeType: 0, ShareId: listing.num, GameId: '730', GoodsInfo }),
  );
  await handleCommand(show);
  service.before('Setting/GetPnDetailInfo', undefined);
  expect(shown.mock.calls).toEqual([['分享的商品已失效！']]);
  expect(show.code).not.toHaveBeenCalled();
});

test('a subsidy that can’t be found out doesn’t hide the listing', async () => {
  service.before('Expert/QueryExpertGoodsSubsidy', () => Promise.reject(new TypeError('lost')));
  await handleCommand(show);
  expect(show.code).toHaveBeenCalledWith(expect.objectContaining({ subsidyMoney: 0 }));
  service.before('Expert/QueryExpertGoodsSubsidy', undefined);
});

test('whoever has gone on to buy meanwhile isn’t interrupted: the code comes up later, and until it is opened the game stays', async () => {
  const dota = [...service.world.listings.values()].find(({ asset }) => asset.type.game === '570')!;
  jest.mocked(readText).mockResolvedValue(`PN:${writeCode(0, dota.num)}`);
  const games = ['730', '570'].map((SteamGameID) => ({ SteamGameID })) as GameInfo[];
  stored.change({ GameDatas: games, SELECTGAME: games[0] });
  service.before('Setting/GetPnDetailInfo', () => void place.mockReturnValue('/ConfirmBuyOrder'));
  await handleCommand(show);
  service.before('Setting/GetPnDetailInfo', undefined);
  expect([show.code.mock.calls.length, jest.mocked(copyText).mock.calls.length]).toEqual([0, 0]);
  place.mockReturnValue('/GoodsDetail');
  await handleCommand(show);
  expect([show.code.mock.calls.length, stored.get('SELECTGAME')]).toEqual([1, games[0]]);
});

test('two checks at once look the code up once', async () => {
  await Promise.all([handleCommand(show), handleCommand(show)]);
  expect(service.count('Setting/GetPnDetailInfo')).toBe(1);
});

test('the clipboard isn’t read elsewhere, and keeps the user’s own codes', async () => {
  place.mockReturnValue('/HomeContainer');
  await handleCommand(show);
  expect(readText).not.toHaveBeenCalled();
  place.mockReturnValue('/GoodsDetail');
  stored.set('UserShareCodeKey', shared);
  await handleCommand(show);
  stored.set('USERINFO', { SpbInfo: { ShareCode: '12' } } as UserInfo);
  jest.mocked(readText).mockResolvedValue('join me $#*12*#$');
  await handleCommand(show);
  stored.remove('USERINFO');
  expect(service.seen).toEqual([]);
  expect(copyText).not.toHaveBeenCalled();
});

test.each([
  [`PN:${code}`, '分享的饰品不存在'],
  ['$#*unknown*#$', '口令无效'],
])('a code that stands for nothing says so and leaves the clipboard: %s', async (text, message) => {
  jest.mocked(readText).mockResolvedValue(text);
  await handleCommand(show);
  expect(shown.mock.calls).toEqual([[message]]);
  expect(copyText).toHaveBeenCalledTimes(1);
});

test('a code that needs a login comes up after it, and asks for it once', async () => {
  jest.mocked(readText).mockResolvedValue(`PN:${writeCode(0, other.num)}`);
  service.before('Setting/GetPnDetailInfo', () => reply(null, 4001, '请先登录'));
  await handleCommand(show);
  await handleCommand(show);
  expect(service.count('Setting/GetPnDetailInfo')).toBe(1);
  service.before('Setting/GetPnDetailInfo', undefined);
  signIn(service.world.userByPhone(demoPhone).id);
  await handleCommand(show);
  expect(show.code).toHaveBeenCalledTimes(1);
  stored.remove('TokenKey');
});

test('a submitted code is looked up though that of the clipboard still loads, which then stays there', async () => {
  let answer = () => {};
  service.before('Setting/GetPnDetailInfo', () => new Promise<void>((resolve) => (answer = resolve)));
  const check = handleCommand(show);
  await waitFor(() => expect(service.seen).toHaveLength(1));
  service.before('Setting/GetPnDetailInfo', undefined);
  await handleCommand(show, `PN:${writeCode(0, other.num)}`);
  answer();
  await check;
  expect(show.code.mock.calls.map(([{ pnInfo }]) => pnInfo.ShareId)).toEqual([other.num]);
  expect(copyText).not.toHaveBeenCalled();
});

test('what was copied while a code was looked up stays on the clipboard', async () => {
  jest.mocked(readText).mockResolvedValueOnce(`PN:${shared}`).mockResolvedValue('7412');
  await handleCommand(show);
  expect(show.code).toHaveBeenCalledTimes(1);
  expect(copyText).not.toHaveBeenCalled();
});

test.each([
  ['a lost network', () => Promise.reject(new TypeError('lost')), '网络连接不可用，请检查网络', 2],
  ['a busy server', () => reply(null, 500, '服务器繁忙'), '服务器繁忙', 1],
])('%s tells nothing about a code, which stays on the clipboard', async (_what, response, message, requests) => {
  for (const text of [`PN:${shared}`, '$#*12*#$']) {
    jest.mocked(readText).mockResolvedValue(text);
    service.before('*', response);
    service.seen = [];
    shown.mockClear();
    await handleCommand(show);
    expect(shown.mock.calls).toEqual([[message]]);
    // Nobody reads the same refusal at each return to the app.
    await handleCommand(show);
    service.before('*', undefined);
    expect(service.seen).toHaveLength(requests);
  }
  expect(copyText).not.toHaveBeenCalled();
});
