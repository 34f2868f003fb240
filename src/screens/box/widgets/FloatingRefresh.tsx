import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Touchable } from '@/components/buttons/Touchable';
import { useTexts } from '@/core/i18n/texts';
import { tryAgain } from '@/core/net/queries';
import { useScreen } from '@/core/theme/design';
import { accent } from '../colours';
import { useTurning } from './useTurning';

const SPINNING = 1500;

interface FloatingRefreshProps {
  /** Returns `false` if it hasn't refreshed: the icon doesn't rotate then. */
  onPress: () => unknown;
  /** The distance from the safe area's bottom. */
  bottom?: number;
}

/** A round floating button that reloads the page. */
export function FloatingRefresh({ onPress, bottom = 24 }: FloatingRefreshProps) {
  const t = useTexts();
  const { insets } = useScreen();
  const [isSpinning, setSpinning] = useState(false);
  const turning = useTurning(750, isSpinning);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (
    <Touchable
      label={t('refresh')}
      onPress={() => {
        if (onPress() === false) return;
        // Like pulling to refresh, also reloads failed parts of the page.
        void tryAgain();
        setSpinning(true);
        clearTimeout(timer.current);
        timer.current = setTimeout(() => setSpinning(false), SPINNING);
      }}
      style={{
        position: 'absolute',
        right: 15,
        bottom: bottom + insets.bottom,
        width: 44,
        height: 44,
        borderRadius: 22,
        borderWidth: 1,
        borderColor: 'rgba(0, 174, 255, 0.5)',
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: 'rgba(16, 35, 58, 0.94)',
        boxShadow: '0 2px 10px rgba(0, 0, 0, 0.4)',
      }}
    >
      <Animated.View style={turning}>
        <RefreshCw size={20} color={accent} />
      </Animated.View>
    </Touchable>
  );
}
