type Locks = Pick<LockManager, 'request'>;
type Run = () => Promise<void>;

/** Loads the browser's side with these locks. */
function load(locks?: (name: string, options: LockOptions, run: Run) => Promise<void>) {
  Object.assign(globalThis, { location: { origin: '' }, BroadcastChannel: jest.fn() });
  Object.defineProperty(globalThis, 'navigator', {
    value: { locks: locks && ({ request: locks } as unknown as Locks) },
    configurable: true,
  });
  return jest.requireActual<typeof import('./index.web')>('./index.web');
}

test.each([
  ['it is this tab’s turn', async (_name: string, _options: LockOptions, run: Run) => run()],
  ['the browser has no locks', undefined],
  ['the browser refuses locks', async () => Promise.reject(new Error('SecurityError'))],
  [
    'the tab whose turn it is was frozen',
    async (_name: string, { signal }: LockOptions) =>
      new Promise<void>((_resolve, reject) =>
        signal?.addEventListener('abort', () => reject(new Error('TimeoutError'))),
      ),
  ],
])('what one tab does for all runs once where %s', async (_when, locks) => {
  const run = jest.fn(async () => undefined);
  load(locks).inOneTab('login', run, 20);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(run).toHaveBeenCalledTimes(1);
});
