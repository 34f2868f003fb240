import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import type { BoxProps } from './types';

/** A `View` with style and children only, which is much cheaper in browsers. For what renders by the thousand, such as list rows. */
export const Box: ComponentType<BoxProps> = View;

/** A `Text` that is cheaper in browsers where it has no other props than style and number of lines. */
export const LightText = Text;
