/*
 * Implements `import()` in browsers (see metro.config.js). Code that many screens share is in one file, which isn't
 * needed at the start. The built page only contains its name (see scripts/startPage.js), and the first `import()` loads
 * it.
 */
type Import = (...named: unknown[]) => Promise<unknown>;

const expoImport = require('expo/internal/async-require-module') as Import;
const shared = document.querySelector<HTMLMetaElement>('meta[name=shared-code]')?.content;
const { __loadBundleAsync: loadOnce } = globalThis as unknown as {
  __loadBundleAsync: (address: string) => Promise<void>;
};

const importLater: Import = (...named) =>
  shared ? loadOnce(shared).then(() => expoImport(...named)) : expoImport(...named);

module.exports = Object.assign(importLater, expoImport);
