import type { WebViewProps } from 'react-native-webview';
import type { Device } from './page';

/** An Android app hands camera and microphone to every page once it has them itself; so pages don't learn of them. */
const noCamera = `Object.defineProperty(Navigator.prototype, 'mediaDevices', { value: undefined });`;

/** Who needs the camera gets pictures without sound. */
const noMicrophone = `if (window.MediaDevices) {
  const ask = MediaDevices.prototype.getUserMedia;
  MediaDevices.prototype.getUserMedia = function (wish) { return ask.call(this, { video: wish && wish.video }); };
}`;

const noPosition = `Object.defineProperty(Navigator.prototype, 'geolocation', { value: undefined });`;

/** Has a page get these devices and no others. `more` runs in each of its frames before anything of its own. */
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
