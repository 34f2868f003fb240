import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import {
  bestAccount,
  bountiesOf,
  makeBounty,
  matchSlots,
  showOutcome,
  storeBounty,
  termsOf,
} from '@service/trade/bounties/bounties';
import { bountyRecord, employerRow, hallRow, receiveRecord } from '@service/trade/bounties/records';
import { formulasOf } from '@service/trade/formulas/formulas';
import { getSteamProfile } from '@/core/api/tradeOffers';
import { reload } from '@/core/net/reload';
import { t } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { hasEntered } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { beginPayment, forgetPayment } from '@/trade/payment/followPayments';
import type { CashDeskParams, Payable } from '@/trade/payment/payable';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import { findBountyOrders, findOwnBounties } from './api';
import CreateBountyFurnaceView from './create/CreateBountyFurnaceView';
import BountryFurnaceInfnDetailView from './detail/BountryFurnaceInfnDetailView';
import { Candidates } from './detail/items';
import { BountyHallContainer } from './hall/BountyHallContainer';
import { BountyItemView } from './hall/BountyItemView';
import { MyBountyContainer } from './orders/MyBountyContainer';
import { BountyOrderContainer } from './orders/BountyOrderContainer';
import { BountyState, type HallBounty } from './records';
import BountryFurnaceAddMetDetailView from './take/BountryFurnaceAddMetDetailView';
import { takeBounty } from './take/takeBounty';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const visit = { world, user, language: '2', origin: '', headers: {} };
const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const pass = (time = 600) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getAllByRole('button', { name })[0]!);
  await pass();
};

beforeEach(() => {
  signIn(user.id, { RefreshTokenKey: 'r', USERINFO: { UserId: user.id } as never, LanguageAutoKey: false });
  navigate.mockClear();
  // The HTML renderer warns of updates near the time 0.
  jest.useFakeTimers({ doNotFake: ['performance'] });
});
afterEach(() => jest.useRealTimers());

test('an invitation stays new until its bounty opens; one that is over only says so', async () => {
  renderScreen(<BountyHallContainer />);
  await pass();
  fireEvent.press(screen.getByRole('tab', { name: /^邀请记录/ }));
  await pass();
  const marks = () => screen.getAllByText('新').length;
  const before = marks();
  service.before('SJReplace/SJReplaceState', () => reply({ Status: 103 }));
  const last = screen.getAllByRole('button', { name: /^赏金/ }).at(-1)!;
  fireEvent.press(last);
  await pass();
  expect(screen.getByText('已失效')).toBeTruthy();
  expect([marks(), navigate.mock.calls.length]).toEqual([before, 0]);

  service.before('SJReplace/SJReplaceState', undefined);
  const asked = service.count('SJReplace/SJInvitationRedPoint');
  const fresh = [...bountiesOf(world).values()].findLast(
    ({ invited, state }) => invited.get(user)?.isOpened === false && state === BountyState.waiting,
  )!;
  const rows = screen.getAllByRole('button', { name: new RegExp(`^赏金 ¥${(fresh.reward / 100).toFixed(2)}, `) });
  fireEvent.press(rows.at(-1)!);
  await pass();
  expect(navigate.mock.calls.map(([name, sent]) => [name, (sent as { SJId: string }).SJId])).toEqual([
    ['/BountryFurnaceInfnDetailView', fresh.id],
  ]);
  expect(marks()).toBe(before - 1);
  expect(service.count('SJReplace/SJInvitationRedPoint')).toBe(asked + 1);
});

test('who has none of the materials reads so, also where the server leaves out the 0', async () => {
  const bounty = [...bountiesOf(world).values()].find(
    ({ employer, state }) => employer === user && state === BountyState.waiting,
  )!;
  const { Compatibility: _, ...row } = hallRow(bounty, visit);
  const [worker] = bountyRecord(bounty, visit).SJHiredThugs!;
  renderScreen(
    <>
      <BountyItemView item={row as HallBounty} />
      <Candidates
        workers={[{ ...worker!, Compatibility: undefined as never }]}
        onInvite={jest.fn()}
        isBeingInvited={() => false}
      />
    </>,
  );
  expect(screen.getByText(t('bounty_match', { odds: 0 }))).toBeTruthy();
  expect(screen.getByText(/ 0\/10$/)).toBeTruthy();
});

