import type { TradeStateCheckResult } from '../api';
import { resultRows, verdictOn } from './tradeState';

const fine: TradeStateCheckResult = {
  IsZELNormal: true,
  IsBindSteam: true,
  IsOneSteam: true,
  SteamLoginInfoIsEnable: true,
  IsBindTreadLink: true,
  TreadLinkIsEnable: true,
  NoOpenGuardianship: true,
  NoTradeRestrictions: true,
  NoEscrow: true,
  Abnormal: [],
};

test.each([
  ['交易正常', 'zel_trade_normal'],
  ['账号异常', 'zel_trade_abnormal'],
  ['待检测', 'zel_trade_pending'],
])('a state of "%s" reads %s', (Status, title) => expect(verdictOn({ Status }).title).toBe(title));

test.each<[string, Partial<TradeStateCheckResult>, rows: number, wrong: string[]]>([
  ['everything is fine', {}, 6, []],
  ['no Steam account', { IsBindSteam: false, IsBindTreadLink: false }, 2, ['zel_weibangsteam']],
  ['the only account has no link', { IsBindTreadLink: false }, 5, ['zel_weibanglianjie']],
  ['one of several has no link', { IsBindTreadLink: false, IsOneSteam: false }, 6, ['zel_weibanglianjie']],
  ['the link is old', { TreadLinkIsEnable: false }, 6, ['zel_lianjieshixiao']],
  ['Steam restricts trades', { NoTradeRestrictions: false }, 6, ['zel_baojiaxianzhi (reasons)']],
  ['a guardian is set', { NoOpenGuardianship: false }, 6, ['zel_baojiaxianzhi (reasons)']],
  ['Steam holds trades', { NoEscrow: false }, 6, ['zel_zangua (reasons)']],
])('%s', (_case, found, count, wrong) => {
  const rows = resultRows({ ...fine, ...found });
  expect(rows).toHaveLength(count);
  expect(
    rows.filter(({ isFine }) => !isFine).map(({ text, hasReasons }) => `${text}${hasReasons ? ' (reasons)' : ''}`),
  ).toEqual(wrong);
});
