module.exports = function (api) {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // In the browser, packages that ask for all of react-native get each part of it when they use it.
    overrides: [{ test: (file) => /react-native-web.dist.index\.js$/.test(file), presets: [['babel-preset-expo', { lazyImports: () => true, disableImportExportTransform: false }]] }],
    env: {
      test: {
        plugins: [
          ['babel-plugin-react-compiler', { sources: (file) => !file.includes('node_modules') }],
          '@babel/plugin-transform-dynamic-import',
        ],
      },
    },
  };
};
