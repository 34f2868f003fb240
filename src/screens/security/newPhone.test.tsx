import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getUser } from '@/core/api/user';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { bindFirstPhone, changePhone } from './api';
import BindPhone from './BindPhone';
import ChangeNewPhone from './ChangeNewPhone';
import { signIn } from '@/testing/signIn';

const service = testService();
const phone = '13912345678';

test.each([
  ['first', BindPhone, bindFirstPhone.path, 'bp_input_phone', 'mine_complete'],
  ['new', ChangeNewPhone, changePhone.path, 'login_input_phone_please', 'sure'],
] as const)(
  'a %s number that the server hasn’t taken can be sent again; one that did is done',
  async (_which, Page, path, field, send) => {
    signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
    jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
    const ways = (['navigate', 'close'] as const).map((way) => jest.spyOn(Router, way).mockReset());
    const left = () => ways.flatMap((way) => way.mock.calls).length;
    let BindMobile: string | undefined;
    service.before(getUser.path, () => reply({ UserId: '1', BindMobile }));
    renderScreen(<Page />, { params: { token: '1' } });
    fireEvent.changeText(screen.getByPlaceholderText(t(field)), phone);
    if (Page === BindPhone) fireEvent.press(screen.getByText(t('sy_nextstep')));
    fireEvent.changeText(screen.getByPlaceholderText(t('input_code_please')), '888888');
    const button = () => screen.getByRole('button', { name: t(send) });
    const lost = () => {
      throw new TypeError('Network request failed');
    };
    for (const answer of [lost, () => reply(null), () => reply(0), () => reply(false)]) {
      const count = service.count(path);
      service.before(path, answer);
      fireEvent.press(button());
      await waitFor(() => expect(service.count(path)).toBe(count + 1));
      await waitFor(() => expect(button()).toBeEnabled());
      expect(left()).toBe(0);
    }

    service.before(path, () => reply(!!(BindMobile = '139****5678')));
    service.loseAnswer(path);
    fireEvent.press(button());
    await waitFor(() => expect(left()).not.toBe(0));
  },
);
