import { useEffect, useRef } from 'react';

/** Tells, once an answer has come, whether the component that has asked is still there. */
export function useIsMounted(): () => boolean {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => void (isMounted.current = false);
  }, []);
  return () => isMounted.current;
}
