import { openPage } from '@/navigation/go';
import type { Beacon } from '@/platform/beacons/beacon';
import { buildSettings } from '@/platform/build';
import type { Contact } from '@/platform/contacts/contact';
import type { Finding } from '@/platform/fingerprint/finding';
import { firstDrawing } from '@/platform/firstDrawing';
import { pressBack } from '@/platform/hardwareBack/index.web';
import { build } from '@/platform/os/index.web';
import { alarmClock } from './alarmClock';
import { openLink } from './arrivals';
import { codes } from './codes';
import { disk } from './disk';
import { nextDatabase } from './nextDatabase';
import { openNotification, pushArrives, showInTray, shownNotifications } from './notificationTray';
import { type GalleryPicture, type PermissionAnswers, type PhonePlace, phone } from './phone';
import { onPush } from './pushLine';
import { onAir, setBluetooth } from './radio';

const text = (value: unknown) => (typeof value === 'string' ? value : '');

/** The simulated phone as people and tests handle it, in the browser's console and from outside. */
export const device = {
  alarms: () =>
    alarmClock.list().map(({ id, tag, at, repeats, title, message, channel, sound }) => ({
      id,
      tag,
      at,
      repeats,
      title,
      message,
      channel,
      sound,
    })),
  notifications: () => shownNotifications.map(({ id, title, message, data = {} }) => ({ id, title, message, data })),

  /** A push arrives: an open app gets it, for a hidden one the phone shows it. With `opened` the user taps it. */
  push(record: Record<string, unknown>, opened = false) {
    if (opened) openNotification(record);
    else if (document.hidden) {
      showInTray({ title: text(record.title), message: text(record.message), data: record }, { loud: true });
    } else pushArrives(record);
  },
  open: openLink,
  /** Opens a page by name, also one that nothing in the app leads to. */
  visit: openPage,
  back: () => void pressBack(),
  scan: (code: string) => codes.send(code),

  get contacts(): Contact[] {
    return phone.contacts.get();
  },
  set contacts(people) {
    phone.contacts.set(people);
  },
  get gallery(): GalleryPicture[] {
    return phone.gallery.get();
  },
  set gallery(pictures) {
    phone.gallery.set(pictures);
  },
  get beacons(): Beacon[] {
    return phone.beacons.get();
  },
  set beacons(inReach) {
    phone.beacons.set(inReach);
  },
  /** The id that the phone sends to others nearby; empty when it sends none. */
  onAir,
  get bluetooth(): 'on' | 'off' {
    return phone.bluetooth.get();
  },
  set bluetooth(state) {
    setBluetooth(state);
  },
  /** The finding of the phone's sensor; `none`: it has no sensor. */
  get fingerprint(): Finding {
    return phone.fingerprint.get();
  },
  set fingerprint(finding) {
    phone.fingerprint.set(finding);
  },
  get position(): PhonePlace {
    return phone.position.get();
  },
  set position(place) {
    phone.position.set(place);
  },
  get permissions(): PermissionAnswers {
    return phone.permissions.get();
  },
  set permissions(answers) {
    phone.permissions.set(answers);
  },
  /** The number of the app's build. */
  get build(): number {
    return build.get();
  },
  set build(number) {
    build.set(number);
  },
  /** The files on the phone. */
  async files(): Promise<{ path: string; size: number }[]> {
    const paths = (await disk.keys()).sort();
    return Promise.all(paths.map(async path => ({ path, size: (await disk.get(path))?.size ?? 0 })));
  },
  /** Whether screenshots and recordings of the open page would be refused. */
  get hidesScreen(): boolean {
    return phone.hiddenPages.size > 0;
  },
  /** The database file that the next start finds. */
  set database(file: Uint8Array | ArrayBuffer | number[]) {
    void nextDatabase.put(new Uint8Array(file));
  },
};

declare global {
  interface Window {
    device?: typeof device;
  }
}

/** Only pages of the sandbox let people and tests handle the phone. */
export function publishDevice() {
  if (!buildSettings().sandbox) return;
  window.device = device;
  // Pushes come after the first drawing, which is expected only once this script has run.
  setTimeout(() => void Promise.resolve(firstDrawing()).then(() => onPush(push => device.push(push))));
}
