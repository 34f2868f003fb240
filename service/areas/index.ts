import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** Loads every file of the service: each registers its handlers, pages and listeners by itself. */
const service = join(__dirname, '..');
for (const folder of ['trade', 'outside', 'areas'])
  for (const file of readdirSync(join(service, folder), { encoding: 'utf8', recursive: true }).sort())
    if (/(?<!\.test)\.ts$/.test(file)) require(join(service, folder, file));
