/* Splits the browser build's scripts, so that the app starts sooner. */
const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/** A browser compiles each script on its own thread. */
const PIECES = 4;

const scriptOf = (name) => new RegExp(`<script src="([^"]*/${name}-[^"]*)" defer></script>`);

/** Splits a script between its modules, each of which begins a line. The text before the first is a hint for the compiler, and is repeated in every chunk. */
function cut(code) {
  const [hint, ...modules] = code.split(/^(?=__d\()/m);
  const pieces = [hint];
  for (const module of modules) {
    if (pieces.at(-1).length > code.length / PIECES) pieces.push(hint);
    pieces[pieces.length - 1] += module;
  }
  return pieces;
}

function quickenStart(folder) {
  const page = join(folder, 'index.html');
  const quick = readFileSync(page, 'utf8')
    // The start doesn't wait for the code that later screens share: src/platform/page/loadCode.web.ts fetches it.
    .replace(scriptOf('__common'), '<meta name="shared-code" content="$1">')
    .replace(scriptOf('index'), (_, address) =>
      cut(readFileSync(join(folder, address), 'utf8'))
        .map((code, place) => {
          const piece = address.replace(/\.js$/, `-${place}.js`);
          writeFileSync(join(folder, piece), code);
          return `<script src="${piece}" data-start defer></script>`;
        })
        .join(''),
    );
  writeFileSync(page, quick);
}

module.exports = { quickenStart };
