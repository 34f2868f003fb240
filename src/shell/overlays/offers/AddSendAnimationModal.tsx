import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Picture } from '@/components/images/Picture';
import { nativeDriver, useScreen } from '@/core/theme/design';

const SIZE = 160;

/** Animates the picture of a bought item into the card at the edge of the screen. */
export function AddSendAnimationModal({ goodsImg }: { goodsImg: string }) {
  const { width, height } = useScreen();
  const [way] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(way, { toValue: 1, duration: 1000, ...nativeDriver }).start();
  }, [way]);
  const along = (from: number, to: number) => way.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <Animated.View
        style={{
          position: 'absolute',
          transform: [
            { translateX: along(width / 2 - SIZE / 2, width - 185) },
            { translateY: along(120, 0.85 * height - 110) },
            { scale: along(1, 0.125) },
          ],
        }}
      >
        <Picture address={goodsImg} width={SIZE} height={SIZE} />
      </Animated.View>
    </View>
  );
}