test.each([
  [undefined, 0],
  [false, 1],
])('in the hall, a bounty whose Checked is %p has %i covers', (Checked, covers) => {
  const bounty = [...bountiesOf(world).values()].find(({ state }) => state === BountyState.waiting)!;
  renderScreen(<BountyItemView item={{ ...hallRow(bounty, visit), Checked } as HallBounty} />);
  expect(screen.queryAllByText(t('result_still_hidden'))).toHaveLength(covers);
});

test('a bounty whose payment was confirmed late isn’t paid again', async () => {
  renderScreen(<MyBountyContainer />);
  await pass();
  const unpaid = [...bountiesOf(world).values()].find(({ state }) => state === BountyState.unpaid)!;
  unpaid.state = BountyState.waiting;
  await press('立即支付');
  expect(navigate).not.toHaveBeenCalled();
  expect(screen.queryByText('立即支付')).toBeNull();
  unpaid.state = BountyState.unpaid;
  act(() => reload());
  await pass();
  await press('立即支付');
  expect(navigate.mock.calls).toEqual([
    ['/CashDeskView', expect.objectContaining({ type: 207, orderIds: [unpaid.id] })],
  ]);
  expect(Number((navigate.mock.calls[0]![1] as Payable).money)).toBe((unpaid.cost + unpaid.reward) / 100);
});

test.each([0, 500])('a bounty whose state the server doesn’t name (code %i) can be paid', async (code) => {
  service.before('SJReplace/SJReplaceState', () => reply(null, code));
  renderScreen(<MyBountyContainer />);
  await pass();
  await press('立即支付');
  expect(navigate).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ type: 207 }));
  service.before('SJReplace/SJReplaceState', undefined);
});

test('a new bounty isn’t paid again from the list while its money is on its way', async () => {
  const formula = [...formulasOf(world).values()].find(({ owner, name }) => owner === user && name === '常用配方')!;
  const form = renderScreen(<CreateBountyFurnaceView />, { params: { formulaID: formula.id } });
  await pass();
  fireEvent.changeText(screen.getByPlaceholderText('5-20'), '7');
  await press('创建');
  form.unmount();
  const paid = navigate.mock.calls[0]![1] as Payable;
  const place = { title: 'my_bounties', page: ['/BountyReplaceContaier'] } as const;
  const key = beginPayment(paid, { place }, () => true);
  const bounty = makeBounty(world, termsOf(formula, world), { employer: user, rate: 7 });
  storeBounty(world, bounty);
  // Its fee may come without the bounty on top.
  const row = { ...employerRow(bounty, visit), MatsPrice: bounty.cost / 100 };
  service.before(findOwnBounties.path, () => reply({ TotalRecord: 1, PageResult: [row] }));
  renderScreen(<MyBountyContainer />);
  await pass();
  expect(screen.getAllByText('付款确认中')).toHaveLength(1);
  act(() => forgetPayment(key));
  expect(screen.queryByText('付款确认中')).toBeNull();
  service.before(findOwnBounties.path, undefined);
});

test('a bounty that the server calls paid waits for its worker, also while its payment has no response', async () => {
  renderScreen(<MyBountyContainer />);
  await pass();
  await press('立即支付');
  const payment = navigate.mock.calls[0]![1] as Payable;
  const place = { title: 'my_bounties', page: ['/BountyReplaceContaier'] } as const;
  const key = beginPayment(payment, { place }, () => true);
  act(() => reload());
  await pass();
  screen.getByText('付款确认中');
  const bounty = bountiesOf(world).get(String(payment.orderIds![0]))!;
  bounty.state = BountyState.waiting;
  act(() => reload());
  await pass();
  expect(screen.queryByText('付款确认中')).toBeNull();
  bounty.state = BountyState.unpaid;
  act(() => forgetPayment(key));
});

