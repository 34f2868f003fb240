import type { ReactNode } from 'react';

/** On a phone the system itself lets covered screens rest. */
export const Covered = ({ children }: { children: ReactNode }) => children;
