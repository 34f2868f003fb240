import type { IntegrityInfo } from '@/core/api/integrity';
import { integrityTargetOf } from '@/trade/actions/integrity';
import { canCommit, formRefusal, type ApplicationForm } from './form';
import { percentOf } from './percent';
import { outcomeOf, showsLevel } from './result';
import { settlementRefusal } from './settlementAmount';

const state = (Status?: number, more: object = {}, PayType?: number) =>
  ({
    LastApplyInfo: Status === undefined ? null : { Status, ...more },
    LastSuccessInfo: PayType === undefined ? null : { PayType },
  }) as IntegrityInfo;

test.each<[about: string, state: Partial<IntegrityInfo> | null, target: string, showsLevel: boolean]>([
  ['nothing at all', null, 'choice', false],
  ['a disabled user', { ...state(100, {}, 1), IsDisable: true }, 'result', false],
  ['a signed application', state(0, { IsSign: true }), 'result', false],
  ['one that isn’t signed', state(0), 'form', false],
  ['a rejection that is news', state(-100, {}, 1), 'result', false],
  ['one that was seen', state(-100, { IsLook: true }), 'choice', false],
  ['one that was seen, with a level in force', state(-100, { IsLook: true }, 1), 'result', true],
  ['a level in force', state(100, {}, 1), 'level', true],
  ['the base level', state(100, {}, 0), 'choice', true],
  ['an empty application', { ...state(100, {}, 1), LastApplyInfo: {} as never }, 'choice', false],
  ['an empty level', { ...state(-100, { IsLook: true }), LastSuccessInfo: {} as never }, 'choice', false],
  [
    'an application whose state was left out, since it is 0',
    { LastApplyInfo: { IsSign: true } as never },
    'result',
    false,
  ],
])('%s', (_about, info, target, isLevel) => {
  expect(integrityTargetOf(info)).toBe(target);
  if (info) expect(showsLevel(info as IntegrityInfo)).toBe(isLevel);
});

test('whoever is disabled is told why, whatever became of the application', () =>
  expect(outcomeOf({ ...state(-100), IsDisable: true, DisableReason: 'x' })).toMatchObject({
    values: { reason: 'x' },
  }));

const form: ApplicationForm = {
  level: 2,
  accounts: [{ SteamId: '1', NickName: 'a', SteamCookies: 'held' }],
  pictures: ['1', '2'],
  contactName: 'Kim',
  contactPhone: '13900000000',
  typed: 'I do',
  hasAgreed: true,
};

test.each<[about: string, change: Partial<ApplicationForm>, isOn: boolean]>([
  ['all', {}, true],
  ['no account', { accounts: [] }, false],
  ['an account without its Steam login', { accounts: [...form.accounts, { SteamId: '2', NickName: 'b' }] }, false],
  ['a statement with a blank behind it', { typed: 'I do ' }, false],
  ['a short phone number', { contactPhone: '139' }, false],
  ['no contact at level 1', { level: 1, contactName: '', contactPhone: '' }, true],
])('the form with %s', (_about, change, isOn) => expect(canCommit({ ...form, ...change }, 'I do')).toBe(isOn));

const me = { RealName: 'Kim', BindPhone: '' };
test.each<[change: Partial<ApplicationForm>, says: string | undefined]>([
  [{ pictures: ['1'] }, 'update_more_than_two_imgs'],
  [{}, 'contact_person_cannot_be_self'],
  [{ contactName: 'Lee' }, undefined],
  // Hidden at level 1, where no phone may be bound either.
  [{ level: 1, contactName: '', contactPhone: '' }, undefined],
])('%j is refused with %s', (change, says) => expect(formRefusal({ ...form, ...change }, me)).toBe(says));

test.each([
  ['0.00', true, 'settlement_zero'],
  ['80.01', true, 'rezazodizeve_wallet_withdraw_money_max'],
  ['80', true, undefined],
  ['80', false, 'settlement_agree_first'],
])('transferring %s of 80, agreed: %s', (amount, hasAgreed, says) =>
  expect(settlementRefusal(amount, 80, { MinCashOutMoney: 1, MaxCashOutMoney: 100 }, hasAgreed)?.says).toBe(says),
);

test('rates are exact, without zeros at their end', () =>
  expect([0.35, 0.285, 1, 0.07].map((rate) => percentOf(rate))).toEqual(['35%', '28.5%', '100%', '7%']));
