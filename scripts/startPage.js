/* Lets the built page start sooner: its code compiles on several threads, and doesn't wait for what only later screens share. */
const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/** A browser compiles each script on its own thread. */
const PIECES = 4;

/** These steps know how Expo writes a build. Without them the start would be slower, and nobody would notice. */
const changed = (what) => {
  throw new Error(`The build has no ${what}: Expo writes it otherwise by now, and scripts/startPage.js has to follow.`);
};

/** Splits a script between its modules, each of which begins a line. The hint for the compiler before the first is repeated. */
function cut(code) {
  const [hint, ...modules] = code.split(/^(?=__d\()/m);
  if (!hint.startsWith('//#') || modules.length < PIECES) changed('modules on lines of their own');
  const pieces = [hint];
  for (const module of modules) {
    if (pieces.at(-1).length > code.length / PIECES) pieces.push(hint);
    pieces[pieces.length - 1] += module;
  }
  return pieces;
}

function quickenStart(folder) {
  const page = join(folder, 'index.html');
  const replaceScript = (html, name, replace) => {
    const script = new RegExp(`<script src="([^"]*/${name}-[^"]*)" defer></script>`);
    return script.test(html) ? html.replace(script, (_, path) => replace(path)) : changed(`script "${name}"`);
  };
  let html = readFileSync(page, 'utf8');
  // src/platform/page/loadCode.web.ts loads it before the first screen that isn't home.
  html = replaceScript(html, '__common', (path) => `<meta name="shared-code" content="${path}">`);
  html = replaceScript(html, 'index', (path) =>
    cut(readFileSync(join(folder, path), 'utf8'))
      .map((code, place) => {
        const piece = path.replace(/\.js$/, `-${place}.js`);
        writeFileSync(join(folder, piece), code);
        return `<script src="${piece}" data-start defer></script>`;
      })
      .join(''),
  );
  writeFileSync(page, html);
}

module.exports = { quickenStart };
