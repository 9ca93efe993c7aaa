import { askPermission } from '@/platform/permissions';
import { askForCamera, endStream } from './stream';

const wish = { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } };

/** The scanner's camera from the touch of its button on, until the page is there that shows it. */
let begun: Promise<MediaStream | undefined> | undefined;

/** How long it waits for that page. A finger can slide off the button. */
const PATIENCE = 1000;

function takeBegun() {
  const stream = begun;
  begun = undefined;
  return stream;
}

/** A browser names its cameras once they may be used. Before that the page asks, when it is there. */
async function openIfAllowed() {
  const devices = await navigator.mediaDevices.enumerateDevices();
  const isAllowed = devices.some(({ kind, label }) => kind === 'videoinput' && label !== '');
  return isAllowed && (await askPermission('camera')) === 'granted' ? askForCamera(wish) : undefined;
}

/** For the moment that a finger touches the scanner's button: camera and reader come while the page is drawn. */
export function beginScanning() {
  if (begun) return;
  import('./readCode').catch(() => undefined);
  const stream = openIfAllowed().catch(() => undefined);
  begun = stream;
  setTimeout(() => {
    if (begun === stream) void takeBegun()?.then(endStream);
  }, PATIENCE);
}

export const scannerCamera = async () => (await takeBegun()) ?? askForCamera(wish);
