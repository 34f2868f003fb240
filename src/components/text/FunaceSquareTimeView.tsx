import { Text } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { formatTime } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';

export interface FurnaceTimer {
  FurnaceID: string;
  /** Seconds, counted from `since`. Without a value above 0 there is no countdown. */
  RemainingTime?: number | string | null;
}

interface FunaceSquareTimeViewProps {
  item: FurnaceTimer;
  /** When the response came, on the phone's clock (`answeredAt`), so that rows that mount later are right, too. */
  since?: number;
  textColor?: string;
  textFontSize?: number;
  timerClose?: (furnaceId: string) => void;
}

/** A furnace's remaining time after a title: " (01:02:05)". Renders nothing once it is over. */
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
