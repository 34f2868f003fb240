import { drawPage, escape, pages } from '../core/pages';
import { demoPhone } from '../world';

const start = 'carrier ';

/** The phone number of a carrier's token. */
export const phoneOfCarrier = (token: string): string | undefined =>
  token.startsWith(start) ? token.slice(start.length) : undefined;

/** The phone carrier's login page: it knows the number of the phone. */
pages.push({
  path: '/play/carrier',
  plays: ['运营商本机号码登录', 'The carrier’s login'],
  isOpenedByApp: true,
  draw: (query) => {
    const isEnglish = query.language === '1';
    const button = (chinese: string, english: string, says: object, look = '') =>
      `<button ${look} data-say="${escape(JSON.stringify(says))}">${isEnglish ? english : chinese}</button>`;
    const other = 'style="flex:1;margin:0;padding:0 4px;font-size:13px;border-color:#8884"';
    return drawPage(
      query,
      isEnglish ? 'Log in with this phone’s number' : '本机号码登录',
      `<p style="margin:20px 0 2px;text-align:center;font-size:28px;font-weight:600;opacity:1">${demoPhone.replace(/^(\d{3})\d{4}/, '$1****')}</p>
      <p style="text-align:center;font-size:12px">${isEnglish ? 'Checked by your carrier' : '运营商提供认证服务'}</p>
      ${button('一键登录', 'Log in', { token: start + demoPhone }, 'class="first"')}
      ${button('其他手机号登录', 'Use another number', { domain: 'userClickCodeLogin' })}
      <div style="display:flex;gap:8px;margin-top:20px">
        ${button('支付宝', 'Alipay', { domain: 'userClickZFBLogin' }, other)}
        ${button('Apple', 'Apple', { domain: 'userClickAppleLogin' }, other)}
        ${button('Steam', 'Steam', { domain: 'userClickSteamLogin' }, other)}
      </div>`,
    );
  },
});
