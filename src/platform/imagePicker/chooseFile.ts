import { askPermission } from '@/platform/permissions';
import type { Wish } from './picked';

/** Opens the browser's file dialog. Undefined when the user closes it, or when the app may not use the camera. */
export async function chooseFile(from: Wish['from'], kind = 'image'): Promise<File | undefined> {
  if (from === 'camera' && (await askPermission('camera')) !== 'granted') return undefined;
  return new Promise(resolve => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = `${kind}/*`;
    if (from === 'camera') input.setAttribute('capture', 'environment');
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
}
