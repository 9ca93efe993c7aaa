import { buildSettings } from '@/platform/build';
import { kept } from '@/platform/device/kept';

const search = globalThis.location?.search ?? '';

/** The browser counts as an Android phone, and with `?os=ios` as an iPhone. */
export const os: 'android' | 'ios' = new URLSearchParams(search).get('os') === 'ios' ? 'ios' : 'android';
export const isAndroid = os === 'android';
export const isIOS = os === 'ios';

export const isNotch = false;

/** Whether animations can run apart from the app's own thread. */
export const hasNativeDriver: boolean = false;

export const textFont = 'Roboto, "Helvetica Neue", Arial, Emojis, system-ui, sans-serif';

export const build = kept('build', 1);

export const deviceInfo = {
  model: isIOS ? 'iPhone' : 'Pixel',
  systemVersion: isIOS ? '18.0' : '15',
  applicationId: `com.kavela.${buildSettings().FLAVOR}`,
  appVersion: '1.0.0',
  /** Grows with each build; `device.build` sets it. */
  get build(): number {
    return build.get();
  },
};
