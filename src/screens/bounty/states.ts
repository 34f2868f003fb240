import type { TextKey } from '@/core/i18n/texts';
import { BountyRole, BountyState, type OwnBounty } from './records';

export interface Step {
  text: TextKey;
  /** The user's action in this state; without it, only the text is shown. */
  action?: 'pay' | 'confirm' | 'token';
  /** Whether the state has a time limit, which is counted down. */
  isTimed?: true;
  /** An explanation for the bounty's page; `now` is the state in a few words. */
  notice?: TextKey;
  now?: TextKey;
}

const waiting: Step = { text: 'bounty_nobody_in_time', isTimed: true };

const steps: Record<BountyRole, Partial<Record<number, Step>>> = {
  [BountyRole.employer]: {
    [BountyState.unpaid]: { text: 'os_pay_now', action: 'pay' },
    [BountyState.waiting]: waiting,
    [BountyState.held]: waiting,
    [BountyState.tradingUp]: { text: 'bounty_worker_trades', isTimed: true },
    [BountyState.onDisplay]: {
      text: 'sure',
      action: 'confirm',
      isTimed: true,
      notice: 'bounty_to_confirm',
      now: 'bounty_awaits_you',
    },
    [BountyState.sending]: { text: 'bounty_worker_sends', isTimed: true },
    [BountyState.confirming]: {
      text: 'bounty_worker_confirms',
      isTimed: true,
      notice: 'bounty_worker_late',
      now: 'bounty_worker_confirms',
    },
  },
  [BountyRole.worker]: {
    [BountyState.tradingUp]: { text: 'bounty_auto_trade', isTimed: true },
    [BountyState.onDisplay]: { text: 'bounty_employer_confirms', isTimed: true, notice: 'bounty_auto_confirm_from' },
    [BountyState.sending]: { text: 'bounty_you_send', isTimed: true },
    [BountyState.confirming]: {
      text: 'bounty_you_confirm',
      action: 'token',
      isTimed: true,
      notice: 'bounty_token_note',
      now: 'bounty_awaits_token',
    },
  },
};

/** The current step, or `undefined` in final and unknown states. */
export function stepOf(role: number, state: number | undefined, failReason?: string): Step | undefined {
  const step = steps[role as BountyRole]?.[state ?? 0];
  const hasFailed = role === BountyRole.worker && state === BountyState.tradingUp && !!failReason;
  return step && hasFailed ? { ...step, text: 'bounty_auto_retry' } : step;
}

/** The worker's progress, as text and colour. */
export function tagOf(state: number | undefined = 0): readonly [text: TextKey, colour: string] {
  if (state >= BountyState.completed) return ['bounty_state_done', '#F08E17'];
  return state >= 300 ? ['bounty_state_shown', '#359B13'] : ['bounty_state_trading', '#2D6BE6'];
}

const badges: readonly (readonly [from: number, to: number, text: TextKey, colour: string])[] = [
  [102, 102, 'bounty_state_waiting', '#3F6BF0'],
  [200, 200, 'bounty_state_trading', '#D9701F'],
  [301, 305, 'bounty_state_shown', '#2E9B4F'],
  [400, 400, 'bounty_state_done', '#5A6378'],
];

/** The badge on a bounty's page. */
export const badgeOf = (state: number) => badges.find(([from, to]) => from <= state && state <= to);

/** Whether no worker has taken the bounty yet. */
export const isOpen = (state: number): boolean => state < BountyState.tradingUp && state > 100;

/** Whether the employer still has to reveal the result. Servers may omit a `false`. */
export const isCovered = ({ Checked, Status }: Pick<OwnBounty, 'Checked' | 'Status'>): boolean =>
  !Checked && Status === BountyState.onDisplay;

export type SectionName = 'workers' | 'real' | 'materials' | 'outcomes';

/** The sections of a bounty's page, in order, and whether they are expanded at first. */
export function sectionsOf(state: number, role: number): readonly (readonly [name: SectionName, isOpen: boolean])[] {
  if (![BountyState.unpaid, BountyState.waiting, BountyState.held].includes(state))
    return [
      ['real', true],
      ['materials', true],
      ['outcomes', true],
    ];
  return role === BountyRole.employer
    ? [
        ['workers', true],
        ['materials', false],
        ['outcomes', false],
      ]
    : [
        ['materials', true],
        ['outcomes', true],
      ];
}
