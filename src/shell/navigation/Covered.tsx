import type { ReactNode } from 'react';

/**
 * Phones go on rendering covered screens: suspended ones would lose their native views, and with them scroll positions and web pages.
 * Their countdowns stand still (`Router.isBuried`).
 */
export const Covered = ({ children }: { children: ReactNode }) => children;
