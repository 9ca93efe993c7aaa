/*
 * Stands in for the native side that Expo's JavaScript packages call on a phone. expo() lists
 * modules with fixed answers or ones built from the phone, its disk and the held pictures, adds
 * silent modules made by quiet(), and puts both kinds in one map. The proxy in core looks a name
 * up there when a package asks for a module, and reports unexpected names through phone.fail. The
 * caller also gets the alarms object that supplies the two notification modules, so both sides
 * work with the result of a single alarmsOf call.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { aes } from './aes.ts';
import { alarmsOf } from './alarms.ts';
import { expoCore, granted, SharedObject } from './expoCore.ts';
import type { Phone } from './phone.ts';
import { camera, documentPicker, type Held, manipulator, photoLibrary, photoPicker } from './pictures.ts';
import { databases, type Failing, secrets } from './storage.ts';
import { isAbsent } from './strict.ts';

/**
 * One object answers each request for the current position, so a caller that changes it changes
 * later answers too. The timestamp 0 is the start of 1970, which makes the position look very old
 * to code that checks its age.
 */
const place = { coords: { latitude: -6.2088, longitude: 106.8456, accuracy: 10 }, timestamp: 0 };

/** Modules that only show or play something: here they only answer whether they are allowed to. */
const quietModules = [
  'ExpoAsset',
  'ExpoAudio',
  'ExpoBadgeModule',
  'ExpoBackgroundNotificationTasksModule',
  'ExpoDomWebViewModule',
  'ExpoImage',
  'ExpoInAppUpdates',
  'ExpoKeepAwake',
  'ExpoLinearGradient',
  'ExpoLocalAuthentication',
  'ExpoNotificationCategoriesModule',
  'ExpoNotificationsEmitter',
  'ExpoNotificationsHandlerModule',
  'ExpoSMS',
  'ExpoScreenCapture',
  'ExpoSplashScreen',
  'ExpoSystemUI',
  'ExpoVideo',
  'NotificationsServerRegistrationModule',
];

/** A silent module: it answers nothing, grants every permission, and has every class that is requested. */
function quiet<Own extends object>(own: Own): Own {
  // The name alone decides: "requestPermissionsAsync" gives granted, "playAsync" a promise of
  // null, "play" a function without a result, and "Player" a class. Permissions are tested first
  // because their names end in "Async" as well.
  const made = (name: string) => {
    if (name.endsWith('PermissionsAsync')) return granted;
    if (name.endsWith('Async')) return async () => null;
    if (!/^[A-Z]/.test(name)) return () => undefined;
    // An instance is wrapped by quiet() again, so unknown members of it work too, while
    // addListener, emit and release are found on the prototype and keep their real behaviour.
    return class extends SharedObject {
      constructor() {
        super();
        // biome-ignore lint/correctness/noConstructorReturn: its members are made when they are requested
        return quiet(this);
      }
    };
  };
  return new Proxy(own, {
    // A member is made on its first request and stored on the target, so later reads give the same
    // function or class. Making it anew each time would break comparisons and instanceof.
    get(_, name) {
      const known: unknown = Reflect.get(own, name);
      // "then" has to stay undefined: a promise that resolves with a module would otherwise take
      // it for another promise, call its silent "then" and wait forever.
      if (known !== undefined || typeof name !== 'string' || name === 'then') return known;
      Reflect.set(own, name, made(name));
      return Reflect.get(own, name);
    },
  });
}

