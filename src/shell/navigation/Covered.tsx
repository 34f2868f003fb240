import type { ReactNode } from 'react';

/**
 * Phones keep rendering covered screens: if they were suspended, their native views would unmount, with scroll
 * positions and web pages. Only their countdowns pause (`Router.isBuried`).
 */
export const Covered = ({ children }: { children: ReactNode }) => children;
