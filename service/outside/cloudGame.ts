import { endPlay } from '@/screens/goods/api';
import { serveSignedIn } from '../core/dispatch';
import { pages } from '../core/pages';

/**
 * The share site's cloud-gaming page. There is no game to stream, so the item turns under the finger as on the 3D page. What it shows
 * stands behind the "#" of its address, which no server sees.
 */

const style = `
  html, body { margin: 0; height: 100%; overflow: hidden; background: #000; color: #fff; font: 13px system-ui, sans-serif }
  iframe { position: absolute; inset: 0; width: 100%; height: 100%; border: 0 }
  #wait { position: absolute; inset: 0; display: flex; align-items: center; justify-content: center; background: #000 }
  nav { position: absolute; right: 8px; bottom: 48px; display: flex; gap: 8px }
  button { min-height: 28px; border: 1px solid #fff4; border-radius: 6px; background: #0008; color: #fff; font: inherit; cursor: pointer }`;

const script = `
  const query = new URLSearchParams(location.hash.split('?')[1]);
  const english = !navigator.language.startsWith('zh');
  const say = (message) => { const text = JSON.stringify(message); window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*') };
  const wait = document.getElementById('wait');
  document.title = query.get('goodsName') || '';
  if (!query.get('token')) say({ status: 3 });
  else if (!query.get('AssetId')) wait.textContent = english ? 'There is no such item' : '该饰品不存在';
  else {
    const view = document.createElement('iframe');
    view.src = 'ModalCom?theme=dark&isEn=' + english + '&assetId=' + encodeURIComponent(query.get('AssetId'));
    document.body.prepend(view);
    wait.textContent = english ? 'Starting the game…' : '正在启动游戏…';
    setTimeout(() => { wait.remove(); say({ status: 1, recordId: 'play-' + Date.now() }) }, 2000);
  }
  for (const [status, name] of [[2, english ? 'Too many inspections' : '检视人数过多'], [3, english ? 'Network error' : '网络错误']]) {
    const button = document.createElement('button');
    button.textContent = name;
    button.onclick = () => say({ status });
    document.querySelector('nav').append(button);
  }`;

pages.push({
  path: '/site/',
  plays: ['云游戏：游戏内检视饰品', 'The cloud game, in which an item is inspected'],
  isOpenedByApp: true,
  draw: () =>
    `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title></title><style>${style}</style><body><div id="wait"></div><nav></nav><script>${script}</script></body>`,
});

// A play may be ended twice: when its time is up, and when its screen closes.
serveSignedIn(endPlay, () => true);
