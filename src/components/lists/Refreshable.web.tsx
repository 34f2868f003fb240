import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, View, type NativeScrollEvent } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useColours } from '@/core/theme/colours';
import { floating } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { hasMouse as askForMouse } from '@/platform/page';
import { Touchable } from '@/components/buttons/Touchable';
import type { RefreshableProps } from './Refreshable';
import { usePull } from './usePull';

const ENOUGH = 64;

/** Browsers have no `RefreshControl`. Touch gestures are handled here, and a mouse gets a button. */
export function Refreshable({ onRefresh, hasButton, isPaused = false, style, children }: RefreshableProps) {
  const colours = useColours();
  const t = useTexts();
  const box = useRef<View>(null);
  const top = useRef(0);
  const { isPulled, pull } = usePull(onRefresh);
  /** How far the finger has pulled. */
  const [distance, setDistance] = useState(0);
  const [hasMouse] = useState(askForMouse);
  const refresh = useEffectEvent(() => isPaused || pull());
  // Further down, the mouse's button would cover rows for nothing: a finger pulls only from the top, too.
  const [isAtTop, setAtTop] = useState(true);

  useEffect(() => {
    const element = box.current as unknown as HTMLElement;
    let pulling: AbortController | undefined;
    const begin = ({ target, touches }: TouchEvent) => {
      // A second finger ends the pull.
      pulling?.abort();
      setDistance(0);
      if (top.current > 0 || touches.length > 1) return;
      const start = touches[0]!.clientY;
      let way = 0;
      const move = (event: TouchEvent) => {
        way = top.current > 0 ? 0 : Math.max(0, (event.touches[0]!.clientY - start) / 2.2);
        setDistance(Math.min(way, ENOUGH + 16));
      };
      const end = () => {
        pulling?.abort();
        setDistance(0);
        if (way >= ENOUGH) refresh();
      };
      // Only what was touched hears of the finger to its end: rows that have loaded may have replaced it meanwhile.
      const touched = target as HTMLElement;
      pulling = new AbortController();
      const { signal } = pulling;
      touched.addEventListener('touchmove', move, { passive: true, signal });
      touched.addEventListener('touchend', end, { signal });
      touched.addEventListener('touchcancel', end, { signal });
    };
    element.addEventListener('touchstart', begin, { passive: true });
    return () => element.removeEventListener('touchstart', begin);
  }, []);

  const [refreshing] = useState(() => ({
    onScroll: (event: NativeScrollEvent) => {
      top.current = event.contentOffset.y;
      setAtTop(top.current <= 0);
    },
  }));
  const height = isPulled ? 48 : isPaused ? 0 : distance;
  return (
    <View ref={box} style={[style, { overscrollBehaviorY: 'contain' } as object]}>
      {height > 0 && (
        <View style={{ height, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' }}>
          {isPulled ? (
            <ActivityIndicator size="small" color={colours.ThemeColor} />
          ) : (
            <RefreshCw
              size={20}
              color={colours.LightGrayTitleColor}
              style={{ transform: [{ rotate: `${distance * 4}deg` }], opacity: distance / ENOUGH }}
            />
          )}
        </View>
      )}
      {children(refreshing)}
      {hasMouse && !hasButton && isAtTop && (
        <Touchable
          label={t('refresh')}
          hitSlop={0}
          onPress={pull}
          disabled={isPulled}
          style={{
            // On the right are the buttons of rows, and the one that creates something.
            position: 'absolute',
            left: 15,
            bottom: 16,
            width: 40,
            height: 40,
            borderRadius: 20,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: colours.FloatingColor,
            ...floating,
          }}
        >
          <RefreshCw size={18} color={colours.SubTitleColor} />
        </Touchable>
      )}
    </View>
  );
}
