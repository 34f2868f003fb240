import { renderScreen } from '@/testing/renderScreen';
import type { WebFrameProps } from '@/platform/webview/types';
import { VerifyCodeView } from './Captcha';

let mockFrame: WebFrameProps;
jest.mock('@/platform/webview', () => ({
  WebFrame(props: WebFrameProps) {
    mockFrame = props;
    return null;
  },
}));

/** Loads the page as a phone would. `service`: what the captcha service's script defines, if it loads. */
function load(service?: object) {
  const ends = { success: jest.fn(), cancel: jest.fn() };
  // Some servers send the id as a number.
  renderScreen(<VerifyCodeView visible tencentCodeAppID={190000001 as never} {...ends} />);
  const [, script = ''] = /<script>([^]*)<\/script>/.exec(mockFrame.html ?? '') ?? [];
  const ReactNativeWebView = { postMessage: (text: string) => mockFrame.onMessage?.(text) };
  const globals = { window: { ReactNativeWebView }, ReactNativeWebView, ...service };
  new Function(...Object.keys(globals), script)(...Object.values(globals));
  return ends;
}

test('the captcha service’s own script shows the captcha, and its solution arrives', () => {
  const shown = jest.fn();
  class TencentCaptcha {
    constructor(
      readonly appId: unknown,
      readonly onEnd: (result: object) => void,
    ) {}
    show() {
      shown(this.appId);
      this.onEnd({ ret: 0, ticket: 'ticket', randstr: '@1' });
    }
  }
  const { success, cancel } = load({ TencentCaptcha });
  expect([mockFrame.hasScripts, shown.mock.calls]).toEqual([true, [['190000001']]]);
  expect([success.mock.calls, cancel.mock.calls]).toEqual([[[{ ticket: 'ticket', randstr: '@1' }]], []]);
});

test('a captcha whose script can’t be loaded closes', () => {
  const { success, cancel } = load();
  expect([success.mock.calls.length, cancel.mock.calls.length]).toEqual([0, 1]);
});