/** Expo's modules, by the names under which its packages ask for them. */
export function expo(phone: Phone, settings: object, held: Held, failing: Failing) {
  const { os, disk, note } = phone;
  const alarms = alarmsOf(phone);
  // The app finds its settings under extra.settings. Android gets the manifest as JSON, so
  // functions and undefined values in the settings don't arrive there.
  const manifest = { name: 'Kavela', slug: 'kavela', version: '1.0.0', scheme: ['kavela'], extra: { settings } };
  const asksPermission = { getPermissionsAsync: granted, requestPermissionsAsync: granted };

  const modules: Record<string, object> = {
    ExponentConstants: {
      manifest: os === 'android' ? JSON.stringify(manifest) : manifest,
      executionEnvironment: 'bare',
      statusBarHeight: 24,
    },
    ExpoApplication: {
      nativeApplicationVersion: '1.0.0',
      nativeBuildVersion: '1',
      applicationId: 'com.kavela.novaren',
    },
    ExpoCamera: camera(phone),
    ExpoClipboard: {
      async setStringAsync(copied: string) {
        note(`copied ${copied}`);
        return true;
      },
    },
    ExpoContactsNext: {
      ...asksPermission,
      Contact: class extends SharedObject {
        static getAllDetails = async () => [];
      },
    },
    ExpoCrypto: {
      // Fills the caller's own array and returns nothing. The length counts elements, which equals
      // the bytes needed because each element of a Uint8Array is one byte.
      getRandomValues: (array: Uint8Array) => array.set(randomBytes(array.length)),
      randomUUID: () => randomUUID(),
    },
    ExpoCryptoAES: aes,
    ExpoDevice: { modelName: 'Pixel 8', osVersion: '15', isDevice: true, manufacturer: 'Google' },
    ExpoDocumentPicker: documentPicker(phone, held),
    ExpoFontLoader: { getLoadedFonts: () => ['icons'], loadAsync: async () => undefined },
    ExpoImageManipulator: manipulator(phone, held),
    ExpoLocalization: {
      getLocales: () => [{ languageTag: 'en-ID', languageCode: 'en', regionCode: 'ID' }],
      getCalendars: () => [{ timeZone: 'Asia/Jakarta' }],
    },
    ExpoLocation: {
      getForegroundPermissionsAsync: granted,
      requestForegroundPermissionsAsync: granted,
      hasServicesEnabledAsync: async () => true,
      getCurrentPositionAsync: async () => place,
      // Null says that no earlier position is stored, so the app has to ask for the current one.
      getLastKnownPositionAsync: async () => null,
    },
    ExpoMediaLibraryNext: { ...asksPermission, ...photoLibrary(phone, held) },
    ExpoNotificationChannelManager: alarms.ExpoNotificationChannelManager,
    ExpoNotificationScheduler: alarms.ExpoNotificationScheduler,
    ExpoNotificationPermissionsModule: {
      ...asksPermission,
      getExactAlarmPermissionsAsync: granted,
      requestExactAlarmPermissionsAsync: granted,
    },
    ExpoNotificationPresenter: {
      getPresentedNotificationsAsync: async () => [],
      dismissNotificationAsync: async () => undefined,
      dismissAllNotificationsAsync: async () => undefined,
    },
    ExpoPushTokenManager: {
      getDevicePushTokenAsync: async () => 'push-token-of-this-phone',
      unregisterForNotificationsAsync: async () => undefined,
    },
    ExpoSQLite: databases(phone),
    ExpoSecureStore: secrets(phone, failing),
    ExponentImagePicker: photoPicker(phone, held),
    ExpoUpdates: { isEnabled: false, isEmbeddedLaunch: true, channel: '', runtimeVersion: '1' },
  };
  // Copying the members onto a fresh NativeModule gives each module its own listeners beside its
  // answers. Object.assign takes only own enumerable members, so methods on a class's prototype
  // wouldn't be copied. If a name stood in both lists, the quiet module would win, as the later
  // entry of the map.
  const all = new Map<string, object>([
    ...Object.entries(modules).map(([name, own]) => [name, Object.assign(new expoCore.NativeModule(), own)] as const),
    ...quietModules.map(name => [name, quiet(new expoCore.NativeModule())] as const),
  ]);

  const core = {
    ...expoCore,
    modules: new Proxy(
      {},
      {
        // A missing module gives undefined in any case; isAbsent only decides whether that is also
        // reported as a fault. Symbols are neither looked up nor reported.
        get(_, name) {
          const found = typeof name === 'string' ? all.get(name) : undefined;
          if (!found && typeof name === 'string' && !isAbsent(name)) phone.fail(`no stand-in for Expo's ${name}`);
          return found;
        },
      },
    ),
    // The wrapper drops the caller's arguments, since randomUUID would read the first one as its
    // options and throw if it isn't an object.
    uuidv4: () => randomUUID(),
    cacheDir: `${disk}/cache`,
    documentsDir: `${disk}/files`,
    // Resolves without restarting anything, so the code after the call goes on running.
    reloadAppAsync: async () => undefined,
    /** The properties of Expo's views aren't known here: all that the app uses are accepted. */
    getViewConfig: () => ({ validAttributes: viewProperties, directEventTypes: viewEvents }),
  };
  return { core, alarms };
}

/**
 * Becomes a record such as { source: true, contentFit: true }. It may stand below expo() because
 * getViewConfig reads it only when called.
 */
const viewProperties = Object.fromEntries(
  'source contentFit contentPosition placeholder transition recyclingKey cachePolicy blurRadius tintColor priority colors locations startPoint endPoint player nativeControls surfaceType facing enableTorch flash barcodeScannerSettings accessibilityLabel alt'
    .split(' ')
    .map(name => [name, true]),
);
/**
 * "Load" becomes topLoad with the registrationName "onLoad", which is how React Native ties a
 * native event to a view's property.
 */
const viewEvents = Object.fromEntries(
  ['Load', 'LoadStart', 'Error', 'Display', 'Progress', 'FirstFrameRender', 'CameraReady', 'MountError'].map(event => [
    `top${event}`,
    { registrationName: `on${event}` },
  ]),
);
