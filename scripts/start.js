const { build, install, run } = require('./prepare');

install().then(() => {
  build();
  process.exit(run('npx', ['tsx', 'service/index.ts']));
});
