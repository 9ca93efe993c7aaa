/*
 * Maps the insurance route names to rows that hold header options and an async `screen` function.
 * Calling `screen` imports the page's module and picks one named export, so a page's code isn't
 * loaded until it is asked for. The type argument of `Screen` states the params a page takes;
 * several of these types belong to the page modules and come in through `import type`, which loads
 * nothing. `satisfies Feature` checks the rows but keeps their exact keys and param types for code
 * that reads `insuranceRoutes`.
 */
import type { AddOnParams } from '@/components/pages/insurance/AddOn';
import type { SuccessParams } from '@/components/pages/insurance/EClaimSuccessPage';
import type { ImageParams } from '@/components/pages/insurance/ImageViewer';
import type { SummaryParams } from '@/components/pages/insurance/InsuranceData';
import type { PolicyDetailsParams } from '@/components/pages/insurance/InsuranceDetails';
import type { Plan, PlanName } from '@/components/pages/insurance/plans';
import type { PolicyPurchase, TravelInfoFields } from '@/components/pages/insurance/purchase';
import type { Feature, Screen } from '../page.ts';

/**
 * `readonly` makes the compiler reject page code that sorts `infoArray` or pushes into it.
 */
type Prices = { infoArray: readonly Plan[]; plan: PlanName; type: string };

export const insuranceRoutes = {
  Insurance: { screen: async (): Screen => (await import('@/components/pages/insurance/Insurance')).Insurance },
  TravelPlans: {
    screen: async (): Screen<Prices> => (await import('@/components/pages/insurance/TravelPlans')).TravelPlans,
  },
  TravelInfo: {
    header: 'none',
    // Both the params and `daysAreOver` may be missing, so the page has to treat "not given" as a
    // normal case.
    screen: async (): Screen<{ daysAreOver?: boolean } | undefined> =>
      (await import('@/components/pages/insurance/TravelInfo')).TravelInfo,
  },
  SelectDate: { screen: async (): Screen => (await import('@/components/pages/insurance/stepPages')).SelectDatePage },
  PersonalInfo: {
    // Comes from the same `stepPages` module as `SelectDate`, so opening either one loads the code
    // of both.
    screen: async (): Screen => (await import('@/components/pages/insurance/stepPages')).PersonalInfoPage,
  },
  FamilyInfo: {
    screen: async (): Screen<{ info: TravelInfoFields }> =>
      (await import('@/components/pages/insurance/FamilyInfo')).FamilyInfo,
  },
  InsuranceData: {
    screen: async (): Screen<SummaryParams> =>
      (await import('@/components/pages/insurance/InsuranceData')).InsuranceData,
  },
  AddOn: { screen: async (): Screen<AddOnParams> => (await import('@/components/pages/insurance/AddOn')).AddOn },
  InsurancePaymentMethod: {
    header: 'none',
    screen: async (): Screen<{ info: PolicyPurchase }> =>
      (await import('@/components/pages/insurance/InsurancePaymentMethod')).InsurancePaymentMethod,
  },
  EClaimSuccessPage: {
    logo: 'success',
    left: 'unlessNoBackIcon',
    screen: async (): Screen<SuccessParams | undefined> =>
      (await import('@/components/pages/insurance/EClaimSuccessPage')).EClaimSuccessPage,
  },
  EClaimHome: { screen: async (): Screen => (await import('@/components/pages/insurance/EClaimHome')).EClaimHome },
  EClaimForm: { screen: async (): Screen => (await import('@/components/pages/insurance/EClaimForm')).EClaimForm },
  ImageViewer: {
    screen: async (): Screen<ImageParams> => (await import('@/components/pages/insurance/ImageViewer')).ImageViewer,
  },
  InsuranceResult: {
    title: { param: 'title' },
    // `title` is required because the header takes its text from this param.
    screen: async (): Screen<{ from: string; title: string }> =>
      (await import('@/components/pages/insurance/InsuranceResult')).InsuranceResult,
  },
  InsuranceDetails: {
    title: { param: 'title' },
    screen: async (): Screen<PolicyDetailsParams> =>
      (await import('@/components/pages/insurance/InsuranceDetails')).InsuranceDetails,
  },
} satisfies Feature;
