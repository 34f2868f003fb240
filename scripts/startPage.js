/* Divides the browser build's scripts otherwise than Expo does, so that the app and its first screens open sooner. */
const { createHash } = require('node:crypto');
const { readdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs');
const { basename, dirname, join } = require('node:path');

/** A browser compiles each script on its own thread. */
const PIECES = 4;
/** Code that fewer screens share is copied into each of them. */
const SHARED_BY = 8;

const scriptOf = (name) => new RegExp(`<script src="([^"]*/${name}-[^"]*)" defer></script>`);

/** A script's modules, each of which begins a line. The text before the first is a hint for the compiler. */
const modulesOf = (code) => code.split(/^(?=__d\()/m);

/** Splits a script between its modules. The hint is repeated in every chunk. */
function cut(code) {
  const [hint, ...modules] = modulesOf(code);
  const pieces = [hint];
  for (const module of modules) {
    if (pieces.at(-1).length > code.length / PIECES) pieces.push(hint);
    pieces[pieces.length - 1] += module;
  }
  return pieces;
}

/** A module ends with its number and the numbers of what it imports. What `import()` loads from a file of its own has a path there. */
function importsOf(module) {
  const [, id, list] = [...module.matchAll(/,(\d+),([[{][^()]*)\);$/gm)].at(-1);
  const { paths = {}, ...imports } = JSON.parse(list);
  return { id: Number(id), imports: Object.values(imports).filter((imported) => !(imported in paths)) };
}

/**
 * Expo puts all code that two screens share into one file, which the first screen has to wait for. Only what many screens share
 * stays there. Browsers ignore a module that another file has brought already.
 */
function spreadShared(folder, sharedFile, startFile) {
  // Ends the last module's line, which another module may follow.
  const read = (file) => `${readFileSync(join(folder, file), 'utf8')}\n`;
  const write = (file, pieces) => writeFileSync(join(folder, file), pieces.join(''));
  const [hint, ...modules] = modulesOf(read(sharedFile));
  const shared = new Map(modules.map((code) => [importsOf(code).id, { code, users: new Set() }]));

  const use = (code, file) => {
    for (const id of importsOf(code).imports) {
      const module = shared.get(id);
      if (!module || module.users.has(file)) continue;
      module.users.add(file);
      use(module.code, file);
    }
  };
  const files = readdirSync(folder).filter((file) => file.endsWith('.js') && file !== sharedFile);
  for (const file of files) modulesOf(read(file)).forEach((code, place) => place && use(code, file));

  // What the start loads by `import()` has no file of its own when screens import it, too.
  const isCopied = ({ users }) => users.size < SHARED_BY && !users.has(startFile);
  const all = [...shared.values()];
  const codeOf = (some) => some.map(({ code }) => code);
  for (const file of files) {
    const copies = all.filter((module) => isCopied(module) && module.users.has(file));
    if (copies.length) write(file, [hint, ...codeOf(copies), read(file)]);
  }
  write(sharedFile, [hint, ...codeOf(all.filter((module) => !isCopied(module)))]);
}

function quickenStart(folder) {
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const [start, shared] = ['index', '__common'].map((name) => scriptOf(name).exec(html)[1]);
  const scripts = join(folder, dirname(start));
  spreadShared(scripts, basename(shared), basename(start));

  const quick = html
    // The start doesn't wait for the code that later screens share: src/platform/page/loadCode.web.ts fetches it.
    .replace(scriptOf('__common'), '<meta name="shared-code" content="$1">')
    .replace(scriptOf('index'), () =>
      cut(readFileSync(join(folder, start), 'utf8'))
        .map((code, place) => {
          const piece = start.replace(/\.js$/, `-${place}.js`);
          writeFileSync(join(folder, piece), code);
          return `<script src="${piece}" data-start defer></script>`;
        })
        .join(''),
    );
  writeFileSync(page, quick);

  // Browsers keep scripts for good. A file's name doesn't change with what was copied into it, so its folder's does.
  const version = createHash('sha256').update(shared).digest('hex').slice(0, 8);
  const rename = (file) =>
    writeFileSync(file, readFileSync(file, 'utf8').replaceAll(`${dirname(start)}/`, `${dirname(start)}-${version}/`));
  [page, ...readdirSync(scripts).map((file) => join(scripts, file))].forEach(rename);
  renameSync(scripts, `${scripts}-${version}`);
}

module.exports = { quickenStart };
