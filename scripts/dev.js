/* The app with live reload, and the service beside it. */
const { spawn } = require('node:child_process');
const { join } = require('node:path');
const { env, install, root } = require('./prepare');

const service = process.env.PORT || '4100';
const programs = [];
const stop = () => programs.forEach((program) => program.kill());

/** When one ends, so does the other: npx would leave what it has started. Keys are for Expo alone. */
function start(file, args, more, keys = 'ignore') {
  const program = spawn(process.execPath, [join(root, 'node_modules', file), ...args], {
    cwd: root,
    stdio: [keys, 'inherit', 'inherit'],
    env: { ...env, ...more },
  });
  programs.push(program);
  program.on('exit', (code) => {
    stop();
    process.exit(code ?? 1);
  });
}

const answers = (address) =>
  fetch(address).then(
    () => true,
    () => false,
  );

async function main() {
  await install();
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
  let port = 8081;
  while (await answers(`http://localhost:${port}`)) port++;
  const address = `http://localhost:${port}`;
  const settings = { EXPO_PUBLIC_SERVICE: `http://localhost:${service}` };
  start('expo/bin/cli', ['start', '--port', `${port}`], settings, 'inherit');
  // The service says at each start where the app is: that has to be the last line.
  while (!(await answers(address))) await new Promise((resolve) => setTimeout(resolve, 200));
  start('tsx/dist/cli.mjs', ['watch', '--clear-screen=false', 'service/index.ts'], {
    PORT: service,
    APP_ADDRESS: address,
  });
}
void main();
