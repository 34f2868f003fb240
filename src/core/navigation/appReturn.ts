import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/** Calls the listener when the app is in front again, after the phone's settings or another app. Returns how to stop. */
export function onAppReturn(listener: () => void): () => void {
  const state = AppState.addEventListener('change', (now) => void (now === 'active' && listener()));
  return () => state.remove();
}

/** The same in components. */
export function useAppReturn(action: () => void): void {
  const returned = useEffectEvent(action);
  useEffect(() => onAppReturn(() => returned()), []);
}

/** Runs it at once, or when the app is in front again: what nobody sees is gone by then. */
export function whenInFront(run: () => void): void {
  if (AppState.currentState !== 'background') return run();
  const stop = onAppReturn(() => {
    stop();
    run();
  });
}
