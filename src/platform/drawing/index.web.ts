import { Asset } from 'expo-asset';

let ready: Promise<void> | undefined;

async function load() {
  const [{ LoadSkiaWeb }, { default: code }] = await Promise.all([
    import('@shopify/react-native-skia/lib/module/web'),
    import('canvaskit-wasm/bin/full/canvaskit.wasm'),
  ]);
  const answer = await fetch(Asset.fromModule(code).uri);
  if (!answer.ok) throw new Error(`The drawing library is missing: ${answer.status}`);
  const address = URL.createObjectURL(await answer.blob());
  await LoadSkiaWeb({ locateFile: () => address });
  URL.revokeObjectURL(address);
}

/**
 * Loads the drawing library, which is 8 MB, when it is first needed. Code that draws waits for this, and imports the
 * library only then. Without a line it fails, and can be tried again.
 */
export function prepareDrawing(): Promise<void> {
  ready ??= load().catch(error => {
    ready = undefined;
    throw error;
  });
  return ready;
}
