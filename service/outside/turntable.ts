import { portraitOf } from '../records/listingRecords';
import { escape, pages } from '../core/pages';
import { iconOf } from '../records/records';

/**
 * The share site's 3D page: an item that can be turned. There are no 3D models, so it stacks pictures: the front, the back, and dark
 * copies between them for the thickness.
 */

const LAYERS = 15;
const THICKNESS = 30;

const style = `
  html, body { margin: 0; height: 100%; overflow: hidden; touch-action: none; user-select: none; -webkit-user-select: none; font: 13px system-ui, sans-serif }
  body { display: flex; align-items: center; justify-content: center; color: #fff; background: radial-gradient(ellipse at 50% 42%, #565d78, #2b2d36 46%, #17181b) }
  body.light { color: #2f3043; background: radial-gradient(ellipse at 50% 42%, #fff, #dfe5f0 52%, #b9c2d4) }
  #floor { position: absolute; left: 8%; right: 8%; top: 66%; height: 12%; border-radius: 50%; background: radial-gradient(closest-side, #0009, #0000); filter: blur(6px) }
  .light #floor { background: radial-gradient(closest-side, #2f304355, #2f304300) }
  #view { perspective: 1100px; width: min(96vw, 128vh, 900px); aspect-ratio: 4 / 3; cursor: grab } #view:active { cursor: grabbing }
  #item, #item img { position: absolute; inset: 0; width: 100%; height: 100% } #item { position: relative; transform-style: preserve-3d }
  #item img { backface-visibility: visible; pointer-events: none }
  #item img.inside { filter: brightness(.34) saturate(.6) }
  p { position: absolute; bottom: 22px; left: 0; right: 0; margin: 0; text-align: center; opacity: .6; transition: opacity .6s } .used p { opacity: 0 }`;

const script = `
  const item = document.getElementById('item');
  const reduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
  let turn = -24, tilt = -6, size = 1, speed = reduced ? 0 : .28, held = new Map(), gap = 0, used = false;
  const draw = () => { item.style.transform = 'scale(' + size + ') rotateX(' + tilt + 'deg) rotateY(' + turn + 'deg)' };
  const spread = () => { const [a, b] = [...held.values()]; return Math.hypot(a.x - b.x, a.y - b.y) };
  const zoom = (by) => { size = Math.min(2.6, Math.max(.6, size * by)) };
  const use = () => { if (!used) { used = true; document.body.classList.add('used') } };
  addEventListener('pointerdown', (e) => { held.set(e.pointerId, { x: e.clientX, y: e.clientY }); speed = 0; if (held.size === 2) gap = spread() });
  addEventListener('pointermove', (e) => {
    const before = held.get(e.pointerId); if (!before) return;
    held.set(e.pointerId, { x: e.clientX, y: e.clientY }); use();
    if (held.size === 2) { const now = spread(); zoom(now / gap); gap = now } else {
      speed = (e.clientX - before.x) * .5; turn += speed; tilt = Math.min(50, Math.max(-50, tilt - (e.clientY - before.y) * .35)) }
    draw();
  });
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, (e) => held.delete(e.pointerId));
  addEventListener('wheel', (e) => { use(); zoom(Math.exp(-e.deltaY / 700)); draw() }, { passive: true });
  addEventListener('keydown', (e) => { const by = { ArrowLeft: -12, ArrowRight: 12 }[e.key]; if (by) { use(); speed = 0; turn += by; draw() } });
  (function move() { if (!held.size && Math.abs(speed) > .02) { turn += speed; if (used) speed *= .95; draw() } requestAnimationFrame(move) })();
  draw();`;

pages.push({
  path: '/site/ModalCom',
  draw: ({ assetId = '', theme, isEn }, { world, origin }) => {
    const asset = world.assets.get(assetId);
    const english = isEn === 'true';
    const address = (view: 'front' | 'back') =>
      asset &&
      `${(asset.type.wear ? portraitOf(asset, view) : iconOf(asset.type)).replace('//pictures.local/', `${origin}/pictures/`)}?x-oss-process=image/resize,m_fill,w_1024`;
    const step = THICKNESS / (LAYERS - 1);
    const layers = Array.from({ length: LAYERS }, (_, at) => {
      const place = at * step - THICKNESS / 2;
      if (at === 0)
        return `<img alt="" src="${address('back')}" style="transform:translateZ(${place}px) rotateY(180deg)">`;
      return `<img alt="" src="${address('front')}"${at < LAYERS - 1 ? ' class="inside"' : ''} style="transform:translateZ(${place.toFixed(1)}px)">`;
    });
    const name = asset?.type.name[english ? 1 : 0] ?? (english ? 'There is no such item' : '该饰品不存在');
    return `<!doctype html><html lang="${english ? 'en' : 'zh'}"><meta charset="utf-8"><meta name="viewport" content="width=device-width,user-scalable=no"><title>${escape(name)}</title>
<style>${style}</style><body class="${theme === 'light' ? 'light' : ''}">${
      asset
        ? `<div id="floor"></div><div id="view" role="img" aria-label="${escape(name)}"><div id="item">${layers.join('')}</div></div>
<p>${english ? 'Drag to turn, pinch to zoom' : '拖动旋转，双指缩放'}</p><script>${script}</script>`
        : escape(name)
    }</body></html>`;
  },
});
