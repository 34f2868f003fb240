import { createContext, use, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, Easing, StyleSheet, View, type LayoutRectangle } from 'react-native';
import { Picture } from '@/components/images/Picture';
import { measure } from '@/components/overlays/Floating';
import { nativeDriver, useScreen } from '@/core/theme/design';

/** A picture that flies into the cart. Positions are relative to the `FlyInArea`. */
interface Flight {
  id: number;
  goodsImg: string;
  start: LayoutRectangle;
}

const DURATION = 720;
/** The scale of the picture when it arrives. */
const SHRUNK = 0.125;

function AddMaterialAnimationModal({
  flight,
  area,
  onFinish,
}: {
  flight: Flight;
  area: LayoutRectangle;
  onFinish: () => void;
}) {
  const { insets } = useScreen();
  const [progress] = useState(() => new Animated.Value(0));
  const finish = useRef(onFinish);
  useLayoutEffect(() => {
    const run = Animated.timing(progress, {
      toValue: 1,
      duration: DURATION,
      easing: Easing.out(Easing.cubic),
      ...nativeDriver,
    });
    run.start(({ finished }) => finished && finish.current());
    return () => run.stop();
  }, [progress]);
  const { goodsImg, start } = flight;
  const to = (outputRange: [number, number]) => progress.interpolate({ inputRange: [0, 1], outputRange });
  return (
    <Animated.View
      style={{
        position: 'absolute',
        width: start.width,
        height: start.height,
        opacity: progress.interpolate({ inputRange: [0, 0.85, 1], outputRange: [1, 1, 0] }),
        transform: [
          { translateX: to([start.x, (area.width - start.width) / 2]) },
          { translateY: to([start.y, area.height - insets.bottom - 20 - start.height / 2]) },
          { scale: to([1, SHRUNK]) },
        ],
      }}
    >
      <Picture address={goodsImg} width={start.width} height={start.height} fit="contain" />
    </Animated.View>
  );
}

type Fly = (from: View | null, goodsImg: string | undefined) => void;

const Flying = createContext<Fly>(() => undefined);

/** Starts the animation of a picture that flies from a control into the cart. */
export const useFlyIn = (): Fly => use(Flying);

/**
 * Wraps a screen that has the cart at the bottom. Pictures of added materials fly over it, several at a time, without
 * blocking taps.
 */
export function FlyInArea({ children }: { children: ReactNode }) {
  const area = useRef<View>(null);
  const lastId = useRef(0);
  const [place, setPlace] = useState<LayoutRectangle>({ x: 0, y: 0, width: 0, height: 0 });
  const [flights, setFlights] = useState<readonly Flight[]>([]);
  const fly: Fly = (from, goodsImg) => {
    if (!goodsImg) return;
    void Promise.all([measure(from), measure(area.current)]).then(([start, over]) => {
      if (!start.width || !start.height) return;
      const flight = { id: ++lastId.current, goodsImg, start: { ...start, x: start.x - over.x, y: start.y - over.y } };
      setPlace(over);
      setFlights((now) => [...now, flight]);
    });
  };
  return (
    <View ref={area} collapsable={false} style={{ flex: 1 }}>
      <Flying value={fly}>{children}</Flying>
      <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none', overflow: 'hidden' }]} aria-hidden>
        {flights.map((flight) => (
          <AddMaterialAnimationModal
            key={flight.id}
            flight={flight}
            area={place}
            onFinish={() => setFlights((now) => now.filter(({ id }) => id !== flight.id))}
          />
        ))}
      </View>
    </View>
  );
}
