/*
 * Holds the browser modules of the platform folder against their phone counterparts. The
 * comparison is made by the type checker: `satisfies` rejects a browser module that lacks an
 * export of the phone's or gives it an incompatible type, while additional exports pass. `typeof
 * import(...)` is only a type, so no phone module is loaded when the test runs, and exported
 * types, which aren't values, aren't compared. Nothing searches the folders: a new module is
 * covered once it has both an import and an entry in `forms`.
 */
import * as ads from './ads/index.web';
import * as analytics from './analytics/index.web';
import * as announce from './announce/index.web';
import * as appState from './appState/index.web';
import * as beacons from './beacons/index.web';
import * as bluetooth from './bluetooth/index.web';
import * as build from './build/index.web';
import * as camera from './camera/index.web';
import * as capture from './capture/index.web';
import * as clipboard from './clipboard/index.web';
import * as contacts from './contacts/index.web';
import * as device from './device/index.web';
import * as files from './files/index.web';
import * as filmStill from './filmStill/index.web';
import * as fingerprint from './fingerprint/index.web';
import * as hardwareBack from './hardwareBack/index.web';
import * as imagePicker from './imagePicker/index.web';
import * as links from './links/index.web';
import * as locale from './locale/index.web';
import * as notices from './notices/index.web';
import * as notifications from './notifications/index.web';
import * as os from './os/index.web';
import * as outbox from './outbox/index.web';
import * as pdf from './pdf/index.web';
import * as permissions from './permissions/index.web';
import * as photoLibrary from './photoLibrary/index.web';
import * as photos from './photos/index.web';
import * as position from './position/index.web';
import * as random from './random/index.web';
import * as saveFile from './saveFile/index.web';
import * as share from './share/index.web';
import * as sms from './sms/index.web';
import * as sound from './sound/index.web';
import * as splash from './splash/index.web';
import * as sqlite from './sqlite/index.web';
import * as storage from './storage/index.web';
import * as updates from './updates/index.web';
import * as video from './video/index.web';
import * as videoFiles from './videoFiles/index.web';
import * as webPage from './webPage/index.web';

// The app is typed against the code for phones, so the code for browsers has to offer the same.
const forms = {
  ads: ads satisfies typeof import('./ads/index'),
  analytics: analytics satisfies typeof import('./analytics/index'),
  announce: announce satisfies typeof import('./announce/index'),
  appState: appState satisfies typeof import('./appState/index'),
  beacons: beacons satisfies typeof import('./beacons/index'),
  bluetooth: bluetooth satisfies typeof import('./bluetooth/index'),
  build: build satisfies typeof import('./build/index'),
  camera: camera satisfies typeof import('./camera/index'),
  capture: capture satisfies typeof import('./capture/index'),
  clipboard: clipboard satisfies typeof import('./clipboard/index'),
  contacts: contacts satisfies typeof import('./contacts/index'),
  device: device satisfies typeof import('./device/index'),
  files: files satisfies typeof import('./files/index'),
  filmStill: filmStill satisfies typeof import('./filmStill/index'),
  fingerprint: fingerprint satisfies typeof import('./fingerprint/index'),
  hardwareBack: hardwareBack satisfies typeof import('./hardwareBack/index'),
  imagePicker: imagePicker satisfies typeof import('./imagePicker/index'),
  links: links satisfies typeof import('./links/index'),
  locale: locale satisfies typeof import('./locale/index'),
  notices: notices satisfies typeof import('./notices/index'),
  notifications: notifications satisfies typeof import('./notifications/index'),
  os: os satisfies typeof import('./os/index'),
  outbox: outbox satisfies typeof import('./outbox/index'),
  pdf: pdf satisfies typeof import('./pdf/index'),
  permissions: permissions satisfies typeof import('./permissions/index'),
  photoLibrary: photoLibrary satisfies typeof import('./photoLibrary/index'),
  photos: photos satisfies typeof import('./photos/index'),
  position: position satisfies typeof import('./position/index'),
  random: random satisfies typeof import('./random/index'),
  saveFile: saveFile satisfies typeof import('./saveFile/index'),
  share: share satisfies typeof import('./share/index'),
  sms: sms satisfies typeof import('./sms/index'),
  sound: sound satisfies typeof import('./sound/index'),
  splash: splash satisfies typeof import('./splash/index'),
  sqlite: sqlite satisfies typeof import('./sqlite/index'),
  storage: storage satisfies typeof import('./storage/index'),
  updates: updates satisfies typeof import('./updates/index'),
  video: video satisfies typeof import('./video/index'),
  videoFiles: videoFiles satisfies typeof import('./videoFiles/index'),
  webPage: webPage satisfies typeof import('./webPage/index'),
};

// The loading happens in the imports above, before this body runs: a module whose top-level code
// throws, say by using a global that the test environment lacks, fails the whole file. So browser
// objects have to wait for a call, as in `filmStill/index.web`, which creates its video and canvas
// inside `make`, or `files/index.web`, which uses `window` only when a file is opened. A constant
// computed on loading, such as `downloadFolder`, has to manage without them.
test('every browser form loads without a browser', () => {
  for (const [name, form] of Object.entries(forms)) expect([name, Object.values(form)]).not.toContain(undefined);
});
