import { performance } from 'node:perf_hooks';
import type { Screen } from '../screen/screen.ts';
import { files } from './files.ts';
import { network, webSockets } from './network.ts';
import type { Phone } from './phone.ts';
import { entries, type Failing } from './storage.ts';
import { isAbsent, type NativeModule, type NativeTypes, strict } from './strict.ts';

/** The phone's pixels for each point. */
const SCALE = 2.625;

/** Modules that draw or play something: here they do nothing. */
const quietModules = [
  'AccessibilityInfo',
  'AccessibilityManager',
  'DeviceEventManager',
  'KeyboardController',
  'KeyboardObserver',
  'NativeReactNativeFeatureFlagsCxx',
  'RNCWebViewModule',
  'RNGestureHandlerModule',
  'RNSModule',
  'SoundManager',
  'StatusBarManagerCompat',
  'Vibration',
];

/** React Native's modules and those of its packages, which check their arguments as the real ones do. */
export function reactNative(phone: Phone, screen: Screen, types: NativeTypes, failing: Failing) {
  const { os, note } = phone;
  const { width, height, insets } = screen.size;
  // The screen's size is in points, these are pixels: 360 by 640 points give 945 by 1680, with a
  // `densityDpi` of 420.
  const pixels = { width: width * SCALE, height: height * SCALE, scale: SCALE, fontScale: 1, densityDpi: 160 * SCALE };
  const sockets = webSockets(phone);
  const version = { major: 0, minor: 88, patch: 0 };

  /** Animations end at once. */
  const animations = {
    // The end is told 16 milliseconds later, not within the call, so the caller has returned
    // before its callback runs. No value in between is reported.
    startAnimatingNode: (_id: number, _node: number, _config: object, end: (how: { finished: boolean }) => void) =>
      void setTimeout(() => end({ finished: true }), 16),
  };
  // One object under two names, IntentAndroid and LinkingManager; `strict` wraps it for each with
  // that name's own types.
  const links = {
    getInitialURL: async () => null,
    canOpenURL: async () => true,
    async openURL(url: string) {
      note(`opened ${url}`);
      return true;
    },
  };
  const made: Record<string, NativeModule> = {
    AppState: {
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (done: (state: object) => void) => done({ app_state: 'active' }),
    },
    ActionSheetManager: {
      showShareActionSheetWithOptions: (options: object, _fail: unknown, done: (isShared: boolean) => void) => {
        note(`shared ${JSON.stringify(options)}`);
        done(true);
      },
    },
    AlertManager: { alertWithArgs: (alert: object) => note(`alert ${JSON.stringify(alert)}`) },
    Appearance: { getColorScheme: () => 'light' },
    BleManager: { onDidUpdateState: () => ({ remove: () => undefined }) },
    BlobModule: { getConstants: () => ({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }) },
    DeviceInfo: {
      getConstants: () => ({
        isEdgeToEdge: true,
        Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels },
      }),
    },
    ExceptionsManager: {
      // React lists all components around the one that failed: the innermost ones are enough.
      reportException: ({ message, stack }: { message: string; stack: { methodName: string }[] }) =>
        phone.fail(`${message.split('\n').slice(0, 8).join('\n')}, at ${stack.slice(0, 8).map(at => at.methodName)}`),
    },
    FileReaderModule: {},
    I18nManager: { getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true }) },
    ImageLoader: { getSize: async () => [640, 480], prefetchImage: async () => true },
    IntentAndroid: links,
    LinkingManager: links,
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
    NativeDOMCxx: screen.dom,
    NativeIdleCallbacksCxx: {
      // The timer itself is the handle, which is why `clearTimeout` can cancel the work.
      // `timeRemaining` gives 10 at every call, so work that loops until its time is up must end
      // by itself.
      requestIdleCallback: (work: (left: object) => void) =>
        setTimeout(() => work({ didTimeout: false, timeRemaining: () => 10 })),
      cancelIdleCallback: clearTimeout,
    },
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => void Promise.resolve().then(work) },
    NativePerformanceCxx: { now: () => performance.now(), getSupportedPerformanceEntryTypes: () => [] },
    Networking: network(phone),
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      requestMultiplePermissions: async (names: string[]) => Object.fromEntries(names.map(name => [name, 'granted'])),
      shouldShowRequestPermissionRationale: async () => false,
    },
    PlatformConstants: {
      getConstants: () =>
        os === 'android'
          ? { isTesting: false, reactNativeVersion: version, Version: 35, Release: '15', uiMode: 'normal' }
          : { isTesting: false, reactNativeVersion: version, osVersion: '18.2', interfaceIdiom: 'phone' },
    },
    RNCAsyncStorage: entries(phone, failing),
    RNCSafeAreaContext: {
      // These are points, unlike the pixels of DeviceInfo: a frame 360 wide goes with a window of
      // 945 there.
      getConstants: () => ({ initialWindowMetrics: { insets, frame: { x: 0, y: 0, width, height } } }),
    },
    ReactNativeBlobUtil: files(phone),
    SettingsManager: { getConstants: () => ({ settings: {} }) },
    ShareModule: {
      async share(content: object) {
        note(`shared ${JSON.stringify(content)}`);
        return { action: 'sharedAction' };
      },
    },
    SourceCode: { getConstants: () => ({ scriptURL: 'file:///index.bundle' }) },
    StatusBarManager: { getConstants: () => ({ HEIGHT: insets.top, DEFAULT_BACKGROUND_COLOR: 0 }) },
    ToastAndroid: { getConstants: () => ({ SHORT: 0, LONG: 1 }), show: (text: string) => note(`toast ${text}`) },
    VideoTrim: {},
    WebSocketModule: sockets,
    ...Object.fromEntries(quietModules.map(name => [name, {}])),
  };
  const modules = new Map(Object.entries(made).map(([name, own]) => [name, strict(name, types[name] ?? {}, own)]));
  const find = (name: string) => {
    const found = modules.get(name);
    if (!found && !isAbsent(name)) phone.fail(`no stand-in for ${name}`);
    return found ?? null;
  };
  return { find, sockets };
}
