import { askPermission } from '@/platform/permissions';
import { askForCamera, endStream } from './stream';

const wish = { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } };

/** The scanner's camera, opened when its button is touched, until the scanner's page takes it over. */
let begun: Promise<MediaStream | undefined> | undefined;

/** In milliseconds: the camera is closed if the page hasn't come by then, since a finger can slide off the button. */
const PATIENCE = 1000;

function takeBegun() {
  const stream = begun;
  begun = undefined;
  return stream;
}

/**
 * Opens the camera if it is already allowed, which shows in the names of the cameras. Otherwise the page itself asks.
 */
async function openIfAllowed() {
  const devices = await navigator.mediaDevices.enumerateDevices();
  const isAllowed = devices.some(({ kind, label }) => kind === 'videoinput' && label !== '');
  return isAllowed && (await askPermission('camera')) === 'granted' ? askForCamera(wish) : undefined;
}

/** Called when a finger touches the scanner's button: camera and reader load while the page is drawn. */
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
