/* Runs on a fresh clone, before anything is installed: plain JavaScript without packages. */
const { spawnSync } = require('node:child_process');
const { existsSync, mkdirSync, readdirSync, readFileSync, statSync } = require('node:fs');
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

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** Whether the packages that the lock file names are there. npm keeps its own record of what it has installed. */
function isInstalled() {
  const record = join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(record)) return false;
  const found = packagesIn(record);
  return Object.entries(packagesIn(join(root, 'package-lock.json'))).every(
    // Optional packages are often for another system.
    ([path, { version, optional }]) => !path || optional || found[path]?.version === version,
  );
}

function install() {
  if (isInstalled()) return;
  console.log('Installing packages …');
  must('npm', ['ci', '--no-audit', '--no-fund']);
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
