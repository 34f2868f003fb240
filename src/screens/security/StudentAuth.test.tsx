import { screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import StudentAuth from './StudentAuth';

const service = testService();

test.each([
  [1, '学籍状态'],
  [0, '实名认证'],
])('whoever is certified with a %j sees %s', async (IsCertificate, shown) => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  service.before('Customer/CheckUserCertificateAndBindPhone', () => reply({ IsCertificate }));
  service.before('StudentCertification/ApplyResult', () =>
    reply({ State: 1, EducationState: 1, Expected: '2027-07-01' }),
  );
  renderScreen(<StudentAuth />);
  expect((await screen.findAllByText(shown)).length).toBeGreaterThan(0);
});
