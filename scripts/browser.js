/* Finds a Chromium for the journeys and the bench, or tries to get one. */
const { spawnSync } = require('node:child_process');
const { existsSync } = require('node:fs');
const { delimiter, join } = require('node:path');
const { run } = require('./prepare');

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The Chromium of this machine, if there is one. */
function find() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH || '').split(delimiter))
    for (const name of names) if (existsSync(join(folder, name))) return join(folder, name);
  const place = places.find(existsSync);
  if (place) return place;
  try {
    const own = require('@playwright/test').chromium.executablePath();
    if (existsSync(own)) return own;
  } catch {
    // nothing installed yet
  }
  return undefined;
}

function browser() {
  const found = find();
  if (found) return found;
  console.log('No Chromium found. Getting one …');
  run('npx', ['playwright', 'install', 'chromium']);
  const got = find();
  if (got) return got;
  // Some networks only reach package registries: on Debian and its kin the system has one.
  const isRoot = process.getuid?.() === 0;
  if (isRoot && spawnSync('apt-get', ['--version']).status === 0) {
    run('apt-get', ['update']);
    run('apt-get', ['install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk']);
  }
  return find();
}

module.exports = { browser, find };
