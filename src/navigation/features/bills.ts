/*
 * Describes the pages for bills, top-ups, bank transfers, scanning and club membership as rows of
 * data. A row holds the header's look and a function that imports the page's code when it is
 * called, so listing a page here doesn't load it. The imports at the top are types alone and
 * vanish when the code is built; they let each screen state the parameters it takes.
 */
import type { HealthBill } from '@/components/pages/bills/BpjsPay';
import type { CreditOrder } from '@/components/pages/bills/ConfirmPayment';
import type { Inquired } from '@/components/pages/bills/ConfirmPLN';
import type { CreditReceipt } from '@/components/pages/bills/PaymentSuccessful';
import type { PowerReceipt } from '@/components/pages/bills/PLNSuccess';
import type { Member } from '@/components/pages/club/clubForm';
import type { QRPaymentParams } from '@/components/pages/scan/QRPayment';
import type { ScanParams } from '@/components/pages/scan/ScanPage';
import type { Feature, Screen } from '../page.ts';

/** One page shows all of these guides. */
const guide = {
  // The bank rows spread this object and differ in their title alone, so a change to the loader
  // reaches all of them.
  screen: async (): Screen => (await import('@/components/pages/topUp/BankGuide')).BankGuide,
};

/**
 * The check with satisfies at the end compares the rows with Feature but keeps their exact names
 * and parameter types, which an annotation as Feature would widen.
 */
