import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import type { Timed } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import type { OwnRequest } from '../api';

/** A strip above a request that the fund no longer covers, with the time left to recharge. */
export function ShortFundBand({ request }: { request: Timed<OwnRequest> }) {
  const colours = useColours();
  const t = useTexts();
  const { IsRemainingAmountPause, CurCount, RechargeSecond = 0 } = request;
  const isWaiting = !!IsRemainingAmountPause && CurCount > 0 && RechargeSecond > 0;
  const left = useCountdown(isWaiting ? { inSeconds: RechargeSecond, since: request.answeredAt } : undefined);
  if (!isWaiting || left <= 0) return null;
  return (
    <View
      style={{
        paddingHorizontal: space.m,
        paddingVertical: space.s,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <AppText size="small" tone="sub" style={{ flex: 1, lineHeight: 17 }}>
        {t('ask_short_pause')}
      </AppText>
      <View style={{ alignItems: 'flex-end' }}>
        <AppText size="tiny" tone="price">
          {t('ask_short_time')}
        </AppText>
        <AppText size={13} bold tone="price" style={tabularNums}>
          {formatTimeWithDay(left, t)}
        </AppText>
      </View>
    </View>
  );
}
