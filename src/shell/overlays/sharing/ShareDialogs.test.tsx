import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { writeCode } from '@service/records/shareCodes';
import { activate, inviteCodeOf, teamOf } from '@service/trade/teams';
import { getTeamInvitation } from '@/core/api/sharedThings';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { ShareDialogs } from './ShareDialogs';

const service = testService();
const { world } = service;
const member = world.traders.find((each) => teamOf(world, each))!;
const shareCode = inviteCodeOf(member);
const me = world.userByPhone('13900139000');
const openLogin = jest.fn();
Router.setUp({ registry: {} as never, containers: {} as never, openLogin });

const find = async () => {
  renderScreen(<ShareDialogs />, { name: '/GoodsDetail' });
  await act(async () => emit('handlePastedCode', `$#*${shareCode}*#$`));
};
const agree = async () => fireEvent.press(await screen.findByLabelText(t('spb_agree_join_group')));
const isOpen = () => !!screen.queryByLabelText(t('spb_agree_join_group'));

test('a guest logs in, and finds the invitation again; who has no part in the programme hears of it', async () => {
  await find();
  await agree();
  await waitFor(() => expect(openLogin).toHaveBeenCalledTimes(1));
  expect(isOpen()).toBe(false);

  signIn(me.id);
  await act(async () => Router.interceptNext());
  await agree();
  expect(await screen.findByText(t('spb_view_password_open'))).toBeTruthy();
  expect(service.count('SPBTeam/JoinTeamByCode')).toBe(0);
});

test('an invitation outlives a lost connection', async () => {
  activate(world, me);
  signIn(me.id);
  await find();
  service.isLost = true;
  await agree();
  await waitFor(() => expect(connection.isLost).toBe(true));
  await act(async () => undefined);
  expect(isOpen()).toBe(true);
  service.isLost = false;
  connection.found(false);
});

test('who can join does so, also where the server doesn’t say that they can', async () => {
  signIn(me.id);
  const { IsSPBTeam: _, ...invitation } = (await callApi(getTeamInvitation, { shareCode }))!;
  service.before('User/GetSPBShareInfo', () => reply(invitation));
  await find();
  await agree();
  await waitFor(() => expect(isOpen()).toBe(false));
  expect(teamOf(world, me)).toBe(teamOf(world, member));
});

test('what a friend has shared can still be opened after a lost connection', async () => {
  const open = () => screen.queryByRole('button', { name: t('shared_open') });
  renderScreen(<ShareDialogs />, { name: '/GoodsDetail' });
  await act(async () => emit('handlePastedCode', `PN:${writeCode(2, member.id)}`));
  await waitFor(open);
  service.isLost = true;
  fireEvent.press(open()!);
  await waitFor(() => expect(connection.isLost).toBe(true));
  await act(async () => undefined);
  service.isLost = false;
  connection.found(false);
  const pushed = jest.spyOn(Router, 'push').mockImplementation();
  fireEvent.press(open()!);
  await waitFor(() => expect(open()).toBeNull());
  expect(pushed).toHaveBeenCalledWith('/SellerStoreContainer', expect.anything());
});
