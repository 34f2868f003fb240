import { parseArgs } from 'node:util';

/** Clock and chance are the ledger's own, and replaced before the service loads: the same seed plays the same game. */

const { values } = parseArgs({
  options: {
    seed: { type: 'string', default: '1' },
    steps: { type: 'string', default: '10000' },
    from: { type: 'string', default: 'Infinity' },
  },
});
export const options = { seed: values.seed, steps: Number(values.steps), from: Number(values.from) };

interface Timer {
  at: number;
  run: () => unknown;
  /** Milliseconds; 0 when it runs once. */
  every: number;
  unref: () => Timer;
}

const timers = new Set<Timer>();
const soon = setImmediate;
let now = Date.parse('2026-03-02T12:00:00+08:00');
let ticket = Number(options.seed) + 1;

function start(run: () => unknown, wait = 0, every = 0): Timer {
  const timer: Timer = { at: now + Math.max(1, wait), run, every, unref: () => timer };
  timers.add(timer);
  return timer;
}

Date.now = () => now;
Math.random = () => (ticket = (ticket * 48_271) % 2_147_483_647) / 2_147_483_647;
Object.assign(globalThis, {
  setTimeout: (run: () => unknown, wait?: number) => start(run, wait),
  setInterval: (run: () => unknown, wait?: number) => start(run, wait, wait),
  clearTimeout: (timer: Timer) => timers.delete(timer),
});

/** Everything that doesn't wait for the clock has been answered. */
export async function settled(): Promise<void> {
  for (let turn = 0; turn < 3; turn++) await new Promise<void>((resolve) => soon(resolve));
}

/** Lets time pass, timer by timer. After many of them the rest is skipped: some start themselves anew for ever. */
export async function pass(time: number, failed: (error: unknown) => void, check: () => void): Promise<void> {
  const end = now + time;
  for (let count = 0; ; count++) {
    const next = [...timers].reduce<Timer | undefined>((one, two) => (one && one.at <= two.at ? one : two), undefined);
    if (!next || next.at > end) break;
    now = count < 200 ? Math.max(now, next.at) : end;
    if (next.every) next.at = now + Math.max(next.every, time / 10);
    else timers.delete(next);
    await Promise.resolve().then(next.run).catch(failed);
    await settled();
    if (!next.every) check();
  }
  now = end;
}
