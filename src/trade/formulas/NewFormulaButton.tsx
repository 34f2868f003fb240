import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import Plus from 'lucide-react-native/icons/plus';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { CommonWhite } from '@/core/theme/colours';
import { floating, mainGradient, nativeDriver, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { startFormula } from './startFormula';

/** The space that a list leaves free at its end, so that the button covers no row. */
export const NEW_FORMULA_ROOM = 72;

const fill = gradient(linearGradient(mainGradient));

interface NewFormulaButtonProps {
  title?: string;
  onPress?: () => void;
}

/** A floating button in the lower right corner of lists about formulas. */
export function NewFormulaButton({ title, onPress = startFormula }: NewFormulaButtonProps) {
  const t = useTexts();
  const [progress] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    Animated.timing(progress, {
      toValue: 1,
      duration: 520,
      delay: 250,
      easing: Easing.out(Easing.back(1.6)),
      ...nativeDriver,
    }).start();
  }, [progress]);
  return (
    <Animated.View
      style={{ position: 'absolute', right: 15, bottom: 15, opacity: progress, transform: [{ scale: progress }] }}
    >
      <Touchable
        onPress={onPress}
        style={[
          {
            minWidth: 106,
            height: 44,
            paddingLeft: space.m,
            paddingRight: space.l,
            gap: space.xs,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 22,
          },
          fill,
          floating,
        ]}
      >
        <Plus size={18} color={CommonWhite} strokeWidth={2.6} />
        <AppText bold colour={CommonWhite}>
          {title ?? t('trade_up_create_formula')}
        </AppText>
      </Touchable>
    </Animated.View>
  );
}
