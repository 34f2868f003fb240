import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import type { AboveKeyboardProps, AvoidKeyboardProps, FieldScrollProps } from './types';

/** A browser shrinks or moves the page by itself (`interactive-widget` in `public/index.html`). */
export const Keyboard = ({ children }: { children: ReactNode }) => children;
export const AvoidKeyboard = ({ offset, ...others }: AvoidKeyboardProps) => <View {...others} />;
export const WebPageSpace = View;
export const AboveKeyboard = ({ children }: AboveKeyboardProps) => children;

/** Without `keyboardDismissMode`: the browser's own scrolling to a focused field would close the keyboard at once. */
export const FieldScroll = ({ space, keyboardDismissMode, ...others }: FieldScrollProps) => <ScrollView {...others} />;
