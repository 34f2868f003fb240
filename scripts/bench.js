/*
 * Measures the built app in a Chromium with fourfold CPU throttling, and beside it a bare page that requests
 * the same rows and renders them as plain HTML. Takes less than four minutes: what runs more often says little more.
 */
const { spawn } = require('node:child_process');
const { cpSync, readFileSync, rmSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { gzipSync } = require('node:zlib');
const { build, env, install, root } = require('./prepare');

const address = 'http://localhost:4198';
/** The built app, and the bare page beside it. */
const folder = join(root, 'dist', 'bench');
const RUNS = 5;
const SCROLLS = 2;
const TAPS = 3;
const ROWS = 300;
/** Two rows stand side by side on a line of this height, in the app and on the bare page. */
const LINE = 196;
/** As many items of the inventory as can be selected at once, and the height of a line of two. Some on the way can't be selected. */
const SELECTED = 500;
const STOCK_LINE = 222;

const bare = `<!doctype html><meta name="viewport" content="width=device-width"><link rel="icon" href="data:,">
<style>body{margin:0;font:14px sans-serif}main{display:grid;grid-template-columns:1fr 1fr}article{height:${LINE}px}img{width:180px;height:112px;object-fit:contain}</style>
<main></main><script>
const draw = (rows) => {
  document.querySelector('main').innerHTML = rows.map((row) =>
    '<article><img loading="lazy" src="' + row.GoodsImg + '?x-oss-process=image/resize,m_fill,h_112"><p>' + row.GoodsName + '</p><b>¥' + row.BottomPrice + '</b></article>').join('');
};
const request = (path, body) => fetch('/Api/SteamGoods/' + path, body && { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) })
  .then((answer) => answer.json()).then(({ StatusData }) => StatusData.ResultData);
if (location.search) request('GoodsListQuery', { GameId: '730', PageIndex: 1, PageSize: ${ROWS} }).then((page) => draw(page.PageResult));
else request('FloorGoodsList?count=40&gameId=730').then(([floor]) => draw(floor.GoodsList.slice(0, 20)));
</script>`;

const pause = (duration) => new Promise((resolve) => setTimeout(resolve, duration));
const middle = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
const megabytes = (bytes) => `${(bytes / 1048576).toFixed(2)} MB`;

/** A figure, and what it means. */
const report = (name, figure, meaning) => console.log(`\n${name}\n  ${figure}\n  ${meaning}`);

// The next six run in the page.

/** How long after its beginning a page shows a price. */
const firstPrice = () =>
  new Promise((resolve) => {
    const look = () =>
      requestAnimationFrame(/¥\s*\d/.test(document.body?.innerText) ? () => resolve(performance.now()) : look);
    look();
  });

/** Taps a button, and returns how long it takes until another page shows a price. */
const tap = async (label) => {
  const button = [...document.querySelectorAll('[role=button]')].find(
    (each) => each.checkVisibility() && label.test(each.ariaLabel ?? each.innerText),
  );
  const before = location.pathname;
  const began = performance.now();
  button.click();
  do await new Promise(requestAnimationFrame);
  while (location.pathname === before || !/¥\s*\d/.test(document.body.innerText));
  return performance.now() - began;
};

/** Scrolls through a list, and back up from its end, and counts the frames that came late. */
const scroll = async (distance) => {
  const isList = (each) =>
    each.checkVisibility() &&
    each.scrollHeight > each.clientHeight + 500 &&
    /auto|scroll/.test(getComputedStyle(each).overflowY);
  const list = [...document.querySelectorAll('div')].filter(isList).pop() ?? document.scrollingElement;
  const times = [];
  let step = 90;
  let still = 0;
  let last = performance.now();
  while (distance > 0) {
    const from = list.scrollTop;
    list.scrollTop += step;
    distance -= Math.abs(list.scrollTop - from);
    still = list.scrollTop === from ? still + 1 : 0;
    if (still > 60) step = -step;
    await new Promise(requestAnimationFrame);
    times.push(performance.now() - last);
    last = performance.now();
  }
  return { frames: times.length, late: times.filter((time) => time > 20).length, pictures: document.images.length };
};

/** The size of all scripts that a page has loaded. Some run twice. */
const sizeOfCode = () => {
  const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'));
  const sizes = new Map(scripts.map(({ name, decodedBodySize }) => [name, decodedBodySize]));
  return [...sizes.values()].reduce((all, size) => all + size, 0);
};

/** Loads a list's pages until its rows are so high, and returns to its first rows. */
const load = async (height) => {
  const isList = (each) => each.checkVisibility() && /auto|scroll/.test(getComputedStyle(each).overflowY);
  const list = [...document.querySelectorAll('div')].filter(isList).pop();
  while (list.scrollHeight < height) {
    list.scrollTop = list.scrollHeight;
    await new Promise(requestAnimationFrame);
  }
  list.scrollTop = 0;
};

/** Taps a control, and returns the longest frame until the page shows a text and has come to rest. */
const longestFrame = async ({ role = 'button', label = '', text }) => {
  const isAsked = (each) => each.checkVisibility() && (each.ariaLabel ?? each.innerText).includes(label);
  let last = performance.now();
  [...document.querySelectorAll(`[role=${role}]`)].filter(isAsked).pop().click();
  let longest = 0;
  for (let rest = 0; rest < 30; rest = document.body.innerText.includes(text) ? rest + 1 : 0) {
    await new Promise(requestAnimationFrame);
    longest = Math.max(longest, performance.now() - last);
    last = performance.now();
  }
  return Math.round(longest);
};

/**
 * A tab with its own storage, driven by the DevTools protocol: Playwright's own listeners make the app's start
 * a quarter longer, and a bare page's hardly.
 */
async function openTab(browser, store) {
  const session = await browser.newBrowserCDPSession();
  const { browserContextId } = await session.send('Target.createBrowserContext');
  const { targetId } = await session.send('Target.createTarget', { url: 'about:blank', browserContextId });
  const { sessionId } = await session.send('Target.attachToTarget', { targetId });
  const answers = [];
  session.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result } = JSON.parse(message);
    answers[id]?.(result);
  });
  const send = (method, params = {}) =>
    new Promise((resolve) => {
      const id = answers.push(resolve) - 1;
      void session.send('Target.sendMessageToTarget', { sessionId, message: JSON.stringify({ id, method, params }) });
    });
  const run = async (action, sent) => {
    const expression = `(${action})(${sent instanceof RegExp ? sent : JSON.stringify(sent)})`;
    const { result, exceptionDetails } = await send('Runtime.evaluate', {
      expression,
      awaitPromise: true,
      returnByValue: true,
    });
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description);
    return result.value;
  };
  const open = async (path) => {
    await send('Page.navigate', { url: address + path });
    return run(firstPrice);
  };

  await send('Emulation.setDeviceMetricsOverride', { width: 390, height: 844, deviceScaleFactor: 1, mobile: true });
  await open('/bare.html');
  await run(
    (values) => Object.entries(values).forEach(([key, value]) => localStorage.setItem(key, JSON.stringify(value))),
    store,
  );
  await send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return { open, run, send, close: () => session.send('Target.disposeBrowserContext', { browserContextId }) };
}

