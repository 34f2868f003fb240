/*
 * Every test: rules and screens, then journeys through the built app in a browser.
 * With arguments, such as a file or `-t name`, only those of rules and screens, and nothing is built.
 */
const { build, env, install, run } = require('./prepare');

install();
const chosen = process.argv.slice(2);
const rules = run('npx', ['jest', ...chosen]);
if (chosen.length) process.exit(rules);
const { browser } = require('./browser');
const chromium = browser();
if (!chromium) {
  console.error('The journeys need a Chromium: install one, or name it in CHROMIUM.');
  process.exit(1);
}
build();
const journeys = run('npx', ['playwright', 'test'], { env: { ...env, CHROMIUM: chromium } });
process.exit(rules || journeys);
