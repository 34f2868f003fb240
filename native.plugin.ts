import {
  CodeGenerator,
  withAppDelegate,
  withMainActivity,
  withMainApplication,
  type ConfigPlugin,
} from 'expo/config-plugins';

/** Code that is added to a generated file, before the line that matches. */
interface Addition {
  tag: string;
  before: RegExp;
  code: string;
}

const application: Addition[] = [
  {
    tag: 'errors',
    // The end of `val reactHost`.
    before: /^ {2}}$/,
    code: `\
    .also { host ->
      // After an error React Native ends, and expo-updates leaves the app open with an empty page (expo/expo#41543). So the app ends, too.
      if (!BuildConfig.DEBUG) host.addBeforeDestroyListener {
        val context = host.currentReactContext
        // A restart has a new context by then. If it had no old one, it follows an error, and the page stays empty.
        UiThreadUtil.runOnUiThread({ check(context != null && host.currentReactContext != null) { "React Native has ended" } }, 5000)
      }
    }`,
  },
  {
    tag: 'requests',
    before: /^ {4}loadReactNative\(this\)/,
    code: `\
    // GETs that change something are marked, and so are queries by POST (src/core/net/FetchManager.ts).
    fun isQuery(request: Request) =
      when (request.header("Cache-Control")) { "no-store" -> false; "no-cache" -> true; else -> request.method == "GET" }
    val connections = ConnectionPool()
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        // OkHttp repeats a request by itself, also one that buys something: if its connection breaks, unless with this error, and if the
        // answer is 408 or 503, unless it is to wait.
        .addNetworkInterceptor { chain ->
          val request = chain.request()
          if (isQuery(request)) chain.proceed(request)
          else try {
            chain.proceed(request).newBuilder().header("Retry-After", "1").build()
          } catch (broken: IOException) {
            val wasSent = broken !is ConnectionShutdownException
            throw if (wasSent) ProtocolException(broken.message) else broken
          }
        }
        // So it must not meet a connection that the server has closed meanwhile: it uses none that had nothing to do.
        .connectionPool(connections)
        .addInterceptor { chain ->
          if (!isQuery(chain.request())) connections.evictAll()
          chain.proceed(chain.request())
        }
        // With HTTP/2 it shares the connection of those under way, also one that a lost network has cut off: pings end that within a minute.
        // More of them would end slow connections, too, where their answers wait behind all that is being sent.
        .pingInterval(30, TimeUnit.SECONDS)
        .build()
    }`,
  },
  {
    tag: 'secrets',
    before: /^ {4}loadReactNative\(this\)/,
    code: `\
    // While something secret shows, the task switcher keeps no picture of the app (src/platform/secret).
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) {
      var count = 0
      ReactFindViewUtil.addViewsListener({ secret, _ ->
        val activity = (secret.context as? ReactContext)?.currentActivity
        secret.addOnAttachStateChangeListener(object : View.OnAttachStateChangeListener {
          override fun onViewAttachedToWindow(view: View) {
            count++
            activity?.setRecentsScreenshotEnabled(false)
          }
          override fun onViewDetachedFromWindow(view: View) {
            count--
            activity?.setRecentsScreenshotEnabled(count == 0)
          }
        })
      }, setOf("secret"))
    }`,
  },
  {
    tag: 'imports',
    before: /^import /,
    code: `\
import android.os.Build
import android.view.View
import com.facebook.react.bridge.ReactContext
import com.facebook.react.bridge.UiThreadUtil
import com.facebook.react.modules.network.OkHttpClientProvider
import com.facebook.react.uimanager.util.ReactFindViewUtil
import java.io.IOException
import java.net.ProtocolException
import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
import okhttp3.Request
import okhttp3.internal.http2.ConnectionShutdownException`,
  },
];

const activity: Addition[] = [
  {
    tag: 'links',
    before: /^ {4}super\.onCreate\(/,
    code: `\
    // Otherwise the link or notice that once started the app opens again when the system restores the app, or the user returns to it.
    if (savedInstanceState != null || intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0)
      setIntent(Intent(Intent.ACTION_MAIN))`,
  },
  {
    tag: 'newLinks',
    before: /^ {2}override fun onCreate\(/,
    code: `\
  // A restored app gets its new link or notice here, before React Native can hear of it.
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    if (reactHost?.currentReactContext == null) ExpoNotificationLifecycleListener().onNewIntent(intent)
    super.onNewIntent(intent)
  }
`,
  },
  {
    tag: 'imports',
    before: /^import /,
    code: `\
import android.content.Intent
import expo.modules.notifications.service.delegates.ExpoNotificationLifecycleListener`,
  },
];

const appDelegate: Addition[] = [
  {
    tag: 'cache',
    before: /^ {4}let delegate = ReactNativeDelegate\(\)/,
    code: `\
    // Requests and responses hold names, identity numbers and tokens. By default iOS would write them to the disk.
    URLCache.shared = URLCache(memoryCapacity: 4_000_000, diskCapacity: 0, directory: nil)`,
  },
  {
    tag: 'window',
    before: /^class ReactNativeDelegate/,
    code: `\
/// Expo 57 opens the album, the share sheet and the sign-in with Apple in this window. With scenes, iOS may name none
/// (expo/expo#50363). During the launch it has to choose one by itself.
@objc(TavrolinApplication)
class TavrolinApplication: UIApplication {
  override var keyWindow: UIWindow? {
    super.keyWindow ?? (applicationState == .active ? (delegate as? AppDelegate)?.window : nil)
  }
}
`,
  },
];

const add = (file: { contents: string }, additions: Addition[]) =>
  additions.forEach(({ tag, before, code }) => {
    const merge = { src: file.contents, newSrc: code, tag, anchor: before, offset: 0, comment: '//' };
    file.contents = CodeGenerator.mergeContents(merge).contents;
  });

/** Code that the generated native projects need beside their settings. */
const withCode: ConfigPlugin = (config) => {
  const withApplication = withMainApplication(config, (built) => {
    add(built.modResults, application);
    return built;
  });
  const withActivity = withMainActivity(withApplication, (built) => {
    add(built.modResults, activity);
    return built;
  });
  return withAppDelegate(withActivity, (built) => {
    add(built.modResults, appDelegate);
    return built;
  });
};

export default withCode;
