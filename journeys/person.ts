import { expect, type Locator, type Page } from '@playwright/test';
import { version } from '../src/platform/device/version.json';

/** The app ignores a second tap within half a second. */
const BETWEEN_TAPS = 510;

/** A user of the app: finds visible elements only, and taps no faster than people do. */
export class Person {
  private lastTap = 0;
  private lastPlace = { x: 0, y: 0 };

  constructor(readonly page: Page) {}

  /** Opens the app for the first time and accepts the agreements. The guide counts as seen: it only comes when it has loaded in time. */
  async open(agree = '同意'): Promise<void> {
    // Closes text messages, which would cover the screen.
    await this.page.addLocatorHandler(
      this.page.getByRole('alert').filter({ hasText: '【Tavrolin】' }).getByRole('button'),
      (message) => message.click(),
    );
    await this.page.addInitScript(`localStorage.setItem('App_desc_key', '${JSON.stringify(version)}')`);
    await this.page.goto('/');
    await this.tap(agree);
  }

  /** Logs in from the Mine tab with a phone number. The local service accepts this code for all of them. */
  async signIn(phone: string): Promise<void> {
    await this.turnTo('我的');
    await this.tap('登录');
    await this.choose('其他手机号登录');
    await this.field('请输入手机号').fill(phone);
    await this.field('请输入验证码').fill('888888');
    await this.tap('登录');
    await this.tap('同意并继续');
  }

  sees = (text: string | RegExp): Locator =>
    this.page.getByText(text, { exact: true }).filter({ visible: true }).first();

  field = (hint: string): Locator =>
    this.page.getByPlaceholder(hint, { exact: true }).filter({ visible: true }).first();

  /** Taps the button with this name, or the given element. */
  async tap(what: string | Locator): Promise<void> {
    await this.pause();
    // A tab behind another may not render.
    await this.page.bringToFront();
    const all = typeof what === 'string' ? this.page.getByRole('button', { name: what, exact: true }) : what;
    const target = all.filter({ visible: true }).first();
    await this.comeToRest(target);
    await this.read(target);
    await target.click();
    this.lastTap = Date.now();
  }

  /** Moves the focus to an element and presses a key there. */
  async press(target: Locator, key: string): Promise<void> {
    await this.pause();
    await target.press(key);
    this.lastTap = Date.now();
  }

  /** Pulls the page down with a finger. `meanwhile` happens while it is down. */
  async pullDown(meanwhile?: () => Promise<void>): Promise<void> {
    const device = await this.page.context().newCDPSession(this.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
      device.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 200, y })) });
    await touch('touchStart', 300);
    await meanwhile?.();
    for (let y = 320; y <= 560; y += 20) await touch('touchMove', y);
    await touch('touchEnd');
  }

  /** Taps the same place twice, whatever is there the second time. The second tap doesn't wait until the app has handled the first. */
  async doubleTap(name: string): Promise<void> {
    await this.pause();
    const target = this.page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
    await this.comeToRest(target);
    await this.read(target);
    await target.click({ trial: true });
    const { x, y, width, height } = (await target.boundingBox())!;
    const at = { x: x + width / 2, y: y + height / 2, button: 'left' } as const;
    const browser = await this.page.context().newCDPSession(this.page);
    await Promise.all(
      [1, 2].flatMap((clickCount) =>
        (['mousePressed', 'mouseReleased'] as const).map((type) =>
          browser.send('Input.dispatchMouseEvent', { ...at, type, clickCount }),
        ),
      ),
    );
    await browser.detach();
    this.lastTap = Date.now();
  }

  /** Selects a tab of the tab bar. */
  turnTo = (tab: string): Promise<void> =>
    this.tap(this.page.getByRole('tab', { name: new RegExp(`^${tab}(, .+)?$`) }));

  /** Chooses a button on a page that plays an outside company. */
  async choose(name: string): Promise<void> {
    const button = this.page.frameLocator('iframe').getByRole('button', { name, exact: true });
    await this.page.bringToFront();
    await button.waitFor();
    // Browsers ignore clicks into an iframe that has only just moved.
    await expect(async () => {
      if (await button.isVisible()) await button.click({ timeout: 1000 });
      await expect(button).toBeHidden({ timeout: 700 });
    }).toPass();
  }

  /** Sees that items are on sale. Before that the app may ask, since somebody would pay more than their price. */
  async sellAnyway(): Promise<void> {
    const anyway = this.page.getByRole('dialog').getByRole('button', { name: '上架', exact: true });
    const done = this.sees('上架成功');
    await expect(anyway.or(done)).toBeVisible();
    if (!(await anyway.isVisible())) return;
    await this.tap(anyway);
    await expect(done).toBeVisible();
  }

  /** Requests a code by text message, and types it. */
  async takeCode(phone: string): Promise<void> {
    await this.tap('获取验证码');
    // A second request so soon needs a captcha.
    const captcha = this.page.frameLocator('iframe').frameLocator('iframe').getByRole('button', { name: '验证成功' });
    await expect(async () => {
      if (await captcha.isVisible()) await captcha.click({ timeout: 1000 });
      await expect(this.sees('验证码已发送')).toBeVisible({ timeout: 500 });
    }).toPass();
    await this.field('请输入验证码').fill(await this.codeFor(phone));
  }

  /** The code of the last text message to a number. */
  private async codeFor(phone: string): Promise<string> {
    let code = '';
    const read = async () => {
      const messages = await (await this.page.request.get('/messages')).text();
      code = new RegExp(`${phone}[\\s\\S]*?验证码 (\\d{6})`).exec(messages)?.[1] ?? '';
      return code;
    };
    await expect.poll(read).not.toBe('');
    return code;
  }

  /** A button that pays ignores who goes on at once where they have tapped. */
  private async read(target: Locator): Promise<void> {
    await target.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await target.boundingBox())!;
    const place = { x: x + width / 2, y: y + height / 2 };
    const isSame = Math.hypot(place.x - this.lastPlace.x, place.y - this.lastPlace.y) < 40;
    if (isSame) {
      await expect(target).toBeEnabled();
      await this.page.waitForTimeout(1000);
    }
    this.lastPlace = place;
  }

  /** What still grows into its place looks cut off to Playwright, which then scrolls the page below it. */
  private async comeToRest(target: Locator): Promise<void> {
    await target.waitFor();
    let last = '';
    const isAtRest = async () => {
      const before = last;
      last = JSON.stringify(await target.boundingBox());
      return last === before;
    };
    await expect.poll(isAtRest, { intervals: [300] }).toBe(true);
  }

  private async pause(): Promise<void> {
    const left = this.lastTap + BETWEEN_TAPS - Date.now();
    if (left > 0) await this.page.waitForTimeout(left);
  }
}
