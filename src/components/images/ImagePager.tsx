import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Image } from 'expo-image';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { CommonWhite } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { handleImageUrl } from '@/core/helpers/pictures';
import { AppText } from '@/components/text/AppText';

export interface ImagePagerProps {
  addresses: readonly string[];
  /** The index of the first picture to show. */
  start: number;
  /** Called by a tap or a swipe down. */
  onClose: () => void;
}

const LARGEST = 5;
const DOUBLE_TAP = 2.5;
const quick = { duration: 200 };

function LargeImage({ address }: { address: string }) {
  const [isLoading, setLoading] = useState(true);
  const end = () => setLoading(false);
  return (
    <>
      <Image source={handleImageUrl(address)} contentFit="contain" onLoad={end} onError={end} style={{ flex: 1 }} />
      {isLoading && <ActivityIndicator color={CommonWhite} style={StyleSheet.absoluteFill} />}
    </>
  );
}

/** Pictures over the whole screen: swipe from one to the next, pinch or tap twice to look closer. */
export function ImagePager({ addresses, start, onClose }: ImagePagerProps) {
  const { width, height } = useScreen();
  const [index, setIndex] = useState(start);
  const last = Math.max(0, addresses.length - 1);

  // The position of the strip, counted in pictures, and the scale and position of the picture in front.
  const strip = useSharedValue(start);
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const from = useSharedValue({ scale: 1, x: 0, y: 0, strip: start });

  const begin = () => {
    'worklet';
    from.set({ scale: scale.get(), x: x.get(), y: y.get(), strip: Math.round(strip.get()) });
  };
  /** Limits how far an enlarged picture can move. */
  const within = (value: number, size: number) => {
    'worklet';
    const room = ((scale.get() - 1) * size) / 2;
    return Math.min(room, Math.max(-room, value));
  };
  const settle = (toScale: number) => {
    'worklet';
    scale.set(withTiming(toScale, quick));
    if (toScale === 1) {
      x.set(withTiming(0, quick));
      y.set(withTiming(0, quick));
    }
  };

  const pinch = Gesture.Pinch()
    .onStart(begin)
    .onUpdate((event) => {
      scale.set(Math.min(LARGEST, Math.max(0.7, from.get().scale * event.scale)));
      x.set(within(x.get(), width));
      y.set(within(y.get(), height));
    })
    .onEnd(() => {
      if (scale.get() < 1) settle(1);
    });

  const pan = Gesture.Pan()
    .averageTouches(true)
    .minDistance(8)
    .onStart(begin)
    .onUpdate(({ translationX, translationY, numberOfPointers }) => {
      const began = from.get();
      if (scale.get() > 1) {
        x.set(within(began.x + translationX, width));
        y.set(within(began.y + translationY, height));
      } else if (numberOfPointers < 2) {
        if (Math.abs(translationX) > Math.abs(translationY)) {
          const place = began.strip - translationX / width;
          const past = Math.min(0, place) + Math.max(0, place - last);
          strip.set(place - past * 0.7);
          y.set(0);
        } else y.set(Math.max(0, translationY));
      }
    })
    .onEnd(({ translationX, translationY, velocityX, velocityY }) => {
      if (scale.get() > 1) return;
      if (y.get() > 0 && (translationY > 120 || velocityY > 900)) {
        scheduleOnRN(onClose);
        return;
      }
      y.set(withTiming(0, quick));
      const began = from.get().strip;
      const step = Math.abs(translationX) > width / 3 || Math.abs(velocityX) > 500 ? -Math.sign(translationX) : 0;
      const next = Math.min(last, Math.max(0, began + (strip.get() === began ? 0 : step)));
      strip.set(withSpring(next, { damping: 40, stiffness: 300 }));
      if (next !== began) scheduleOnRN(setIndex, next);
    });

  const twice = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(300)
    .onEnd((event) => {
      if (scale.get() > 1) {
        settle(1);
        return;
      }
      settle(DOUBLE_TAP);
      x.set(withTiming((width / 2 - event.x) * (DOUBLE_TAP - 1), quick));
      y.set(withTiming((height / 2 - event.y) * (DOUBLE_TAP - 1), quick));
    });
  const once = Gesture.Tap().onEnd(() => scheduleOnRN(onClose));

  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: -strip.get() * width }] }));
  const inFront = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));

  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <GestureDetector gesture={Gesture.Race(Gesture.Simultaneous(pinch, pan), Gesture.Exclusive(twice, once))}>
        <View style={{ flex: 1, overflow: 'hidden' }}>
          <Animated.View style={[{ flex: 1, flexDirection: 'row' }, moved]}>
            {addresses.map((address, at) => (
              // Otherwise a browser drags the image element.
              <Animated.View key={at} style={[{ width, height, pointerEvents: 'none' }, at === index && inFront]}>
                {Math.abs(at - index) < 2 && <LargeImage address={address} />}
              </Animated.View>
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
      {addresses.length > 1 && (
        <View style={{ position: 'absolute', left: 0, right: 0, bottom: 40, pointerEvents: 'none' }}>
          <AppText size="small" colour={CommonWhite} align="center">
            {index + 1} / {addresses.length}
          </AppText>
        </View>
      )}
    </GestureHandlerRootView>
  );
}
