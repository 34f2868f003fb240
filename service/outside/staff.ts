import { drawPage, escape, pages } from '../core/pages';
import type { User, World } from '../world';
import { randomFrom } from '../world/random';
import type { Name } from '../world/terms';
import { later } from '../core/later';

/** What the platform's staff decides on: withdrawals, refunds, applications. */
interface Case {
  user: User;
  about: Name;
  /** Further information, such as an amount. */
  detail?: string;
  accept: () => void;
  /** Gets the reason that the user is told. */
  refuse: (reason: string) => void;
  /** It isn't accepted by itself after a while. */
  waits?: boolean;
}

/** How long a case waits until it is accepted by itself. */
const PATIENCE = 30_000;

const casesOf = (world: World): Map<string, Case> => world.part('staff', () => new Map());
const random = randomFrom(`staff ${Date.now()}`);

/** Hands something to the staff, which decides once. */
export function askStaff(world: World, what: Case): void {
  const id = random.digits(8);
  casesOf(world).set(id, what);
  if (!what.waits) later(PATIENCE, () => decide(world, id));
}

function decide(world: World, id: string, refusal?: string): void {
  const cases = casesOf(world);
  const found = cases.get(id);
  cases.delete(id);
  if (refusal === undefined) found?.accept();
  else found?.refuse(refusal);
}

/** For tests: accepts everything that waits, or refuses it. */
export function decideAll(world: World, refusal?: string): void {
  for (const id of [...casesOf(world).keys()]) decide(world, id, refusal);
}

const style = `<style>
  html main { width: min(560px, 92vw); max-height: none; margin: 24px 0 }
  form { margin: 0 0 16px; padding: 12px; border: 1px solid #8884; border-radius: 10px } form p { margin: 0 }
  input { box-sizing: border-box; width: 100%; min-height: 40px; margin-top: 8px; padding: 0 10px; border: 1px solid #8886; border-radius: 8px; font: inherit }
  div { display: flex; gap: 8px }
</style>`;

pages.push(
  {
    path: '/play/staff',
    plays: [
      '平台工作人员：审核提现、退款和申请',
      'The platform’s staff: decides on withdrawals, refunds and applications',
    ],
    draw: (query, { world }) => {
      const rows = [...casesOf(world)].map(
        ([
          id,
          {
            user,
            about: [chinese, english],
            detail = '',
            waits,
          },
        ]) => `<form action="/play/staff/decide">
          <p><b>${escape(chinese)}</b> ${escape(detail)}</p>
          <small>${escape(english)} · ${escape(user.name)} · ${escape(user.phone)}${waits ? '' : ' · 30 s'}</small>
          <input type="hidden" name="id" value="${id}">
          <input name="reason" placeholder="拒绝原因 · Why not">
          <div><button class="first" name="says" value="yes">通过 · Accept</button><button name="says" value="no">拒绝 · Refuse</button></div>
        </form>`,
      );
      return drawPage(
        query,
        '平台工作人员 · Staff',
        `${rows.join('') || '<p>没有待审核的申请 · Nothing to decide on</p>'}<a href="/play/staff">刷新 · Refresh</a>`,
        style,
      );
    },
  },
  {
    path: '/play/staff/decide',
    draw: ({ id = '', says, reason }, { world }) => {
      decide(world, id, says === 'no' ? reason || '资料不符合要求' : undefined);
      return '<!doctype html><meta http-equiv="refresh" content="0;url=/play/staff">';
    },
  },
);
