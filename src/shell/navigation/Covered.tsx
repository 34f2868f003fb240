import type { ReactNode } from 'react';

/** Phones suspend covered screens themselves. */
export const Covered = ({ children }: { children: ReactNode }) => children;
