/*
 * Leads from `SignUp` through `OtpPage` to the first form. `SignUp` has an import of its own,
 * while the other pages come from one shared module.
 */
import type { SignInUser } from '@/components/pages/signIn/signInUser';
import type { Feature, Screen } from '../page.ts';

/**
 * A module is evaluated once however often it is imported, so the rows can call this freely.
 */
const pages = () => import('../beforeSignIn.ts');

/** One page, whose form depends on the edition. */
const bioData = async (): Screen<{ user: SignInUser }> => (await pages()).FirstBioDataPage;

/** The way into the app. */
export const signInRoutes = {
  SignUp: {
    header: 'none',
    fills: true,
    screen: async (): Screen => (await import('@/components/pages/signIn/SignUp')).SignUp,
  },
  OtpPage: {
    header: 'none',
    fills: true,
    screen: async (): Screen<{ phone: string }> => (await pages()).OtpPage,
  },
  FirstBioDataPage: { header: 'none', screen: bioData },
  FirstBioDataPageOV: { header: 'none', screen: bioData },
  DuvevErovFirstBioData: { header: 'none', screen: bioData },
} satisfies Feature;
