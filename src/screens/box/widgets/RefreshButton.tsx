import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { useTurning } from './useTurning';

interface RefreshButtonProps {
  onRefresh: () => Promise<unknown> | void;
  text?: string;
  disabled?: boolean;
}

const DELAY = 1200;

/** Refreshes after a short delay, while its icon rotates, to limit how often users can refresh. */
export function RefreshButton({ onRefresh, text, disabled = false }: RefreshButtonProps) {
  const colours = useColours();
  const t = useTexts();
  const [isBusy, setBusy] = useState(false);
  const turning = useTurning(800, isBusy);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const press = () => {
    if (isBusy) return;
    setBusy(true);
    timer.current = setTimeout(() => {
      void Promise.resolve(onRefresh())
        .catch(() => undefined)
        .then(() => setBusy(false));
    }, DELAY);
  };

  return (
    <Touchable
      onPress={press}
      disabled={disabled || isBusy}
      accessibilityState={{ busy: isBusy, disabled }}
      style={{ height: 32, flexDirection: 'row', alignItems: 'center', gap: 4, opacity: disabled ? 0.5 : 1 }}
    >
      <Animated.View style={turning}>
        <RefreshCw size={13} color={colours.ThemeColor} />
      </Animated.View>
      <AppText size="small" tone="theme">
        {text ?? t('refresh')}
      </AppText>
    </Touchable>
  );
}
