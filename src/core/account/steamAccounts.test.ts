import { callApi, Failure } from '@/core/net/callApi';
import { getCheckMoreSteamInfo, getQuerySteamAccountList, getSteamGroupForSteamList } from './steamAccounts';
import { stored, type StoredValues } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import type { SteamAccount } from '@/core/api/steam';

jest.mock('@/core/net/callApi', () => ({ ...jest.requireActual<object>('@/core/net/callApi'), callApi: jest.fn() }));
const answers = jest.mocked(callApi as (...sent: unknown[]) => Promise<unknown>);
const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);

const account = (SteamId: string, more: Partial<SteamAccount> = {}): SteamAccount => ({
  SteamId,
  NickName: SteamId,
  IsHide: false,
  ...more,
});
const all = account('-1');
const [a, b, hidden] = [account('a'), account('b'), account('h', { IsHide: true })];

type Choices = Pick<
  Partial<StoredValues>,
  'STEAMINFO' | 'RECEIVEGOODSSTEAMINFO' | 'MYFRIENDSTEAMINFO' | 'ASKBUYSTEAMINFO'
>;

test.each<[string, SteamAccount[], Choices, (string | undefined)[]]>([
  ['nothing chosen yet: first for the inventory, last for the rest', [a, hidden, b], {}, ['a', 'b', 'b', 'b']],
  [
    'choices stay as long as their account can be seen',
    [a, b],
    { STEAMINFO: b, MYFRIENDSTEAMINFO: a, ASKBUYSTEAMINFO: a },
    ['b', 'b', 'a', 'a'],
  ],
  [
    'the receiving account is always the default one',
    [account('a', { IsDefaultSteam: true }), b],
    { RECEIVEGOODSSTEAMINFO: b },
    ['a', 'a', 'b', 'b'],
  ],
  ['"all" stays while there are several', [a, b], { STEAMINFO: all }, ['-1', 'b', 'b', 'b']],
  ['"all" of one is that one', [a], { STEAMINFO: all }, ['a', 'a', 'a', 'a']],
  [
    'a hidden account is never chosen',
    [a, hidden],
    { STEAMINFO: hidden, ASKBUYSTEAMINFO: hidden },
    ['a', 'a', 'a', 'a'],
  ],
  [
    'without a visible account nothing stays',
    [hidden],
    { STEAMINFO: a, ASKBUYSTEAMINFO: a },
    [undefined, undefined, undefined, undefined],
  ],
])('%s', async (_name, accounts, before, after) => {
  stored.change(before);
  answers.mockResolvedValueOnce(accounts);
  expect(await getQuerySteamAccountList()).toEqual(accounts.filter(({ IsHide }) => !IsHide));
  expect(
    (['STEAMINFO', 'RECEIVEGOODSSTEAMINFO', 'MYFRIENDSTEAMINFO', 'ASKBUYSTEAMINFO'] as const).map(
      (key) => stored.get(key)?.SteamId,
    ),
  ).toEqual(after);
});

test('a chosen account has the name and the authenticator that it has by now', async () => {
  stored.change({ STEAMINFO: a, MYFRIENDSTEAMINFO: a, ASKBUYSTEAMINFO: a });
  const now = account('a', { NickName: 'renamed', GuardStatus: 102 });
  answers.mockResolvedValueOnce([now, b]);
  await getQuerySteamAccountList();
  expect([stored.get('STEAMINFO'), stored.get('MYFRIENDSTEAMINFO'), stored.get('ASKBUYSTEAMINFO')]).toEqual([
    now,
    now,
    now,
  ]);
});

test('a late list doesn’t bring back an account that was unbound meanwhile, nor has it get what is bought', async () => {
  stored.remove('STEAMINFO', 'RECEIVEGOODSSTEAMINFO');
  let arrive = (_accounts: SteamAccount[]) => {};
  answers.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve))).mockResolvedValueOnce([b]);
  const late = getQuerySteamAccountList();
  await getQuerySteamAccountList();
  arrive([account('a', { IsDefaultSteam: true }), b]);
  await late;
  expect([stored.get('STEAMINFOLIST'), stored.get('RECEIVEGOODSSTEAMINFO'), stored.get('STEAMINFO')]).toEqual([
    [b],
    b,
    b,
  ]);
});

