import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import type { AboveKeyboardProps, AvoidKeyboardProps, FieldScrollProps } from './types';

/** Browsers shrink or move the page themselves (`interactive-widget` in `public/index.html`). */
export const Keyboard = ({ children }: { children: ReactNode }) => children;
export const AvoidKeyboard = ({ offset, ...others }: AvoidKeyboardProps) => <View {...others} />;
export const WebPageSpace = View;
export const AboveKeyboard = ({ children }: AboveKeyboardProps) => children;

/** Ignores `keyboardDismissMode`: the browser scrolls to a focused field, which would close the keyboard at once. */
export const FieldScroll = ({ space, keyboardDismissMode, ...others }: FieldScrollProps) => <ScrollView {...others} />;