/** The stored values of a login: guests see only the market's first rows. */
async function signIn(phone) {
  const request = async (path, body, token = '') => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    const response = await fetch(`${address}/Api/${path}`, {
      method: body ? 'POST' : 'GET',
      headers,
      body: JSON.stringify(body),
    });
    return (await response.json()).StatusData.ResultData;
  };
  const { Token, RefreshToken } = await request('Login/GetTokenByPhoneNo', {
    PhoneNo: phone,
    VerfyCode: '888888',
    ClientType: '1',
  });
  return {
    TokenKey: Token,
    RefreshTokenKey: RefreshToken,
    USERINFO: await request('Customer/GetUserInfo?isSync=1', undefined, Token),
  };
}

async function measure(browser) {
  const { version } = require('../src/platform/device/version.json');
  // A returning user, in Chinese: neither the consent nor the guide covers home.
  const guest = { AGREEMENTPOLICYEDITINGTIME: 'true', App_desc_key: version, LanguageAutoKey: false };

  console.log(`
The browser computes four times slower than this machine, as a phone does. The bare page shows the same rows
without the app: where it is slow, the machine was busy. Less is better everywhere.`);

  // The two take turns, so that other load on this machine slows both. The first turn only fills the picture cache.
  const times = { app: [[], [], []], plain: [[], [], []] };
  for (let turn = 0; turn <= RUNS; turn++) {
    for (const [name, path] of [
      ['plain', '/bare.html'],
      ['app', '/'],
    ]) {
      const tab = await openTab(browser, guest);
      for (const all of times[name]) {
        const time = await tab.open(path);
        if (!turn) break;
        all.push(time);
        // After the start, the app loads code for later. The next visit would have to wait for it.
        await pause(name === 'app' ? 3000 : 500);
      }
      await tab.close();
    }
  }
  const start = (visit) => {
    const [app, plain] = [middle(times.app[visit]), middle(times.plain[visit])];
    return `${Math.round(app)} ms; bare page ${Math.round(plain)} ms; ratio ${(app / plain).toFixed(1)}`;
  };
  report('First visit', start(0), 'From the address to the first prices on home, when nothing is cached.');
  report('Second visit', start(1), 'The same, with the files in the cache.');
  report('Later visits', start(2), 'The same, with the compiled code in the cache, too. Most visits are like this.');

  const home = await openTab(browser, guest);
  await home.open('/');
  await pause(2000);
  const taps = [];
  for (let turn = 0; turn < RUNS; turn++) {
    await pause(1000);
    taps.push(Math.round(await home.run(tap, /¥/)));
    await pause(500);
    await home.run(() => history.back());
  }
  report(
    'Opening an item',
    `${taps[0]} ms, then ${middle(taps.slice(1))} ms`,
    'From the tap on home to the prices of the item’s page: at first, when its code is loaded, and from then on.',
  );
  report('Code by then', megabytes(await home.run(sizeOfCode)), 'All scripts that home and this page have loaded.');
  await home.close();

  const user = { ...guest, ...(await signIn('13800138000')) };
  const scrolled = { app: [], plain: [] };
  for (let turn = 0; turn <= SCROLLS; turn++) {
    const market = await openTab(browser, user);
    await market.open('/');
    await pause(2000);
    await market.run(tap, /查看更多/);
    await pause(1000);
    const app = await market.run(scroll, (ROWS / 2) * LINE);
    await market.send('HeapProfiler.collectGarbage');
    const { usedSize } = await market.send('Runtime.getHeapUsage');
    await market.close();
    const long = await openTab(browser, guest);
    await long.open('/bare.html?long');
    const plain = await long.run(scroll, (ROWS / 2) * LINE);
    await long.close();
    if (!turn) continue;
    scrolled.app.push({ ...app, usedSize });
    scrolled.plain.push(plain);
  }
  const late = (runs) => `${runs.map((run) => run.late).join(' and ')} of ${runs[0].frames}`;
  const last = scrolled.app.at(-1);
  report(
    `Scrolling through ${ROWS} items`,
    `${late(scrolled.app)} frames are late; bare page ${late(scrolled.plain)}`,
    'Frames that take more than 20 ms, in two runs: the list stutters.',
  );
  report(
    'Memory after that',
    `${megabytes(last.usedSize)}, ${last.pictures} pictures`,
    'What the page keeps. It grows with the rows that were seen when the list doesn’t recycle them.',
  );

  const stock = await openTab(browser, { ...guest, ...(await signIn('13800138007')) });
  await stock.open('/');
  await pause(2000);
  await stock.run(longestFrame, { role: 'tab', label: '库存', text: '磨损' });
  await stock.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await stock.run(load, (SELECTED / 2) * STOCK_LINE * 1.2);
  await pause(1000);
  await stock.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const longest = { select: [], shelve: [] };
  for (let turn = 0; turn < TAPS; turn++) {
    await stock.run(longestFrame, { role: 'checkbox', text: '已选 1 /' });
    longest.select.push(await stock.run(longestFrame, { label: '全选', text: `已选 ${SELECTED} /` }));
    longest.shelve.push(await stock.run(longestFrame, { label: '上架', text: '出售价格' }));
    await stock.run(() => history.back());
    await pause(1000);
    await stock.run(longestFrame, { label: '取消选择', text: '磨损' });
  }
  await stock.close();
  const frames = (times) => `${middle(times)} ms (${times.join(', ')})`;
  report(
    `Selecting ${SELECTED} items`,
    frames(longest.select),
    'The longest frame: for so long the page stands still.',
  );
  report('Putting them on sale', frames(longest.shelve), 'The same, when the page with their prices opens.');
}

function printSize() {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const files = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, path]) => readFileSync(join(folder, path)));
  const sum = (sizes) => sizes.reduce((all, size) => all + size, 0);
  report(
    'Code of the start',
    `${megabytes(sum(files.map((file) => file.length)))}, packed ${megabytes(sum(files.map((file) => gzipSync(file).length)))}`,
    'All scripts that home waits for.',
  );
}

async function main() {
  await install();
  build();
  rmSync(folder, { recursive: true, force: true });
  cpSync(join(root, 'dist', 'web'), folder, { recursive: true });
  writeFileSync(join(folder, 'bare.html'), bare);

  const { browser } = require('./browser');
  const { chromium } = require('@playwright/test');
  const service = spawn('npx', ['tsx', 'service/index.ts'], {
    cwd: root,
    env: { ...env, PORT: new URL(address).port, APP_FOLDER: folder },
    stdio: 'ignore',
    detached: true,
  });
  const window = await chromium.launch({ executablePath: browser() });
  try {
    while (!(await fetch(address).catch(() => false))) await pause(100);
    await measure(window);
    printSize();
  } finally {
    await window.close();
    process.kill(-service.pid);
  }
}

main().catch((error) => {
  console.error(error);
  process.exit(1);
});
