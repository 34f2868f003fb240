import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { formatTime } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { CommonWhite } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';

interface CommonTextTimeViewProps {
  /** The remaining seconds at the time of the response. */
  RemainingTime: number | string | null | undefined;
  /** When the response arrived. */
  since: number;
  /** Rendered before the time. */
  otherText?: string;
  /** Called when the time is over. */
  timerClose?: () => void;
  textStyle?: StyleProp<TextStyle>;
  /** Rendered after the time, and hidden with it. */
  children?: ReactNode;
}

/** The remaining time, such as "59:03" or "23:10:00". Hidden once it is over. */
export function CommonTextTimeView({
  RemainingTime,
  since,
  otherText = '',
  timerClose,
  textStyle,
  children,
}: CommonTextTimeViewProps) {
  const inSeconds = Math.trunc(Number(RemainingTime)) || 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since } : undefined, timerClose);
  if (left <= 0) return null;
  return (
    <>
      <AppText colour={CommonWhite} style={[tabularNums, textStyle]}>
        {otherText}
        {formatTime(left)}
      </AppText>
      {children}
    </>
  );
}
