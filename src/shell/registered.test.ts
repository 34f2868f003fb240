import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { registry } from './navigation/registry';
import { allTexts } from './texts';

const root = join(__dirname, '..');
const modules = (readdirSync(root, { recursive: true }) as string[]).filter((file) =>
  /(routes|Routes|texts|Texts|titles)\.ts$/.test(file),
);

/** The tables of texts or routes that a module exports. */
const tablesIn = (file: string) =>
  Object.entries(require(join(root, file)) as Record<string, unknown>).filter(
    (entry): entry is [string, Record<string, unknown>] => /(Routes|Texts)$/.test(entry[0]),
  );

// The shell merges the tables by spreading them: of two equal keys only the last would be left.
test('every text and every route is registered, and stands in one table only', () => {
  const merged: Record<string, unknown> = { ...allTexts, ...registry };
  const lost = modules.flatMap((file) =>
    tablesIn(file).flatMap(([, table]) =>
      Object.keys(table)
        .filter((key) => merged[key] !== table[key])
        .map((key) => `${file}: ${key}`),
    ),
  );
  expect(lost).toEqual([]);
});
