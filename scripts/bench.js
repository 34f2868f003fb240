/*
 * Measures the built app in a Chromium with a processor slowed four times, and beside it a bare page
 * that asks the service for the same rows and draws them with plain HTML. The ratio counts.
 */
const { spawn } = require('node:child_process');
const { readdirSync, readFileSync, statSync } = require('node:fs');
const { join } = require('node:path');
const { gzipSync } = require('node:zlib');
const { build, env, install, root } = require('./prepare');

const port = 4198;
const address = `http://localhost:${port}`;
const ROWS = 1000;
const RUNS = 5;

const bare = `<!doctype html><meta name="viewport" content="width=device-width"><title>bare</title>
<style>body{margin:0;font:14px sans-serif;background:#f5f8fc}main{display:grid;grid-template-columns:1fr 1fr;gap:8px;padding:8px}article{background:#fff;border-radius:8px;padding:8px;height:170px}img{width:100%;height:96px;object-fit:contain}</style>
<main></main><script>
const size = Number(new URLSearchParams(location.search).get('rows')) || 20;
fetch('${address}/Api/SteamGoods/GoodsListQuery', { method: 'POST', headers: { 'content-type': 'application/json', language: '2' }, body: JSON.stringify({ GameId: '730', PageIndex: 1, PageSize: size }) })
  .then((answer) => answer.json())
  .then((answer) => {
    document.querySelector('main').innerHTML = answer.StatusData.ResultData.PageResult.map((row) =>
      '<article><img loading="lazy" width="160" height="96" src="' + row.GoodsImg + '?x-oss-process=image/resize,m_fill,h_144,w_255"><p>' + row.GoodsName + '</p><b>¥' + row.BottomPrice + '</b></article>').join('');
  });
</script>`;

const middle = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** Time from the start of the page until the text is drawn. */
const untilPrice = () =>
  new Promise((resolve) => {
    const look = () => (/¥\s*\d/.test(document.body?.innerText ?? '') ? requestAnimationFrame(() => resolve(performance.now())) : requestAnimationFrame(look));
    look();
  });

/** Scrolls down in steps like a wheel's, and counts slow frames. */
const scroll = async (rows) => {
  const inner = [...document.querySelectorAll('*')].filter((element) => element.scrollHeight > element.clientHeight + 200 && /auto|scroll/.test(getComputedStyle(element).overflowY)).pop();
  const box = inner ?? document.scrollingElement;
  const frames = [];
  let last = performance.now();
  let still = 0;
  let before = -1;
  const height = () => box.scrollHeight;
  while (still < 90 && frames.length < 3000) {
    box.scrollTop += 120;
    await new Promise(requestAnimationFrame);
    const now = performance.now();
    frames.push(now - last);
    last = now;
    still = box.scrollTop === before ? still + 1 : 0;
    before = box.scrollTop;
    if (box.scrollTop / 90 > rows) break;
  }
  return { frames: frames.length, slow: frames.filter((time) => time > 20).length, rowsInPage: document.querySelectorAll('img').length, height: height() };
};

