import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Common359B13, CommonE6432D, CommonF08E17 } from '@/core/theme/colours';
import type { TextKey } from '@/core/i18n/texts';
import type { SteamTradeState, TradeStateCheckResult } from '../api';

interface Verdict {
  title: TextKey;
  icon: typeof CircleAlert;
  colour: string;
  isFine?: true;
}

/** Maps the server's text to a title, an icon and a colour. */
export function verdictOn({ Status }: Pick<SteamTradeState, 'Status'>): Verdict {
  if (Status?.includes('正常'))
    return { title: 'zel_trade_normal', icon: CircleCheck, colour: Common359B13, isFine: true };
  if (Status?.includes('异常')) return { title: 'zel_trade_abnormal', icon: CircleAlert, colour: CommonE6432D };
  return { title: 'zel_trade_pending', icon: CircleHelp, colour: CommonF08E17 };
}

interface ResultRow {
  text: TextKey;
  isFine: boolean;
  /** Whether the pages of the affected accounts explain the problem. */
  hasReasons?: boolean;
}

/** The results of a check, one row for each condition. Leaves out conditions that depend on a missing one. */
export function resultRows(result: TradeStateCheckResult): ResultRow[] {
  const { IsBindTreadLink: isLinkBound } = result;
  const row = (isFine: boolean, fine: TextKey, otherwise: TextKey, hasReasons = false): ResultRow => ({
    text: isFine ? fine : otherwise,
    isFine,
    hasReasons: hasReasons && !isFine,
  });
  const rows = [
    row(result.IsZELNormal, 'zel_jiaoyizhengchang', 'zel_jiaoyiyichang'),
    row(result.IsBindSteam, 'zel_yibangsteam', 'zel_weibangsteam'),
    row(result.SteamLoginInfoIsEnable, 'zel_dengluyouxiao', 'zel_denglushixiao'),
    row(
      isLinkBound && result.TreadLinkIsEnable,
      'zel_yibanglianjie',
      isLinkBound ? 'zel_lianjieshixiao' : 'zel_weibanglianjie',
    ),
    row(result.NoOpenGuardianship && result.NoTradeRestrictions, 'zel_wujiaoyixianzhi', 'zel_baojiaxianzhi', true),
    row(result.NoEscrow, 'zel_wuzangua', 'zel_zangua', true),
  ];
  if (!result.IsBindSteam) return rows.slice(0, 2);
  return result.IsOneSteam && !isLinkBound ? rows.slice(0, 5) : rows;
}
