import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import InviteFriends from './InviteFriends';

const service = testService();

test.each([{ CodeEnable: false, InvitationNumber: 0, RewardNumber: 0 }, {}])(
  'a disabled code that has brought nobody isn’t offered: %j',
  async (info) => {
    signIn(service.world.userByPhone(demoPhone).id);
    service.before('UserInviteInfo/GetUserInviteInfo', () => reply({ InvitationCode: '123456', ...info }));
    renderScreen(<InviteFriends />);
    await screen.findByText(t('invite_code_disabled'));
    expect(screen.queryByText('123456')).toBeNull();
    expect(screen.getAllByText('0')).toHaveLength(2);
  },
);
