const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Settings are written into the code when it is built: another value needs another cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);
// Browsers compile what these two mark while it is still loading, beside everything else; the rest only when it is called.
Object.assign(config.transformer.minifierConfig.output, { wrap_func_args: true, preamble: '//# allFunctionsCalledOnLoad' });
module.exports = config;