test.each([
  ['stays with the rate that is typed for the next one', '9', 0],
  ['leads to the user’s bounties', undefined, 1],
])('once late money for a bounty comes, its form %s', async (_what, typed, left) => {
  const leave = jest.spyOn(Router, 'openAnew').mockReset();
  const formula = [...formulasOf(world).values()].find(({ owner, name }) => owner === user && name === '常用配方')!;
  renderScreen(<CreateBountyFurnaceView />, { name: '/Bounty', params: { formulaID: formula.id } });
  await pass();
  fireEvent.changeText(screen.getByPlaceholderText('5-20'), '7');
  await press('创建');
  const { opener, entry } = navigate.mock.lastCall![1] as CashDeskParams;
  if (typed) fireEvent.changeText(screen.getByPlaceholderText('5-20'), typed);
  act(() => tellOpener(opener, { end: 'paid', response: {}, entry }));
  expect(leave).toHaveBeenCalledTimes(left);
  leave.mockRestore();
});

test('materials that don’t suffice can’t be paid for, and a missing one is named', async () => {
  const bounty = [...bountiesOf(world).values()].find((one) => one.isKept && bestAccount(one, user).match === 60)!;
  const data = receiveRecord(bounty, bestAccount(bounty, user).account!, visit);
  renderScreen(<BountryFurnaceAddMetDetailView />, { params: { data } });
  await pass();
  await press('缴纳押金');
  expect(screen.getByText('材料未添加完')).toBeTruthy();
  await press('一键添加');
  expect(screen.getByText(/6\/10/)).toBeTruthy();
  await press('缴纳押金');
  expect(screen.getByRole('button', { name: '缴纳押金' }).props.accessibilityState).toMatchObject({ disabled: true });
  expect(navigate).not.toHaveBeenCalled();
});

test('a deposit that is on its way isn’t paid again with other materials', async () => {
  const bounty = [...bountiesOf(world).values()].find((one) => one.isKept && bestAccount(one, user).match === 100)!;
  const data = receiveRecord(bounty, bestAccount(bounty, user).account!, visit);
  const open = async () => {
    const page = renderScreen(<BountryFurnaceAddMetDetailView />, { params: { data } });
    await pass();
    return page;
  };
  const page = await open();
  await press('一键添加');
  await press('缴纳押金');
  const place = { title: 'sj_apply_order_list', page: ['/BountyReplaceContaier'] } as const;
  const key = beginPayment(navigate.mock.calls[0]![1] as Payable, { place }, () => true);
  page.unmount();
  await open();
  expect(screen.queryByRole('button', { name: '缴纳押金' })).toBeNull();
  expect(screen.getByRole('button', { name: '付款确认中' })).toBeDisabled();
  act(() => forgetPayment(key));
  expect(screen.getByRole('button', { name: '缴纳押金' })).toBeTruthy();
});

test('an item that was sold meanwhile leaves its slot: the deposit is refused, and doesn’t say which it is', async () => {
  const bounty = [...bountiesOf(world).values()].find((one) => one.isKept && bestAccount(one, user).match === 100)!;
  const account = bestAccount(bounty, user).account!;
  renderScreen(<BountryFurnaceAddMetDetailView />, { params: { data: receiveRecord(bounty, account, visit) } });
  await pass();
  expect(hasEntered({ key: '/Test' })).toBe(false);
  await press('一键添加');
  expect(hasEntered({ key: '/Test' })).toBe(true);
  await press('缴纳押金');
  const sale = {};
  world.hold([matchSlots(bounty, account).get(bounty.slots[0]!)!], sale);
  await press('缴纳押金');
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(screen.getByText(/9\/10/)).toBeTruthy();
  world.release(sale);
});

test('each result is confirmed on its own, also while another one is under way', async () => {
  renderScreen(<MyBountyContainer />);
  await pass();
  fireEvent.press(screen.getByRole('tab', { name: '公示中' }));
  await pass();
  const confirm = () => screen.getAllByRole('button', { name: /^确定/ });
  const busy = () => confirm().map(({ props }) => !!(props.accessibilityState as { busy?: boolean }).busy);
  const answers: (() => void)[] = [];
  service.before('SJReplace/EmployerConfirm', () => new Promise<void>((resolve) => answers.push(resolve)));
  fireEvent.press(confirm()[0]!);
  await pass();
  expect(busy()).toEqual([true, false]);
  fireEvent.press(confirm()[1]!);
  await pass();
  expect(busy()).toEqual([true, true]);
  answers[0]!();
  await pass();
  expect(busy()).toEqual([true]);
  answers[1]!();
  await pass();
  expect(screen.queryByRole('button', { name: /^确定/ })).toBeNull();
  service.before('SJReplace/EmployerConfirm', undefined);
});