test.each(['/Mine', '/CashDeskView'] as const)('a Steam login that has run out is told above %s', async (page) => {
  const front = jest.spyOn(Router, 'getCurrentRouteName').mockReturnValue(page);
  answers.mockResolvedValueOnce([a, account('h', { IsHide: true, Relogin: true, GuardStatus: 102 })]);
  opened.mockClear();
  await expect(getQuerySteamAccountList(false, true)).rejects.toMatchObject({ shown: true });
  expect(opened).toHaveBeenLastCalledWith('/TipBindSteam', {
    errorCode: '400101',
    returnModel: expect.objectContaining({ SteamId: 'h', HasGuard: true }) as unknown,
  });
  // The others are stored all the same.
  expect(stored.get('STEAMINFOLIST')).toEqual([a]);
  front.mockRestore();
});

test('of the accounts selected in the inventory those stay that are in a group, and not hidden, in the order of their selection', async () => {
  stored.set('STEAMGROUP', ['d', 'a', 'b', 'c']);
  answers.mockResolvedValueOnce([
    { GroupId: '1', GroupName: '', SteamGroupForSteams: [a, account('c', { IsHide: true })] },
    { GroupId: '2', GroupName: '', SteamGroupForSteams: [a, account('d')] },
  ]);
  await getSteamGroupForSteamList();
  expect(stored.get('STEAMGROUP')).toEqual(['d', 'a']);
  answers.mockResolvedValueOnce([]);
  await getSteamGroupForSteamList();
  expect([stored.get('STEAMGROUP'), stored.get('STEAMINFOGROUP')]).toEqual([undefined, undefined]);
});

test.each([
  ['a Steam login that has run out', [false], ['400101', null]],
  ['a check that isn’t passed', [true, { Code: 700101, SteamInfoReturnModel: a }], ['700101', a]],
])('%s stops what the user was doing, with the prompt', async (_name, said, [errorCode, returnModel]) => {
  for (const each of said) answers.mockResolvedValueOnce(each);
  const failure = await getCheckMoreSteamInfo('102').catch((error: Failure) => error);
  expect(failure).toMatchObject({ shown: true });
  expect(opened).toHaveBeenLastCalledWith('/TipBindSteam', { errorCode, returnModel });
});

test.each([{ Code: 0, SteamInfoReturnModel: null }, {}])('a check is passed with the answer %j', async (answer) => {
  answers.mockResolvedValueOnce(true).mockResolvedValueOnce(answer);
  await expect(getCheckMoreSteamInfo('102')).resolves.toBe(answer);
});

test('whoever has gone elsewhere meanwhile is told, and stays there', async () => {
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValueOnce('inventory').mockReturnValue('chat');
  const link = jest.spyOn(ToastUtil, 'showLink').mockImplementation(() => undefined);
  opened.mockClear();
  answers.mockResolvedValueOnce(false);
  await expect(getCheckMoreSteamInfo('102')).rejects.toMatchObject({ shown: true });
  expect(opened).not.toHaveBeenCalled();
  link.mock.lastCall![1]();
  expect(opened).toHaveBeenCalledWith('/TipBindSteam', { errorCode: '400101', returnModel: null });
  front.mockRestore();
});

test('the prompt names the account whose login has run out', async () => {
  stored.set('STEAMINFOLIST', [account('a', { SteamCookies: 'held' }), account('b', { GuardStatus: 102 })]);
  answers.mockResolvedValueOnce(false);
  await expect(getCheckMoreSteamInfo('102', [1], ['a', 'b'])).rejects.toMatchObject({ shown: true });
  expect(opened).toHaveBeenLastCalledWith('/TipBindSteam', {
    errorCode: '400101',
    returnModel: expect.objectContaining({ SteamId: 'b', HasGuard: true }) as unknown,
  });
});

test('a code that the prompt has no words for ends in a message', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText').mockImplementation(() => undefined);
  opened.mockClear();
  const refusal = new Failure(
    {
      StatusCode: 0,
      StatusMsg: '',
      StatusData: { ResultCode: 1, ResultMsg: 'Steam is down', ResultData: { Code: 123 } },
    },
    false,
  );
  answers.mockResolvedValueOnce(true).mockRejectedValueOnce(refusal);
  await expect(getCheckMoreSteamInfo('102')).rejects.toBe(refusal);
  answers.mockResolvedValueOnce(true).mockResolvedValueOnce({ Code: 123 });
  await expect(getCheckMoreSteamInfo('102')).rejects.toMatchObject({ shown: true });
  expect(shown.mock.calls).toEqual([[t('steam_check_failed')]]);
  expect(opened).not.toHaveBeenCalled();
});