async function main() {
  install();
  build();
  const { browser } = require('./browser');
  const { chromium } = require('@playwright/test');
  const service = spawn('npx', ['tsx', 'service/index.ts'], { cwd: root, env: { ...env, PORT: String(port) }, stdio: 'ignore', detached: true });
  const window = await chromium.launch({ executablePath: browser() });
  try {
    for (let tries = 0; tries < 100; tries++) {
      if (await fetch(address).then(() => true, () => false)) break;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }

    const open = async (path, { slowed = true, store = { AGREEMENTPOLICYEDITINGTIME: 'true', App_desc_key: '2.0.0' } } = {}) => {
      const context = await window.newContext({ viewport: { width: 390, height: 844 }, locale: 'zh-CN' });
      const page = await context.newPage();
      await page.route(`${address}/bare*`, (route) => route.fulfill({ contentType: 'text/html', body: bare }));
      await page.addInitScript((values) => Object.entries(values).forEach(([key, value]) => localStorage.setItem(key, JSON.stringify(value))), store);
      const devtools = await context.newCDPSession(page);
      await devtools.send('Performance.enable');
      if (slowed) await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
      await page.goto(address + path, { waitUntil: 'commit' });
      return { context, devtools, page };
    };
    const start = async (path) => {
      const first = [];
      const second = [];
      for (let run = 0; run < RUNS; run++) {
        const { context, page } = await open(path);
        first.push(await page.evaluate(untilPrice));
        await page.waitForTimeout(1500);
        await page.goto(address + path, { waitUntil: 'commit' });
        second.push(await page.evaluate(untilPrice));
        await context.close();
      }
      return { first: Math.round(middle(first)), second: Math.round(middle(second)) };
    };

    // The pictures are drawn once, so that neither page pays for them.
    await (await open('/bare', { slowed: false })).page.waitForTimeout(3000);

    const plain = await start('/bare');
    const app = await start('/');
    console.log(`start to first rows     app ${app.first} ms, again ${app.second} ms · bare page ${plain.first} ms, again ${plain.second} ms · ratio ${(app.first / plain.first).toFixed(1)}, again ${(app.second / plain.second).toFixed(1)}`);

    const { context, devtools, page } = await open('/');
    await page.evaluate(untilPrice);
    await page.waitForTimeout(2500);
    const taps = [];
    for (let run = 0; run < RUNS; run++) {
      const row = page.getByText(/¥/).filter({ visible: true }).first();
      const began = Date.now();
      await row.click();
      await page.waitForURL(/SKUNew/);
      await page.waitForFunction(() => /¥|Coming|建设中/.test(document.body.innerText));
      taps.push(Date.now() - began);
      await page.goBack();
      await page.waitForTimeout(600);
    }
    console.log(`tap to open page        first ${taps[0]} ms, then ${middle(taps.slice(1))} ms`);
    await context.close();

    const market = await open('/', { store: { AGREEMENTPOLICYEDITINGTIME: 'true', App_desc_key: '2.0.0', ...(await signIn()) } });
    await market.page.evaluate(untilPrice);
    await market.page.waitForTimeout(1500);
    const more = market.page.getByText(/查看更多|更多/).filter({ visible: true }).first();
    if (await more.isVisible().catch(() => false)) await more.click();
    await market.page.waitForTimeout(1500);
    const inApp = await market.page.evaluate(scroll, ROWS / 2);
    const { metrics } = await market.devtools.send('Performance.getMetrics');
    const heap = metrics.find(({ name }) => name === 'JSHeapUsedSize').value;
    const long = await open(`/bare?rows=${ROWS}`);
    await long.page.evaluate(untilPrice);
    const inPlain = await long.page.evaluate(scroll, ROWS / 2);
    const share = ({ frames, slow }) => `${slow} of ${frames} frames over 20 ms`;
    console.log(`scrolling ${ROWS} rows      app ${share(inApp)}, ${inApp.rowsInPage} pictures in the page at the end · bare page ${share(inPlain)}`);
    console.log(`memory after it         ${(heap / 1048576).toFixed(1)} MB`);
    void devtools;

    const folder = join(root, 'dist', 'web', '_expo', 'static', 'js', 'web');
    const loaded = readFileSync(join(root, 'dist', 'web', 'index.html'), 'utf8').match(/[\w-]+\.js/g) ?? [];
    const files = readdirSync(folder).filter((name) => loaded.includes(name));
    const size = files.reduce((sum, name) => sum + statSync(join(folder, name)).size, 0);
    const packed = files.reduce((sum, name) => sum + gzipSync(readFileSync(join(folder, name))).length, 0);
    console.log(`loaded by the start     ${(size / 1048576).toFixed(2)} MB, ${(packed / 1048576).toFixed(2)} MB packed`);
  } finally {
    await window.close();
    process.kill(-service.pid);
  }
}

/** What a login leaves in the store, so that the list has more than a guest's page. */
async function signIn() {
  const call = async (path, body, token = '') => {
    const answer = await fetch(`${address}/Api/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${token}`, language: '2' },
      body: body && JSON.stringify(body),
    });
    return (await answer.json()).StatusData.ResultData;
  };
  await call('Login/SendVerifyCode', { Purpose: 'bench', SendWay: '1', Address: '13800138000' });
  const messages = await (await fetch(`${address}/messages`)).text();
  const code = /\b\d{6}\b/.exec(messages)?.[0] ?? '';
  const login = await call('Login/GetTokenByPhoneNo', { PhoneNo: '13800138000', VerfyCode: code, ClientType: '1' });
  const user = await call('Customer/GetUserInfo?isSync=1', undefined, login.Token);
  return { TokenKey: login.Token, RefreshTokenKey: login.RefreshToken, USERINFO: user, ISLOGIN: true };
}

main().catch((error) => {
  console.error(error);
  process.exit(1);
});
