import { pages } from '../core/pages';
import { pictureOf } from '../pictures/address';

/**
 * The match highlight that some charms hold: three shots, and three names in the corner. There is no video, so CSS animates a rifle
 * over a street at night.
 */

const style = `
  html, body { margin: 0; height: 100%; overflow: hidden; font: 600 11px system-ui, sans-serif; color: #fff; background: #10131f }
  #street { position: absolute; inset: -6%; background: radial-gradient(circle at 70% 30%, #ffb46b55, #0000 34%), linear-gradient(#1a2140, #4a3458 58%, #22202c 58%, #0e0f16); animation: sway 6s ease-in-out infinite alternate }
  img { position: absolute; right: -4%; bottom: -24%; width: 74%; animation: kick 6s infinite }
  #sight { position: absolute; left: 50%; top: 46%; width: 14px; height: 14px; margin: -7px; border: 1px solid #7dff9a; border-radius: 50% }
  #flash { position: absolute; inset: 0; background: radial-gradient(circle at 46% 62%, #ffe9a8, #0000 40%); opacity: 0; animation: flash 6s infinite }
  li { list-style: none; margin: 0 0 4px; padding: 3px 8px; border: 1px solid #ff5a52; border-radius: 4px; background: #000a; opacity: 0; animation: name 6s infinite } ul { position: absolute; top: 10px; right: 10px; margin: 0; padding: 0 }
  li:nth-child(1) { animation-delay: 1s } li:nth-child(2) { animation-delay: 2.2s } li:nth-child(3) { animation-delay: 3.6s }
  @keyframes sway { from { transform: translateX(-3%) } to { transform: translateX(3%) } }
  @keyframes kick { 0%, 16%, 20%, 36%, 40%, 59%, 63%, 100% { transform: none } 17%, 37%, 60% { transform: translate(3%, 5%) rotate(3deg) } }
  @keyframes flash { 0%, 16%, 18%, 36%, 38%, 59%, 61%, 100% { opacity: 0 } 17%, 37%, 60% { opacity: .8 } }
  @keyframes name { 0%, 38% { opacity: 1 } 42%, 100% { opacity: 0 } }
  @media (prefers-reduced-motion) { * { animation: none !important; opacity: 1 } #flash { display: none } }`;

const rifle = pictureOf({ kind: 'ak-47', name: 'Neon Rain Alley', colour: '#EB4B4B', view: 'hand' });

pages.push({
  path: '/film',
  draw: (_query, { origin }) =>
    `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><style>${style}</style>
<div id="street"></div><div id="sight"></div><img alt="" src="${rifle.replace('//pictures.local/', `${origin}/pictures/`)}"><div id="flash"></div><ul>${['Otto', 'Mika', 'Ravn'].map((name) => `<li>✕ ${name}</li>`).join('')}</ul>`,
});
