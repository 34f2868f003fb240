module.exports = function (api) {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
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
