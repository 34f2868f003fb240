import { useState } from 'react';
import { View } from 'react-native';
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { GradientView } from '@/components/layout/GradientView';
import { CountBadge } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { mainGradient, useScreen } from '@/core/theme/design';

const PRESS_FOLLOWS = 100;

/** The tab bar of a container. A tab's `tabPress` listener can prevent the switch. */
export function TabBar({ state, descriptors, navigation }: BottomTabBarProps) {
  const colours = useColours();
  const { insets } = useScreen();
  // Highlights the pressed tab at once, since its screen takes a moment to render.
  const [pressed, setPressed] = useState<string>();
  return (
    <View
      accessibilityRole="tablist"
      style={{
        height: 54 + insets.bottom,
        flexDirection: 'row',
        backgroundColor: colours.ItemBackGroundColor,
        boxShadow: '0 -1px 6px rgba(30, 40, 70, 0.07)',
      }}
    >
      {state.routes.map((route, index) => {
        const { title, tabBarIcon, tabBarBadge } = descriptors[route.key]!.options;
        const count = Number(tabBarBadge ?? 0);
        const isChosen = index === state.index;
        const isMarked = pressed ? pressed === route.key : isChosen;
        const color = isMarked ? colours.ThemeColor : colours.SubTitleColor;
        const icon = (inColour: string) =>
          tabBarIcon?.({ color: inColour, focused: isMarked, size: 22 }) as React.ReactNode;
        const press = () => {
          const { defaultPrevented } = navigation.emit({
            type: 'tabPress',
            target: route.key,
            canPreventDefault: true,
          });
          if (!isChosen && !defaultPrevented) navigation.navigate(route.name, route.params);
        };
        return (
          <Touchable
            key={route.key}
            pressedOpacity={1}
            hitSlop={0}
            role="tab"
            label={count ? `${title}, ${count}` : title}
            accessibilityState={{ selected: isChosen }}
            onPressIn={() => setPressed(route.key)}
            // Waits for the press, which follows unless the finger has moved away.
            onPressOut={() => setTimeout(() => setPressed(undefined), PRESS_FOLLOWS)}
            onPress={press}
            style={{ flex: 1, height: 54, alignItems: 'center', justifyContent: 'center' }}
          >
            {/* Ignores pointer events: the highlight replaces the icon, and browsers would lose a press that has
                started on it. */}
            <View style={{ alignItems: 'center', gap: 3, pointerEvents: 'none' }}>
              {isMarked && route.name === '/HomeTab' ? (
                <GradientView
                  colors={mainGradient}
                  style={{ width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' }}
                >
                  {icon(CommonWhite)}
                </GradientView>
              ) : (
                <>
                  {icon(color)}
                  <AppText size="tiny" colour={color} bold={isMarked} numberOfLines={1} style={{ lineHeight: 14 }}>
                    {title}
                  </AppText>
                </>
              )}
            </View>
            <CountBadge count={count} style={{ position: 'absolute', top: 4, left: '50%', marginLeft: 5 }} />
          </Touchable>
        );
      })}
    </View>
  );
}
