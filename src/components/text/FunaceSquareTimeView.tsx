import { Text } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { formatTime } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';

export interface FurnaceTimer {
  FurnaceID: string;
  /** Seconds, counted from `since`. Nothing above 0: no countdown. */
  RemainingTime?: number | string | null;
}

export interface FunaceSquareTimeViewProps {
  item: FurnaceTimer;
  /** When the record came, on the phone's clock (`answeredAt`); rows that are drawn later are right then, too. */
  since?: number;
  textColor?: string;
  textFontSize?: number;
  timerClose?: (furnaceId: string) => void;
}

/** What is left of a furnace's time, behind a title: " (01:02:05)". Nothing once it is over. */
export const FunaceSquareTimeView = (props: FunaceSquareTimeViewProps) => (
  <Countdown key={props.item.FurnaceID} {...props} />
);

function Countdown({
  item: { FurnaceID, RemainingTime },
  since,
  textColor,
  textFontSize = 12,
  timerClose,
}: FunaceSquareTimeViewProps) {
  const colours = useColours();
  const inSeconds = Math.trunc(Number(RemainingTime)) || 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since } : undefined, () => timerClose?.(FurnaceID));
  return left > 0 ? (
    <Text style={[tabularNums, { color: textColor ?? colours.SubTitleColor, fontSize: textFontSize }]}>
      {' '}
      ({formatTime(left)})
    </Text>
  ) : null;
}
