import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { mouseDrag } from '@/platform/mouse';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Picture } from './Picture';
import { Touchable } from '@/components/buttons/Touchable';

interface Banner {
  ADImg: string;
  /** The link that a tap opens; may be empty. */
  ADHref: string;
}

interface AdBannerCarouselProps {
  bannerData: readonly Banner[];
  openLink: (address: string) => void;
  /** Sets the size. */
  style?: StyleProp<ViewStyle>;
}

const PAUSE = 5000;

/** Pictures that advance by themselves, in a loop. A copy of the last one precedes the first, and a copy of the first follows the last, so that the loop has no visible jump. */
export function AdBannerCarousel({ bannerData, openLink, style }: AdBannerCarouselProps) {
  const colours = useColours();
  const t = useTexts();
  const strip = useRef<ScrollView>(null);
  const offset = useRef(0);
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [current, setCurrent] = useState(0);
  const [touches, setTouches] = useState(0);
  const count = bannerData.length;
  const goesRound = count > 1;

  useEffect(() => {
    if (!goesRound || !width) return undefined;
    const timer = setInterval(
      () => strip.current?.scrollTo({ x: (Math.round(offset.current / width) + 1) * width, animated: true }),
      PAUSE,
    );
    return () => clearInterval(timer);
  }, [goesRound, width, touches]);

  if (!count) return null;
  const pages = goesRound ? [bannerData[count - 1]!, ...bannerData, bannerData[0]!] : bannerData;
  const isCopy = (index: number) => goesRound && (index === 0 || index > count);
  const startAgain = () => setTouches(touches + 1);
  const follow = (x: number) => {
    offset.current = x;
    if (!goesRound || !width) return;
    setCurrent((Math.round(x / width) - 1 + count) % count);
    const copyOf = x <= 0.5 ? count : x >= (count + 1) * width - 0.5 ? 1 : undefined;
    if (copyOf) strip.current?.scrollTo({ x: copyOf * width, animated: false });
  };
  return (
    <View
      style={[{ backgroundColor: colours.BoneColor }, style]}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
    >
      {width > 0 && (
        <ScrollView
          ref={strip}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          contentOffset={{ x: goesRound ? width : 0, y: 0 }}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
          {...mouseDrag}
          {...{ onMouseDown: startAgain }}
          onTouchStart={startAgain}
          onLayout={() => goesRound && strip.current?.scrollTo({ x: width, animated: false })}
          style={StyleSheet.absoluteFill}
        >
          {pages.map(({ ADImg, ADHref }, index) => (
            <Touchable
              key={index}
              label={t('banner_of', { index: goesRound ? ((index - 1 + count) % count) + 1 : 1, count })}
              aria-hidden={isCopy(index)}
              focusable={!isCopy(index)}
              hitSlop={0}
              pressedOpacity={1}
              onPress={() => ADHref && openLink(ADHref)}
              style={{ width, height }}
            >
              <Picture address={ADImg} width={width} height={height} fit="cover" />
            </Touchable>
          ))}
        </ScrollView>
      )}
      {goesRound && (
        <View
          style={{
            position: 'absolute',
            left: 0,
            right: 0,
            bottom: 5,
            flexDirection: 'row',
            justifyContent: 'center',
            gap: 4,
            pointerEvents: 'none',
          }}
        >
          {bannerData.map((_, index) => (
            <View
              key={index}
              style={{
                width: index === current ? 12 : 4,
                height: 4,
                borderRadius: 2,
                backgroundColor: CommonWhite,
                opacity: index === current ? 1 : 0.55,
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}
