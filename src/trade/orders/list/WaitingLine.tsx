import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useCountdown } from '@/core/helpers/useCountdown';

interface WaitingLineProps {
  /** The length of the countdown; 0 for a line without one. */
  inSeconds?: number;
  /** When the record was loaded, by the phone's clock. */
  since?: number;
  onEnd?: () => void;
  /** Renders the text, given the seconds that are left. */
  children: (left: number) => ReactNode;
}

/** The state line of an order in a list. It disappears when its countdown has ended. */
export function WaitingLine({ inSeconds = 0, since, onEnd, children }: WaitingLineProps) {
  const counts = inSeconds > 0;
  const left = useCountdown(counts ? { inSeconds, since } : undefined, onEnd);
  if (counts && left <= 0) return null;
  return <View style={{ minHeight: 28, marginTop: 14, justifyContent: 'center' }}>{children(left)}</View>;
}
