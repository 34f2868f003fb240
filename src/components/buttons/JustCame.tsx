import { useState, type ReactNode } from 'react';
import { ChangedAt } from '@/platform/list/leaving';

/** Round buttons that come up over others. Whoever was still tapping what was there hasn't pressed them. */
export function JustCame({ children }: { children: ReactNode }) {
  const [cameAt] = useState(() => ({ current: Date.now() }));
  return <ChangedAt value={cameAt}>{children}</ChangedAt>;
}
