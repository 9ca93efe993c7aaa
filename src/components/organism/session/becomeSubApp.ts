import { changeAppVariant, type VariantDetails } from '@/config/edition';
import { store } from '@/store/store';
import { setEbrixVariant } from '@/store/user';

/** The ebrix edition before its user has chosen an app. */
export const noSubApp: VariantDetails = { appName: 'ebrix' };

/** Turns the ebrix edition into one of its apps, now and at the next starts. Other editions stay as they are. */
export function becomeSubApp(app: VariantDetails) {
  store.dispatch(setEbrixVariant(app));
  changeAppVariant(app);
}
