/** @jest-environment node */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { getPrebuildConfigAsync } from '@expo/prebuild-config';
import { compileModsAsync, type ExportedConfig } from 'expo/config-plugins';

const project = mkdtempSync(join(tmpdir(), 'native-'));
afterAll(() => rmSync(project, { recursive: true }));

/** Generates the native projects like `expo prebuild`, but without their pictures. */
beforeAll(async () => {
  execFileSync('tar', ['xzf', require.resolve('expo/template.tgz'), '-C', project, '--strip-components=1']);
  const platforms = ['android' as const, 'ios' as const];
  const { exp }: { exp: ExportedConfig } = await getPrebuildConfigAsync(__dirname, { platforms });
  platforms.forEach((platform) => delete exp.mods![platform]!.dangerous);
  await compileModsAsync(exp, { projectRoot: project, platforms });
});

const kotlin = 'android/app/src/main/java/com/helloworld';

test.each([
  [
    'Android repeats nothing that changes something, from the first request on',
    `${kotlin}/MainApplication.kt`,
    /setOkHttpClientFactory \{[^]*addNetworkInterceptor[^]*"Retry-After", "1"[^]*ProtocolException[^]*loadReactNative\(this\)/,
  ],
  [
    'nor does one of them meet a connection that the server has closed',
    `${kotlin}/MainApplication.kt`,
    /connectionPool\(connections\)[^]*!isQuery\(chain\.request\(\)\)\) connections\.evictAll\(\)/,
  ],
  [
    'nor waits on one that a lost network has cut off',
    `${kotlin}/MainApplication.kt`,
    /\.pingInterval\(\d+, TimeUnit\.SECONDS\)/,
  ],
  [
    'after an error the app ends, rather than show an empty page',
    `${kotlin}/MainApplication.kt`,
    /getDefaultReactHost\([^]*?\n {4}\)[^]*?\.also \{ host ->[^]*?addBeforeDestroyListener \{[^]*?check\([^]*?override fun onCreate/,
  ],
  [
    'a restored app forgets the link that it was first started with',
    `${kotlin}/MainActivity.kt`,
    /savedInstanceState != null \|\|[^]*setIntent\(Intent\(Intent\.ACTION_MAIN\)\)[^]*super\.onCreate/,
  ],
  [
    'and opens the new one',
    `${kotlin}/MainActivity.kt`,
    /fun onNewIntent\(intent: Intent\) \{\s*setIntent\(intent\)[^]*super\.onNewIntent\(intent\)/,
  ],
  [
    'the task switcher keeps no picture of secrets',
    `${kotlin}/MainApplication.kt`,
    /addViewsListener\([^]*setRecentsScreenshotEnabled\(false\)[^]*setOf\("secret"\)/,
  ],
  [
    'notices pop up',
    'android/app/src/main/AndroidManifest.xml',
    /"com\.google\.firebase\.messaging\.default_notification_channel_id" android:value="trade"/,
  ],
  [
    'the App Store doesn’t ask about encryption',
    'ios/HelloWorld/Info.plist',
    /<key>ITSAppUsesNonExemptEncryption<\/key>\s*<false\/>/,
  ],
  [
    'iOS writes no requests to the disk, from the first one on',
    'ios/HelloWorld/AppDelegate.swift',
    /URLCache\.shared = URLCache\([^)]*diskCapacity: 0[^]*ExpoReactNativeFactory\(/,
  ],
  [
    'iOS gets a scene, without which Xcode 27 lets no app start',
    'ios/HelloWorld/Info.plist',
    /<key>UISceneDelegateClassName<\/key>\s*<string>EXExpoAppSceneDelegate</,
  ],
  [
    'and with it names a window to those who open something in it',
    'ios/HelloWorld/AppDelegate.swift',
    /@objc\(TavrolinApplication\)\nclass TavrolinApplication: UIApplication \{\s*override var keyWindow/,
  ],
  [
    'which iOS makes use of',
    'ios/HelloWorld/Info.plist',
    /<key>NSPrincipalClass<\/key>\s*<string>TavrolinApplication</,
  ],
  [
    'page and typed text survive another font size',
    'android/app/src/main/AndroidManifest.xml',
    /android:configChanges="[^"]*\|fontScale\b/,
  ],
  [
    'Arabic phones don’t mirror the app',
    'android/app/src/main/res/values/strings.xml',
    /"ExpoLocalization_supportsRTL"[^>]*>false</,
  ],
])('%s', (_what, file, code) => {
  expect(readFileSync(join(project, file), 'utf8')).toMatch(code);
});
