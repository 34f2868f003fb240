import type { ReactNode } from 'react';

/** A browser moves the page by itself. */
export const Keyboard = ({ children }: { children: ReactNode }) => children;
