import type { ViewProps } from 'react-native';

export type BoxProps = Pick<ViewProps, 'style' | 'children'>;
