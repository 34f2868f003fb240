const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Settings are written into the code when it is built: another value needs another cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);
// Browsers compile what these two mark while it is still loading, beside everything else; the rest only when it is called.
Object.assign(config.transformer.minifierConfig.output, {
  wrap_func_args: true,
  preamble: '//# allFunctionsCalledOnLoad',
});

const file = (path) => ({ type: 'sourceFile', filePath: require.resolve(path) });
const nothing = { type: 'empty' };

/** To keep the browser's start light: who asks for what, and what he gets in its place. */
const inBrowsers = [
  [/lucide-react-native/, /^react-native-svg$/, file('./src/platform/icons/svg.web.tsx')],
  // It asks only to find that a browser has no such screens.
  [/bottom-tabs/, /^react-native-screens$/, nothing],
  // `Animated` would bring these along; the linter keeps them out of our code.
  [/react-native-web/, /\/Animated(Flat|Section)List$/, nothing],
  // Everybody's `import()` goes through ours, which alone gets Expo's.
  [/^(?!.*loadCode)/, /async-require-module/, file('./src/platform/page/loadCode.web.ts')],
];
config.resolver.resolveRequest = (context, name, platform) =>
  (platform === 'web' &&
    inBrowsers.find(([asker, asked]) => asked.test(name) && asker.test(context.originModulePath))?.[2]) ||
  context.resolveRequest(context, name, platform);

module.exports = config;
