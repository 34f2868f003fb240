import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useCountdown } from '@/core/helpers/useCountdown';

interface WaitingLineProps {
  /** How long it counts down; 0 for a line that stays. */
  inSeconds?: number;
  /** When the record came, on the phone's clock. */
  since?: number;
  onEnd?: () => void;
  /** Renders the text with the seconds that are left. */
  children: (left: number) => ReactNode;
}

/** The line below an order in a list: what it is waiting for. Goes when its time is over. */
export function WaitingLine({ inSeconds = 0, since, onEnd, children }: WaitingLineProps) {
  const counts = inSeconds > 0;
  const left = useCountdown(counts ? { inSeconds, since } : undefined, onEnd);
  if (counts && left <= 0) return null;
  return <View style={{ minHeight: 28, marginTop: 14, justifyContent: 'center' }}>{children(left)}</View>;
}