export const billRoutes = {
  /** Sections of the wallet. */
  TopUpTab: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/topUp/TopUpTab')).TopUpTab,
  },
  BillsTab: { place: 'tab', screen: async (): Screen => (await import('@/components/pages/bills/BillsTab')).BillsTab },
  QRPayment: {
    title: 'Pembayaran',
    screen: async (): Screen<QRPaymentParams> => (await import('@/components/pages/scan/QRPayment')).QRPayment,
  },
  SubsudyKelmar: {
    title: 'Mobile Data Plan Activation',
    screen: async (): Screen => (await import('@/components/pages/student/SubsudyKelmar')).SubsudyKelmar,
  },
  BankMandiri: { title: 'Bank Mandiri', ...guide },
  BankPermata: { title: 'Bank Permata', ...guide },
  BankMegaSyariah: { title: 'Bank Mega Syariah', ...guide },
  BankDanamon: { title: 'Bank Danamon', ...guide },
  PLNSuccess: {
    title: 'PLN Success Payment',
    oneFor: 'invoice',
    // PageStack takes the invoice as this page's id, so receipts for invoices 'A1' and 'B2' count
    // as two pages and not as one with new parameters.
    screen: async (): Screen<PowerReceipt> => (await import('@/components/pages/bills/PLNSuccess')).PLNSuccess,
  },
  BankCIMBNiaga: { title: 'Bank CIMB Niaga', ...guide },
  BankBCA: { title: 'Bank BCA', ...guide },
  BankBRI: { title: 'Bank BRI', ...guide },
  BankBNI: { title: 'Bank BNI', ...guide },
  BankPanin: { title: 'Bank Panin', ...guide },
  MayBank: { title: 'Bank Maybank', ...guide },
  BankBTN: { title: 'Bank BTN', ...guide },
  BankLainnya: { title: 'Bank Lainnya', ...guide },
  OuteLetsDetails: {
    title: { param: 'header', without: 'A Nested Details Screen' },
    // The page may be opened without parameters; its header then shows the text given in without.
    screen: async (): Screen<{ header?: string } | undefined> =>
      (await import('@/components/pages/topUp/OuteLetsDetails')).OuteLetsDetails,
  },
  BuyPrepaid: {
    title: 'Buy Prepaid',
    screen: async (): Screen => (await import('@/components/pages/bills/BuyPrepaid')).BuyPrepaid,
  },
  ConfirmPayment: {
    title: 'Confirm Payment',
    screen: async (): Screen<CreditOrder> => (await import('@/components/pages/bills/ConfirmPayment')).ConfirmPayment,
  },
  PaymentSuccessful: {
    title: 'Payment success',
    screen: async (): Screen<CreditReceipt> =>
      (await import('@/components/pages/bills/PaymentSuccessful')).PaymentSuccessful,
  },
  ListofBanks: {
    title: 'Bank',
    // Shares its module with ListofOutlets, so loading one of the two pages brings in the code of
    // both.
    screen: async (): Screen => (await import('@/components/pages/topUp/TopUpLists')).ListofBanks,
  },
  ListofOutlets: {
    title: 'GERAI',
    screen: async (): Screen => (await import('@/components/pages/topUp/TopUpLists')).ListofOutlets,
  },
  ConfirmBankTransfer: {
    // Without a title the header is still drawn, with its arrow; leaving the bar out takes header:
    // 'none'.
    screen: async (): Screen<{ data: unknown }> =>
      (await import('@/components/pages/bank/ConfirmBankTransfer')).ConfirmBankTransfer,
  },
  BankTransferSuccess: {
    screen: async (): Screen => (await import('@/components/pages/bank/BankTransferSuccess')).BankTransferSuccess,
  },
  PLN: { title: 'PLN', screen: async (): Screen => (await import('@/components/pages/bills/PLN')).PLN },
  ConfirmPLN: {
    title: 'Confirm PLN',
    screen: async (): Screen<Inquired> => (await import('@/components/pages/bills/ConfirmPLN')).ConfirmPLN,
  },
  ConfirmPrepaidPLN: {
    title: 'Confirm PLN',
    // Takes the same parameters as ConfirmPLN, so a change to Inquired affects both pages.
    screen: async (): Screen<Inquired> =>
      (await import('@/components/pages/bills/ConfirmPrepaidPLN')).ConfirmPrepaidPLN,
  },
  BpjsHome: {
    title: 'Bayar Tagihan',
    screen: async (): Screen => (await import('@/components/pages/bills/BpjsHome')).BpjsHome,
  },
  BpjsPay: {
    title: 'Purchase',
    titleStyle: { color: '#262626' },
    background: '#ededdd',
    left: { icon: 'chevron-left', color: 'black' },
    // The light background needs the dark title and arrow set above. As left has no label, the
    // header keeps its normal narrow left side.
    screen: async (): Screen<HealthBill> => (await import('@/components/pages/bills/BpjsPay')).BpjsPay,
  },
  MonthlyBill: {
    title: 'Bayar Tagihan',
    screen: async (): Screen => (await import('@/components/pages/bills/MonthlyBill')).MonthlyBill,
  },
  BpjsSuccess: {
    title: 'Bayar Tagihan',
    back: 'wallet',
    // The arrow opens the Wallet tab, so it doesn't lead back to the page before this one. The
    // data can be missing, and the page has to cope with that.
    screen: async (): Screen<{ data?: Record<string, unknown> } | undefined> =>
      (await import('@/components/pages/bills/BpjsSuccess')).BpjsSuccess,
  },
  QRCode: {
    title: 'QR Code',
    // The name of a row and that of its component needn't match: navigation uses QRCode, and
    // ScanPage is what gets drawn.
    screen: async (): Screen<ScanParams> => (await import('@/components/pages/scan/ScanPage')).ScanPage,
  },
  QRSuccess: {
    header: 'none',
    // No bar is drawn above this page, and so no arrow either; a way out has to come from the page
    // or the system.
    screen: async (): Screen<object | undefined> => (await import('@/components/pages/scan/QRSuccess')).QRSuccess,
  },
  BankTransferScreen: {
    title: 'Bank Transfer',
    screen: async (): Screen => (await import('@/components/pages/bank/BankTransferScreen')).BankTransferScreen,
  },
  MemberShipPaymentOptions: {
    title: '',
    left: 'none',
    // An empty title with no left button still leaves a bar at the top, unlike header: 'none',
    // which removes it.
    screen: async (): Screen<Member> =>
      (await import('@/components/pages/club/MemberShipPaymentOptions')).MemberShipPaymentOptions,
  },
  MembershipRegistration: {
    title: '',
    left: 'none',
    screen: async (): Screen<object | undefined> =>
      (await import('@/components/pages/club/MembershipRegistration')).MembershipRegistration,
  },
  MyQRCode: {
    title: 'My QR Code',
    screen: async (): Screen => (await import('@/components/pages/scan/MyQRCode')).MyQRCode,
  },
} satisfies Feature;
