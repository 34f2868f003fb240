/* Runs on a fresh clone, before anything is installed: plain JavaScript without packages. */
const { spawn, spawnSync } = require('node:child_process');
const { once } = require('node:events');
const { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } = require('node:fs');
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

/** Expo builds only with newer releases of each Node. */
function checkNode() {
  const { node } = process.versions;
  const ranges = require('../package.json').engines.node.split(' || ');
  const oldest = ranges.map((range) => range.replace(/^\D+/, ''));
  const fits = oldest.some(
    (version, place) =>
      node.localeCompare(version, 'en', { numeric: true }) >= 0 &&
      (parseInt(node) === parseInt(version) || ranges[place].startsWith('>=')),
  );
  if (fits) return;
  console.error(`The app needs Node ${oldest.join(', ')}, or a newer release of one of these. This is Node ${node}.`);
  process.exit(1);
}

/** Shows that something goes on: the seconds in a terminal, a line each half minute in a log. */
function showTime() {
  const began = Date.now();
  const { isTTY } = process.stdout;
  const show = () => process.stdout.write(`… ${Math.round((Date.now() - began) / 1000)} s${isTTY ? '\r' : '\n'}`);
  return setInterval(show, isTTY ? 1000 : 30_000);
}

async function install() {
  checkNode();
  if (isInstalled()) return;
  console.log('Installing packages, which takes a minute or two');
  const npm = spawn('npm', ['ci', '--no-audit', '--no-fund', '--no-progress'], { cwd: root, stdio: 'inherit', env });
  const clock = showTime();
  // After Ctrl+C npm would go on for a minute, and the next installation would run into it.
  const stop = () => npm.kill('SIGKILL');
  process.once('SIGINT', stop);
  const [status] = await once(npm, 'exit');
  clearInterval(clock);
  process.off('SIGINT', stop);
  if (status !== 0) process.exit(status ?? 1);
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

/** Builds the app for the browser, unless the last build has finished, with the same sources and settings. */
function build() {
  const folder = join(root, 'dist', 'web');
  const record = join(folder, 'built.json');
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const now = JSON.stringify({ newest: newest(root), settings: settings.sort() });
  if (existsSync(record) && readFileSync(record, 'utf8') === now) return;
  console.log('Building the app …');
  mkdirSync(join(root, 'dist'), { recursive: true });
  must('npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web']);
  quickenStart(folder);
  writeFileSync(record, now);
}

module.exports = { build, env, install, must, root, run };
