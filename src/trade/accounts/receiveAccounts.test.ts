import type { SteamAccount, SteamAccountGroup } from '@/core/api/steam';
import { accountsOf, firstAccounts, searchAccounts } from './receiveAccounts';

const account = (number: number): SteamAccount => ({ SteamId: `765${number}`, NickName: `player ${number}` });
const all = Array.from({ length: 45 }, (_, index) => account(100 + index));
const group = (name: string, ...members: SteamAccount[]): SteamAccountGroup => ({
  GroupId: name,
  GroupName: name,
  SteamGroupForSteams: members,
});
const idsOf = (accounts: SteamAccount[]) => accounts.map(({ SteamId }) => SteamId);

test('without groups the last stored accounts come first, and the search finds the others', () => {
  const accounts = accountsOf(all, [group('one', ...all), group('empty')]);
  expect(accounts.groups).toEqual([]);
  expect(idsOf(firstAccounts(accounts))).toEqual(idsOf(all.slice(25).reverse()));
  expect(idsOf(searchAccounts(accounts, '765103'))).toEqual(['765103']);
  expect(searchAccounts(accounts, '')).toHaveLength(20);
});

test('with groups the search goes through all of them, whole text by whole text', () => {
  const accounts = accountsOf(all, [group('one', all[0]!, all[1]!), group('two', all[1]!, all[30]!)]);
  expect(idsOf(searchAccounts(accounts, ''))).toEqual(['765100', '765101', '765130']);
  expect(idsOf(searchAccounts(accounts, 'player 130'))).toEqual(['765130']);
  expect(searchAccounts(accounts, '130 player')).toEqual([]);
});
