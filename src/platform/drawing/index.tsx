import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import type { BoxProps } from './types';

/** A `View` that only draws. A browser gets it much cheaper: what comes by the thousand, as the rows of lists do, is made of these. */
export const Box: ComponentType<BoxProps> = View;

/** A `Text` that costs a browser less where it only draws. */
export const LightText = Text;
