/* The app with live reload, and the service beside it. */
const { spawn } = require('node:child_process');
const { env, install, root } = require('./prepare');

install();
const port = process.env.PORT || '4100';
const start = (args, more) => spawn('npx', args, { cwd: root, stdio: 'inherit', env: { ...env, ...more } });
const service = start(['tsx', 'watch', 'service/index.ts'], { PORT: port });
const app = start(['expo', 'start', '--web', '--port', '8081'], { EXPO_PUBLIC_SERVICE: `http://localhost:${port}` });
const stop = () => {
  service.kill();
  app.kill();
};
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
app.on('exit', () => {
  stop();
  process.exit();
});
