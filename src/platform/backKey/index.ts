import { BackHandler } from 'react-native';

/** Hears Android's back key. Who came last is asked first, and answers whether he has dealt with it. */
export function onBackKey(handle: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handle);
  return () => subscription.remove();
}
