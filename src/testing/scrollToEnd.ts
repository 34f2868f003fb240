import { ScrollView } from 'react-native';
import { fireEvent, screen } from '@testing-library/react-native';

/** Scrolls the only list of the screen to its last row, where the next page loads. */
export function scrollToEnd(): void {
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: {
      contentOffset: { x: 0, y: 0 },
      contentSize: { width: 300, height: 600 },
      layoutMeasurement: { width: 300, height: 600 },
    },
  });
}
