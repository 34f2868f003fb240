/* Runs on a fresh clone, before anything is installed: plain JavaScript without packages. */
const { spawnSync } = require('node:child_process');
const { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } = require('node:fs');
const { createHash } = require('node:crypto');
const { join } = require('node:path');
const { quickenStart } = require('./startPage');

const root = join(__dirname, '..');
const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };

function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', env, ...options });
  if (error) console.error(error.message);
  return status ?? 1;
}

function must(command, args, options) {
  const status = run(command, args, options);
  if (status !== 0) process.exit(status);
}

/** Installs the packages that the lock file names, unless they are there. */
function install() {
  const wanted = createHash('sha1')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  const mark = join(root, 'node_modules', '.installed');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return;
  console.log('Installing packages …');
  must('npm', ['ci', '--no-audit', '--no-fund']);
  writeFileSync(mark, wanted);
}

const ignored = new Set([
  'node_modules',
  'dist',
  '.git',
  '.expo',
  '.cache',
  'test-results',
  'playwright-report',
  'journeys',
  'service',
  'scripts',
]);

function newest(folder) {
  let latest = 0;
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    if (ignored.has(entry.name)) continue;
    const path = join(folder, entry.name);
    latest = Math.max(latest, entry.isDirectory() ? newest(path) : statSync(path).mtimeMs);
  }
  return latest;
}

/** Builds the app for the browser, unless the last build is newer than every source. */
function build() {
  const page = join(root, 'dist', 'web', 'index.html');
  if (existsSync(page) && statSync(page).mtimeMs > newest(root)) return;
  console.log('Building the app …');
  mkdirSync(join(root, 'dist'), { recursive: true });
  must('npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web']);
  quickenStart(join(root, 'dist', 'web'));
}

module.exports = { build, env, install, must, root, run };
