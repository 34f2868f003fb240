/*
 * What `import()` does in a browser (see metro.config.js). Code that several screens share is one file, which grows with the app,
 * and of which the start needs nothing. So the built page only names it (see scripts/startPage.js), and it comes with the first `import()`.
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