test('the employer invites a second worker while the first invitation is under way', async () => {
  const bounty = [...bountiesOf(world).values()].find(
    ({ employer, state }) => employer === user && state === BountyState.waiting,
  )!;
  renderScreen(<BountryFurnaceInfnDetailView />, { params: { SJId: bounty.id } });
  await pass();
  const answers: (() => void)[] = [];
  service.before('SJReplace/SJInvitation', () => new Promise<void>((resolve) => answers.push(resolve)));
  const free = screen.getAllByRole('button', { name: '邀请' });
  for (const button of free.slice(0, 2)) {
    fireEvent.press(button);
    await pass();
  }
  answers.forEach((answer) => answer());
  await pass();
  expect(screen.queryAllByRole('button', { name: '邀请' })).toHaveLength(free.length - 2);
  service.before('SJReplace/SJInvitation', undefined);
});

test('a check of the materials that has failed can be made again', async () => {
  const bounty = [...bountiesOf(world).values()].find((one) => one.isKept && bestAccount(one, user).match === 100)!;
  const data = receiveRecord(bounty, bestAccount(bounty, user).account!, visit);
  renderScreen(<BountryFurnaceAddMetDetailView />, { params: { data } });
  await pass();
  const isPayable = () => !screen.getByRole('button', { name: '缴纳押金' }).props.accessibilityState?.disabled;
  service.before('SJReplace/SJCheckSteamMats', () => reply(null, 500, '繁忙'));
  await press('一键添加');
  expect(isPayable()).toBe(false);
  service.before('SJReplace/SJCheckSteamMats', () => reply(null));
  await press(/重试/);
  expect(isPayable()).toBe(false);
  service.before('SJReplace/SJCheckSteamMats', undefined);
  await press(/重试/);
  expect(isPayable()).toBe(true);
});

test('a bounty that the server says nothing about isn’t opened', async () => {
  service.before('SJReplace/ReceiveOrderInfo', () => reply(null));
  const push = jest.spyOn(Router, 'push');
  const end = takeBounty(frontPage(), '1', '2').then(
    () => 'opened',
    () => 'failed',
  );
  await pass();
  expect(await end).toBe('failed');
  expect(service.count('SJReplace/ReceiveOrderInfo')).toBe(1);
  expect(push).not.toHaveBeenCalled();
  service.before('SJReplace/ReceiveOrderInfo', undefined);
});

test('a bounty that somebody else has just taken isn’t offered any longer', async () => {
  const bounty = [...bountiesOf(world).values()].find(
    ({ employer, state }) => employer !== user && state === BountyState.waiting,
  )!;
  renderScreen(<BountryFurnaceInfnDetailView />, { params: { SJId: bounty.id } });
  await pass();
  bounty.claim = { by: world.traders[0]!, until: Infinity };
  await press('立即接单');
  await pass();
  expect(screen.getByText('该悬赏已被接单或已失效')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '立即接单' })).toBeNull();
  bounty.claim = undefined;
});

test('a result counts as verified once there is one', async () => {
  const bounty = [...bountiesOf(world).values()].find(({ state }) => state === BountyState.tradingUp)!;
  renderScreen(<BountryFurnaceInfnDetailView />, { params: { SJId: bounty.id } });
  await pass();
  expect(screen.getByText('自动汰换中，请稍后')).toBeTruthy();
  expect(screen.queryByText('汰换结果已验证')).toBeNull();
  showOutcome(world, bounty);
  act(() => reload());
  await pass();
  expect(screen.getByText('汰换结果已验证')).toBeTruthy();
});

test('of two results that are tapped one after the other, the one that was uncovered counts as seen', async () => {
  // The latest comes first.
  const results = [...bountiesOf(world).values()]
    .filter(({ employer, worker }) => employer === user && worker)
    .reverse();
  for (const bounty of results) Object.assign(bounty, { state: BountyState.onDisplay, isSeen: false });
  renderScreen(<MyBountyContainer />);
  await pass();
  fireEvent.press(screen.getByRole('tab', { name: '公示中' }));
  await pass();
  const path = 'SteamGoods/QuerySteamGoodsRelationshipPost';
  let answer: (() => void) | undefined;
  service.before(path, () => new Promise<void>((resolve) => (answer = resolve)));
  const covers = screen.getAllByRole('button', { name: '点击查看结果' });
  for (const cover of covers.slice(0, 2)) {
    fireEvent.press(cover);
    await pass();
  }
  answer!();
  await pass();
  await press('直接查看');
  await press('关闭');
  service.before(path, undefined);
  expect(service.seen.find(({ path }) => path === 'SJReplace/SJResultChecked')?.sent).toEqual({
    sjNum: results[0]!.id,
  });
});

