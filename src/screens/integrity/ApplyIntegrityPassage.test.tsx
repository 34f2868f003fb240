import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import ApplyIntegrityPassage from './ApplyIntegrityPassage';

const service = testService();
const user = service.world.userByPhone(demoPhone);

test('the application can be filled in while the face check on arrival has no answer', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  service.before('IntegrityPay/CheckFaceCert', () => new Promise(() => undefined));
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1 } });
  await waitFor(() => expect(service.count('IntegrityPay/CheckFaceCert')).toBe(1));
  const statement = screen.getByPlaceholderText(/承诺/);
  fireEvent.changeText(statement, '我承诺');
  expect(statement.props.value).toBe('我承诺');
});
