import type { Feature } from '../page.ts';

export const insurance = {
  ImageViewer: {},
  TravelPlans: {},
  Insurance: {},
  TravelInfo: { header: 'none' },
  SelectDate: {},
  PersonalInfo: {},
  EClaimHome: {},
  EClaimSuccessPage: { logo: 'success', left: 'unlessNoBackIcon' },
  InsuranceData: {},
  InsuranceResult: { title: { param: 'title' } },
  InsuranceDetails: { title: { param: 'title' } },
  FamilyInfo: {},
  AddOn: {},
  EClaimForm: {},
  InsurancePaymentMethod: { header: 'none' },
} satisfies Feature;
