import { expect, type Locator, type Page } from '@playwright/test';

/** The app takes two taps within half a second for one. People aren't faster. */
const BETWEEN_TAPS = 510;

/** Somebody who uses the app: sees what isn't covered, and taps as fast as people do. */
export class Person {
  private lastTap = 0;

  constructor(readonly page: Page) {}

  /** Opens the app for the first time: accepts the agreements, and skips the guide. */
  async open(agree = '同意', skip = '跳过'): Promise<void> {
    // Text messages come down over the screen: they are put away.
    await this.page.addLocatorHandler(
      this.page.getByRole('alert').filter({ hasText: '【Tavrolin】' }).getByRole('button'),
      (message) => message.click(),
    );
    await this.page.goto('/');
    await this.tap(agree);
    await this.tap(skip);
  }

  sees = (text: string): Locator => this.page.getByText(text, { exact: true }).filter({ visible: true }).first();

  field = (hint: string): Locator =>
    this.page.getByPlaceholder(hint, { exact: true }).filter({ visible: true }).first();

  /** Taps the button of this name, or what else is given. */
  async tap(what: string | Locator): Promise<void> {
    await this.pause();
    const target = typeof what === 'string' ? this.page.getByRole('button', { name: what, exact: true }) : what;
    await target.filter({ visible: true }).first().click();
    this.lastTap = Date.now();
  }

  /** Taps the same place once more, whatever stands there by then. */
  async doubleTap(name: string): Promise<void> {
    await this.pause();
    await this.page
      .getByRole('button', { name, exact: true })
      .filter({ visible: true })
      .first()
      .dblclick({ delay: 40 });
    this.lastTap = Date.now();
  }

  /** Turns to a tab at the bottom. */
  turnTo = (tab: string): Promise<void> =>
    this.tap(this.page.getByRole('tab', { name: new RegExp(`^${tab}(, .+)?$`) }));

  /** Chooses in a page in which the service plays an outside company. */
  async choose(name: string): Promise<void> {
    const button = this.page.frameLocator('iframe').getByRole('button', { name, exact: true });
    await this.page.bringToFront();
    await button.waitFor();
    // A browser passes over clicks into a frame that has only just come to its place.
    await expect(async () => {
      if (await button.isVisible()) await button.click({ timeout: 1000 });
      await expect(button).toBeHidden({ timeout: 700 });
    }).toPass();
  }

  /** Asks for a code by text message, and types it. */
  async takeCode(phone: string): Promise<void> {
    await this.tap('获取验证码');
    // Who asks again so soon has to solve a captcha first.
    const captcha = this.page.frameLocator('iframe').getByRole('button', { name: '验证成功' });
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

  private async pause(): Promise<void> {
    const left = this.lastTap + BETWEEN_TAPS - Date.now();
    if (left > 0) await this.page.waitForTimeout(left);
  }
}
