/* Every test: rules and screens, then journeys through the built app in a browser. */
const { build, env, install, run } = require('./prepare');

install();
const rules = run('npx', ['jest', ...process.argv.slice(2)]);
const { browser } = require('./browser');
const chromium = browser();
if (!chromium) {
  console.error('The journeys need a Chromium: install one, or name it in CHROMIUM.');
  process.exit(1);
}
build();
const journeys = run('npx', ['playwright', 'test'], { env: { ...env, CHROMIUM: chromium } });
process.exit(rules || journeys);
