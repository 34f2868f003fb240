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
    tag: 'requests',
    before: /^ {4}loadReactNative\(this\)/,
    code: `\
    // A GET that changes something is marked so (src/core/net/FetchManager.ts).
    fun isQuery(request: Request) =
      when (request.header("Cache-Control")) { "no-store" -> false; "no-cache" -> true; else -> request.method == "GET" }
    val connections = ConnectionPool()
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        // When a connection breaks, OkHttp repeats a request by itself, also one that buys something. After this error it doesn't.
        .addNetworkInterceptor { chain ->
          try {
            val answer = chain.proceed(chain.request())
            // After 408 and 503, too, OkHttp repeats a request, unless it is to wait.
            if (isQuery(chain.request())) answer else answer.newBuilder().header("Retry-After", "1").build()
          } catch (broken: IOException) {
            val wasSent = broken !is ConnectionShutdownException
            throw if (wasSent && !isQuery(chain.request())) ProtocolException(broken.message) else broken
          }
        }
        // So it must not meet a connection that the server has closed meanwhile: it uses none that had nothing to do.
        .connectionPool(connections)
        // With HTTP/2, new requests share the connection of those under way, also one that a lost network has cut off: after two pings without an answer it ends.
        .pingInterval(10, TimeUnit.SECONDS)
        .addInterceptor { chain ->
          if (!isQuery(chain.request())) connections.evictAll()
          chain.proceed(chain.request())
        }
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
    tag: 'errors',
    before: /^ {4}super\.onCreate\(/,
    code: `\
    // After an error, expo-updates keeps the app open with an empty page that nothing fills again (expo/expo#41543). Without it, the app ends.
    val host = reactHost
    if (!BuildConfig.DEBUG) host?.addBeforeDestroyListener {
      // After a restart there is a new context by then.
      Handler(Looper.getMainLooper()).postDelayed({ check(host.currentReactContext != null) { "React Native has ended" } }, 5000)
    }`,
  },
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
import android.os.Handler
import android.os.Looper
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
/// Expo 57 opens the album, the share sheet and the sign-in with Apple in this window. With scenes, iOS may name none.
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
