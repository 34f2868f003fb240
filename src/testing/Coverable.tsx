import { Suspense, use, type ReactNode } from 'react';

const never = new Promise<never>(() => undefined);

const Suspended = ({ isSuspended, children }: { isSuspended: boolean; children: ReactNode }) => {
  if (isSuspended) use(never);
  return children;
};

/** A screen that another one may cover: as in the browser, it then keeps its state, but doesn't render. Change it in an awaited `act`. */
export const Coverable = ({ isCovered, children }: { isCovered: boolean; children: ReactNode }) => (
  <Suspense fallback={null}>
    <Suspended isSuspended={isCovered}>{children}</Suspended>
  </Suspense>
);
