import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { areas, registry } from './navigation/registry';
import { screenTexts } from './screenTexts';
import { startTexts } from './texts';

const root = join(__dirname, '..');
const modules = (readdirSync(root, { recursive: true }) as string[]).filter(
  (file) => /(routes|Routes|texts|Texts|titles)\.ts$/.test(file) && !file.startsWith('testing'),
);

/** The tables of texts or routes that a module exports. */
const tablesIn = (file: string) =>
  Object.entries(require(join(root, file)) as Record<string, unknown>).filter(
    (entry): entry is [string, Record<string, unknown>] => /(Routes|Texts)$/.test(entry[0]),
  );

// The shell merges the tables by spreading them: of two equal keys only the last would be left.
test('every text and every route is registered, and stands in one table only', () => {
  const merged: Record<string, unknown> = { ...startTexts, ...screenTexts, ...registry };
  const lost = modules.flatMap((file) =>
    tablesIn(file).flatMap(([, table]) =>
      Object.keys(table)
        .filter((key) => merged[key] !== table[key])
        .map((key) => `${file}: ${key}`),
    ),
  );
  expect(lost).toEqual([]);
});

// The tests of the routes open each page by its name, so they don't miss the way there. A payment only leads back.
test('each area is opened from outside of it, mostly by a row in screens/mine/tab/entries.ts', () => {
  const files = (readdirSync(root, { recursive: true }) as string[])
    .filter((file) => /(?<!\.test|outes|registry|cashdesk\/payment\/\w+)\.tsx?$/.test(file))
    .map((file) => ({ file, code: readFileSync(join(root, file), 'utf8') }));
  const islands = Object.entries(areas).filter(([area, routes]) => {
    const others = files.filter(({ file }) => !file.startsWith(`screens/${area}/`));
    return !Object.keys(routes).some((name) => others.some(({ code }) => code.includes(`'${name}'`)));
  });
  expect(islands.map(([area]) => area)).toEqual([]);
});

test('a text says the same figures in both languages', () => {
  const valuesOf = (text: string) => [...new Set(text.match(/\{\{\w+\}\}|#{3}\${3}/g))].sort();
  const uneven = Object.entries({ ...startTexts, ...screenTexts })
    .filter(([, [zh, en]]) => valuesOf(zh).join() !== valuesOf(en).join())
    .map(([key]) => key);
  expect(uneven).toEqual([]);
});

const endings = ['.web.ts', '.web.tsx', '.ts', '.tsx'].flatMap((end) => [end, `/index${end}`]);

/** Files that the start loads: all that `index.ts` reaches without `import()`. */
function startFiles(file: string, found = new Set<string>()): Set<string> {
  if (found.has(file)) return found;
  found.add(file);
  for (const [, path] of readFileSync(file, 'utf8').matchAll(
    /^(?:import|export|\}) (?!type ).*?'([@.]+\/[^']+)';$/gm,
  )) {
    const target = path!.startsWith('@/') ? join(root, path!.slice(2)) : join(dirname(file), path!);
    const ending = endings.find((end) => existsSync(target + end));
    if (ending) startFiles(target + ending, found);
  }
  return found;
}

// Other texts load later: until then the user would see their keys.
test('the start shows no text that loads later', () => {
  const files = [...startFiles(join(root, '..', 'index.ts'))];
  expect(files).toContain(join(root, 'screens', 'home', 'Home.tsx'));
  const early = files.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/\bt\('(\w+)'/g)]
      .filter(([, key]) => key! in screenTexts)
      .map(([, key]) => `${file}: ${key}`),
  );
  expect(early).toEqual([]);
});
