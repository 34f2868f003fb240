const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Settings are compiled into the code, so they are part of the cache key.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);
// Browsers compile the functions that these two mark in the background while loading; the rest when it is first called.
Object.assign(config.transformer.minifierConfig.output, {
  wrap_func_args: true,
  preamble: '//# allFunctionsCalledOnLoad',
});

const file = (path) => ({ type: 'sourceFile', filePath: require.resolve(path) });
const nothing = { type: 'empty' };

/** Lighter modules for the browser's start: the importing package, the import, and its replacement. */
const inBrowsers = [
  [/lucide-react-native/, /^react-native-svg$/, file('./src/platform/icons/svg.web.tsx')],
  // It is only imported to find that browsers have no native screens.
  [/bottom-tabs/, /^react-native-screens$/, nothing],
  // `Animated` imports these; the linter keeps them out of our code.
  [/react-native-web/, /\/Animated(Flat|Section)List$/, nothing],
  // Every `import()` uses our loader, which alone uses Expo's.
  [/^(?!.*loadCode)/, /async-require-module/, file('./src/platform/page/loadCode.web.ts')],
];

/**
 * In development, React Navigation warns of each function in a screen's parameters. Dialogs answer their openers by them, and nothing
 * stores the navigation.
 */
const everywhere = [
  [/@react-navigation.core/, /\/checkSerializable/, file('./src/core/navigation/checkSerializable.ts')],
];

// The developers' page is no part of builds for a real server: src/core/settings.ts tells both apart in the same way.
const service = process.env.EXPO_PUBLIC_SERVICE;
const isForUsers = !!service && !/\/\/(localhost|127\.0\.0\.1|10\.0\.2\.2)(:|\/|$)/.test(service);

config.resolver.resolveRequest = (context, name, platform) =>
  (isForUsers && name === '@/screens/gallery/routes' && nothing) ||
  [...everywhere, ...(platform === 'web' ? inBrowsers : [])].find(
    ([importer, imported]) => imported.test(name) && importer.test(context.originModulePath),
  )?.[2] ||
  context.resolveRequest(context, name, platform);

module.exports = config;
