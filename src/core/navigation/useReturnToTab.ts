import { useEffect, useEffectEvent, useRef } from 'react';
import { useNavigation } from '@react-navigation/native';
import { useEvent } from '@/core/events';

/** Calls back when the user returns to a main tab from another screen. People switch between tabs all the time: that doesn't count. */
export function useReturnToTab(tab: number, onReturn: () => void): void {
  const navigation = useNavigation();
  const comesByTab = useRef(false);
  useEvent('TabBarItemSelectNoti', (index) => void (comesByTab.current = index === tab && !navigation.isFocused()));
  const onFocus = useEffectEvent(() => {
    if (!comesByTab.current) onReturn();
    comesByTab.current = false;
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);
}