test('while all materials are being added, no slot can be filled by hand: the answer would take its item out again', async () => {
  const bounty = [...bountiesOf(world).values()].find((one) => one.isKept && bestAccount(one, user).match === 100)!;
  const data = receiveRecord(bounty, bestAccount(bounty, user).account!, visit);
  renderScreen(<BountryFurnaceAddMetDetailView />, { params: { data } });
  await pass();
  let answer: (() => void) | undefined;
  service.before('SJReplace/SJOneKeyAdd', () => new Promise<void>((resolve) => (answer = resolve)));
  await press('一键添加');
  await press(/^材料添加/);
  expect(navigate).not.toHaveBeenCalled();
  answer!();
  service.before('SJReplace/SJOneKeyAdd', undefined);
  await pass();
  await press(/^材料添加|, 0\./);
  expect(navigate).toHaveBeenCalledTimes(1);
});

test('of several bounties in the hall, the one that was tapped last opens, however late the answers come', async () => {
  renderScreen(<BountyHallContainer />);
  await pass();
  const answers: (() => void)[] = [];
  const path = 'SJReplace/ReceiveOrderInfo';
  service.before(path, () => new Promise<void>((resolve) => answers.push(resolve)));
  const take = () => screen.getAllByLabelText('立即接单');
  for (const button of take().slice(0, 2)) {
    fireEvent.press(button);
    await pass();
  }
  answers[0]!();
  await pass();
  expect(navigate).not.toHaveBeenCalled();
  fireEvent.press(screen.getAllByRole('button', { name: /^赏金/ })[2]!);
  answers[1]!();
  await pass();
  expect(navigate.mock.calls.map(([name]) => name)).toEqual(['/BountryFurnaceInfnDetailView']);
  service.before(path, undefined);
});

test('whoever asks for the employers of two bounties sees that of the later one', async () => {
  const rows = ['1', '2'].map((ID) => ({ ID, EmploySteamId: ID, State: BountyState.confirming }));
  service.before(findBountyOrders.path, () => reply({ TotalRecord: 2, PageResult: rows }));
  const answers: (() => void)[] = [];
  service.before(getSteamProfile.path, async ({ sent }) => {
    await new Promise<void>((resolve) => answers.push(resolve));
    return reply({ SteamName: `employer ${(sent as { steamId: string }).steamId}`, SteamHead: '', Level: 1 });
  });
  renderScreen(<BountyOrderContainer />);
  await pass();
  for (const button of screen.getAllByRole('button', { name: '请您完成令牌确认' })) {
    fireEvent.press(button);
    await pass();
  }
  answers.forEach((answer) => answer());
  await pass();
  expect(screen.getByText(/^employer/)).toHaveTextContent('employer 2');
  service.before(findBountyOrders.path, undefined);
  service.before(getSteamProfile.path, undefined);
});

test('a bounty that nobody has taken can be cancelled, and is once the server says so', async () => {
  const own = [...bountiesOf(world).values()].filter(({ employer }) => employer === user);
  renderScreen(<MyBountyContainer />);
  await pass();
  const cancel = async () => {
    const [button] = screen.getAllByRole('button', { name: '取消', includeHiddenElements: true });
    fireEvent(button!, 'focus');
    fireEvent.press(button!);
    await pass();
  };
  service.before('SJReplace/CancelSJ', () => reply(null));
  await cancel();
  expect(screen.getByText(t('may_have_gone_through'))).toBeTruthy();
  service.before('SJReplace/CancelSJ', undefined);
  await pass(10_000);
  await cancel();
  const { sjNum } = service.seen.find(({ path }) => path === 'SJReplace/CancelSJ')!.sent as { sjNum: string };
  expect(own.map(({ id }) => id)).toContain(sjNum);
  expect(bountiesOf(world).has(sjNum)).toBe(false);
});
