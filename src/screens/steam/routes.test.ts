import { testRoutes, type Start } from '@/testing/testRoutes';

const FREE = 2;

/** One of the user's accounts; the first has its Steam Guard in the app. */
const accountOf = ({ user }: Start, place = 0) => {
  const { steamId, name, avatar } = user.accounts[place]!;
  return { steamID: steamId, nick: name, header: avatar };
};

testRoutes('steam', {
  '/BindSteamView': {},
  '/BindSteamViewDetail': {},
  '/TipBindSteam': { params: () => ({ errorCode: 400101 }) },
  '/SteamAccountManager': { params: (start) => accountOf(start, FREE) },
  '/MoreSteamAccountManager': {},
  '/SteamAccountCheck': { params: ({ user }) => ({ id: user.accounts[FREE]!.steamId, isCheck: false }) },
  '/SteamKeySet': { params: () => ({ apiKey: 'KEY' }) },
  '/SteamToken': { params: accountOf },
  '/SteamPriceDeal': { params: accountOf },
  '/SteamListing': { params: accountOf },
  '/SteamBindTipDialog': {},
  '/SteamBindToken': { params: (start) => accountOf(start, FREE) },
});
