import type { IntegrityApplication, IntegrityInfo, IntegrityLevel } from '@/core/api/integrity';
import { integrityStatusOf, standingOf } from './application';

const level = { PayType: 1 } as IntegrityLevel;
const application = (Status: number) => ({ Status }) as IntegrityApplication;

test.each<[string, Partial<IntegrityInfo> | null, string]>([
  ['never applied', {}, 'DISABLED'],
  ['no response', null, 'DISABLED'],
  ['empty records', { LastApplyInfo: {} as IntegrityApplication, LastSuccessInfo: {} as IntegrityLevel }, 'DISABLED'],
  ['approved', { LastApplyInfo: application(100), LastSuccessInfo: level }, 'ENABLED'],
  ['disabled', { LastApplyInfo: application(100), LastSuccessInfo: level, IsDisable: true }, 'ERROR'],
  ['being looked at', { LastApplyInfo: application(0), LastSuccessInfo: null }, 'ERROR'],
])('the trust programme: %s', (_name, info, status) => expect(integrityStatusOf(info)).toBe(status));

test.each([
  ['an owner', 'ENABLED', { Status: 100, PayStatus: 1 }, 1, { isOwner: true }],
  ['an owner with a short deposit', 'ENABLED', { Status: -100 }, 1, { isOwner: true }],
  ['an owner whose programme is disabled', 'ERROR', { Status: 100, PayStatus: 1 }, 2, { isOwner: true, step: 0 }],
  ['new', 'ENABLED', {}, undefined, { step: 0, isPaid: false }],
  ['paid on another phone', 'ENABLED', { PayStatus: 1 }, undefined, { step: 1, isPaid: true }],
  ['paid, and read on', 'ENABLED', { PayStatus: 1 }, 2, { step: 2, isPaid: true }],
  ['withdrawn after that', 'ENABLED', { PayStatus: 0 }, 2, { step: 1, isPaid: false }],
  ['about to pay', 'ENABLED', { PayStatus: 0 }, 1, { step: 1, isPaid: false }],
] as const)('the application: %s', (_name, status, info, step, expected) =>
  expect(standingOf(status, info, step)).toMatchObject(expected),
);
