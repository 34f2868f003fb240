import { AccessibilityInfo } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppText } from '@/components/text/AppText';
import { renderScreen } from '@/testing/renderScreen';
import { Touchable } from './Touchable';

test('for VoiceOver, a card offers the buttons in it as its actions', () => {
  const pressed = jest.fn();
  const card = (isDisabled: boolean) => (
    <Touchable label="order" onPress={() => pressed('order')}>
      <Touchable onPress={() => pressed('pay')}>
        <AppText>pay</AppText>
      </Touchable>
      <Touchable label="cancel" disabled={isDisabled} onPress={() => pressed('cancel')} />
    </Touchable>
  );
  renderScreen(card(false));
  const listeners = jest.mocked(AccessibilityInfo.addEventListener).mock.calls as unknown as [
    string,
    (isOn: boolean) => void,
  ][];
  act(() => new Map(listeners).get('screenReaderChanged')!(true));
  const order = () => screen.getByLabelText('order');
  const actions = () => (order().props.accessibilityActions as { name: string }[]).map(({ name }) => name);
  expect(actions()).toEqual(['pay', 'cancel']);
  fireEvent(order(), 'accessibilityAction', { nativeEvent: { actionName: 'cancel' } });
  expect(pressed.mock.calls).toEqual([['cancel']]);
  screen.rerender(card(true));
  expect(actions()).toEqual(['pay']);
});
