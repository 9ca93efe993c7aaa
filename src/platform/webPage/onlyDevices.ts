import type { WebViewProps } from 'react-native-webview';
import type { Device } from './page';

/** Hides camera and microphone from a page: an Android app that may use them would pass them on to every page. */
const noCamera = `Object.defineProperty(Navigator.prototype, 'mediaDevices', { value: undefined });`;

/** Gives a page with the camera pictures without sound. */
const noMicrophone = `if (window.MediaDevices) {
  const ask = MediaDevices.prototype.getUserMedia;
  MediaDevices.prototype.getUserMedia = function (wish) { return ask.call(this, { video: wish && wish.video }); };
}`;

const noPosition = `Object.defineProperty(Navigator.prototype, 'geolocation', { value: undefined });`;

/** Allows a page only these devices. `more` runs in each of its frames before the frame's own scripts. */
export function onlyDevices(uses: readonly Device[] = [], more = ''): WebViewProps {
  const [camera, position] = [uses.includes('camera'), uses.includes('position')];
  const scripts = [
    'Navigator.prototype.getUserMedia = Navigator.prototype.webkitGetUserMedia = undefined;',
    camera ? noMicrophone : noCamera,
    position ? '' : noPosition,
    more,
  ];
  return {
    injectedJavaScriptBeforeContentLoaded: `(() => {\n${scripts.join('\n')}\n})();\ntrue;`,
    injectedJavaScriptBeforeContentLoadedForMainFrameOnly: false,
    mediaCapturePermissionGrantType: camera ? 'prompt' : 'deny',
    geolocationEnabled: position,
  };
}
