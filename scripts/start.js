const { build, install, run } = require('./prepare');

install();
build();
process.exit(run('npx', ['tsx', 'service/index.ts']));
