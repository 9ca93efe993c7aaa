import { iconFont } from '@/platform/iconFont';
import { persistor } from '@/store/store';

/** After this long the app is drawn without its icons. */
const PATIENCE = 1500;

/** What the first drawing needs is there: the stored state, and the icons unless they take long. */
export const readyToDraw = Promise.all([
  persistor.ready,
  Promise.race([iconFont, new Promise(resolve => setTimeout(resolve, PATIENCE))]),
]);
