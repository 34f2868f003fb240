import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { scrollToEnd } from '@/testing/scrollToEnd';
import { signIn } from '@/testing/signIn';
import InviteFriends from './InviteFriends';
import InviteFriendsList from './InviteFriendsList';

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

test('who has invited the user can be said once', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  const info = { InvitationCode: '123456', CodeEnable: true };
  service.before('UserInviteInfo/GetUserInviteInfo', () => reply({ ...info, IsShow: true }));
  service.before('UserInviteInfo/FillInInvitationCode', () => {
    service.before('UserInviteInfo/GetUserInviteInfo', () => reply({ ...info, IsShow: false }));
    return reply(true);
  });
  renderScreen(<InviteFriends />);
  fireEvent.press(await screen.findByText(t('invite_input_code')));
  fireEvent.changeText(screen.getByPlaceholderText(t('invite_free_rent_day')), '654321');
  fireEvent.press(screen.getByText(t('sure')));
  await waitFor(() => expect(screen.queryByText(t('invite_input_code'))).toBeNull());
});

test('friends whose names the server has shortened alike are all listed', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  const friend = { InvitedPersonUserName: '张**', CreateTime: '2026-12-01', InviteState: 3 };
  service.before('UserInviteInfo/UserInviteRecordList', ({ sent }) =>
    reply({ PageResult: [{ ...friend, RewardName: `¥${(sent as { PageIndex: string }).PageIndex}` }], TotalRecord: 2 }),
  );
  renderScreen(<InviteFriendsList />);
  await screen.findByText('¥1');
  scrollToEnd();
  await screen.findByText('¥2');
});
