/* Everything that has to hold before a change lands, on a clean checkout. The last line counts. */
const { spawnSync } = require('node:child_process');
const { join } = require('node:path');

const root = join(__dirname, '..');
const env = { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', FORCE_COLOR: '0' };
const total = { passed: 0, failed: 0 };

/** Runs a step and shows its output. Without a `count` it counts as one test. */
function step(name, command, args, count) {
  console.log(`\n== ${name}`);
  const started = Date.now();
  const { status, stdout, stderr, error } = spawnSync(command, args, {
    cwd: root,
    env,
    encoding: 'utf8',
    maxBuffer: 1 << 28,
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  // What Playwright says of a failed journey comes last, so that it stays in a log that is cut.
  const said = `${stderr ?? ''}${stdout ?? ''}${error ? error.message : ''}`;
  process.stdout.write(said);
  const counted = count?.(said) ?? { passed: 0, failed: 0 };
  if (status !== 0 && !counted.failed) counted.failed = 1;
  if (status === 0 && !counted.passed) counted.passed = 1;
  total.passed += counted.passed;
  total.failed += counted.failed;
  console.log(`== ${name}: ${status === 0 ? 'well' : 'FAILED'}, ${Math.round((Date.now() - started) / 1000)} s`);
  return status === 0;
}

const add = (said, pattern) => [...said.matchAll(pattern)].reduce((sum, [, number]) => sum + Number(number), 0);

/** Jest says "Tests: 1 failed, 30 passed, 31 total"; Playwright has a line for each sum. */
const countTests = (said) => ({
  passed: add(said, /^Tests:.*?(\d+) passed/gm) + add(said, /^\s+(\d+) passed/gm),
  failed: add(said, /^Tests:.*?(\d+) failed/gm) + add(said, /^\s+(\d+) (?:failed|flaky|interrupted)/gm),
});

const bundle = (platform) =>
  step(`bundle for ${platform}`, 'npx', ['expo', 'export', '--platform', platform, '--output-dir', `dist/${platform}`]);

// The same check as in the test command, which then has nothing to install.
if (step('packages', 'node', ['-e', "require('./scripts/prepare').install()"])) {
  step('format', 'npx', ['prettier', '--check', '.']);
  step('lint', 'npm', ['run', '--silent', 'lint']);
  step('types', 'npm', ['run', '--silent', 'types']);
  // The tests build the browser's bundle.
  bundle('android');
  bundle('ios');
  step('tests', 'npm', ['test'], countTests);
}

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
