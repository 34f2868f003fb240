import { testRoutes } from '@/testing/testRoutes';

const accountOf = ({ user }: { user: { accounts: { steamId: string; name: string }[] } }, place = 0) => {
  const { steamId, name } = user.accounts[place]!;
  return { steamID: steamId, nick: name };
};

testRoutes('steam', {
  '/BindSteamView': {},
  '/BindSteamViewDetail': {},
  '/TipBindSteam': { params: () => ({ errorCode: 400101 }) },
  '/SteamAccountManager': { params: (start) => accountOf(start, 2) },
  '/MoreSteamAccountManager': {},
  '/SteamAccountCheck': { params: ({ user }) => ({ id: user.accounts[2]!.steamId, isCheck: false }) },
  '/SteamKeySet': { params: () => ({ apiKey: 'KEY' }) },
});
