import { querySteamApiProxy, refreshSteamCookie } from '@/screens/steam/api';
import { serve, serveSignedIn, refuse } from '@service/core/dispatch';
import { hub } from '@service/core/hub';

/** Steam is played by a page of ours, which hands back the cookies that a sign-in leaves. */
serve(querySteamApiProxy, ({ type }, { origin, language }) => {
  const page = `${origin}/play/steam?theme=dark&language=${language}`;
  const Auth = type === '2' ? { Key: 'line', Value: 'local', Expire: Math.floor(Date.now() / 1000) + 3600 } : null;
  return { LoginUrl: page, PrivacySettingUrl: page, TradeLinkUrl: page, ApikeyUrl: page, Auth };
});

serveSignedIn(refreshSteamCookie, ({ Cookies }, { user, world }) => {
  const id =
    /steamLoginSecure=(\d{17})/.exec(Cookies)?.[1] ??
    refuse(60014, ['Steam登录已失效，请重新登录', 'Please sign in to Steam again']);
  const account = world.accounts.get(id) ?? world.bind(user, id);
  if (account.owner !== user) refuse(500, ['该Steam账号不属于当前用户', 'This Steam account belongs to somebody else']);
  account.expired = false;
  hub.push(user.id, { type: 8 });
  return { SteamId: account.steamId };
});
