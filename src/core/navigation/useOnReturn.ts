import { useEffect, useEffectEvent } from 'react';
import { useNavigation } from '@react-navigation/native';

/** Runs when the screen is in front again, after another has covered it. */
export function useOnReturn(action: () => void): void {
  const navigation = useNavigation();
  const returned = useEffectEvent(action);
  useEffect(() => {
    let isCovered = false;
    const ends = [
      navigation.addListener('blur', () => void (isCovered = true)),
      navigation.addListener('focus', () => {
        if (isCovered) returned();
        isCovered = false;
      }),
    ];
    return () => ends.forEach((end) => end());
  }, [navigation]);
}
