/*
 * Every test: rules and screens, then journeys through the built app in a browser.
 * With arguments, such as a file or `-- -t name`, only those of rules and screens, and nothing is built.
 */
const { build, install, run } = require('./prepare');

async function main() {
  await install();
  const chosen = process.argv.slice(2);
  const rules = run('npx', ['jest', ...chosen]);
  if (chosen.length) process.exit(rules);
  const { browser } = require('./browser');
  if (!browser()) {
    console.error('The journeys need a Chromium: install one, or name it in CHROMIUM.');
    process.exit(1);
  }
  build();
  const journeys = run('npx', ['playwright', 'test']);
  process.exit(rules || journeys);
}
void main();
