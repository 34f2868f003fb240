import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View, type ViewProps } from 'react-native';
import { useModalFocus } from '@/platform/focus';
import { HandleSingleTap } from '@/core/helpers/tap';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useToasts } from '@/core/ToastUtil';
import { AppText } from '@/components/text/AppText';
import { useEntrance } from './Backdrop';
import { useFadeAway } from './Layer';

/** Renders the toasts of `ToastUtil` over every screen. Taps pass through unless a toast has a `mask` or `onPress`. */
export function Toasts() {
  const toasts = useToasts();
  const isBlocking = toasts.some((toast) => toast.mask);
  const blocker = useModalFocus(isBlocking);
  if (!toasts.length) return null;
  const loading = toasts.filter((toast) => toast.kind === 'loading');
  const texts = toasts.filter((toast) => toast.kind === 'text');
  return (
    <View ref={blocker} style={[styles.layer, !isBlocking && styles.letsThrough]}>
      {loading.map((toast) => (
        // There is one at most. Its text may change while it turns.
        <View key={toast.kind} style={styles.middle}>
          <Loading text={toast.content} />
        </View>
      ))}
      <View
        style={[
          styles.letsThrough,
          {
            position: 'absolute',
            left: space.xl,
            right: space.xl,
            bottom: '15%',
            marginBottom: 50,
            gap: space.s,
            alignItems: 'center',
          },
        ]}
      >
        {texts.map((toast) => (
          <Fading
            key={toast.id}
            style={[styles.box, styles.text, { pointerEvents: toast.onPress ? 'auto' : 'none' }]}
            accessibilityRole="alert"
            accessibilityLiveRegion="polite"
          >
            <AppText
              colour={CommonWhite}
              align="center"
              onPress={toast.onPress && (() => HandleSingleTap(toast.onPress!))}
              accessibilityRole={toast.onPress && 'link'}
            >
              {toast.content}
            </AppText>
          </Fading>
        ))}
      </View>
    </View>
  );
}

/** Quick responses would make it flicker, so it only shows after a moment. Taps are blocked from the start. */
function Loading({ text }: { text: string }) {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), 300);
    return () => clearTimeout(timer);
  }, []);
  if (!isShown) return null;
  return (
    <Fading style={[styles.box, styles.loading]} accessibilityRole="progressbar">
      <ActivityIndicator color={CommonWhite} />
      {!!text && (
        <AppText colour={CommonWhite} align="center">
          {text}
        </AppText>
      )}
    </Fading>
  );
}

function Fading({ style, ...others }: ViewProps) {
  const view = useRef<View>(null);
  const opacity = useEntrance(120);
  useFadeAway(view);
  return <Animated.View ref={view} style={[style, { opacity }]} {...others} />;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000 },
  // In the browser only a style sheet knows this value.
  letsThrough: { pointerEvents: 'box-none' },
  middle: {
    ...StyleSheet.absoluteFill,
    paddingHorizontal: space.xl,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // Stands out from dark screens too, which some are in both themes, and hides the text below.
  box: { backgroundColor: 'rgba(66, 70, 80, 0.96)' },
  loading: {
    minWidth: 88,
    minHeight: 88,
    padding: space.l,
    gap: space.m,
    borderRadius: corner.l,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {
    paddingHorizontal: space.l,
    paddingVertical: 10,
    borderRadius: corner.m,
    maxWidth: '100%',
  },
});
