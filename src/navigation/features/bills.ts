import type { QRPaymentParams } from '@/components/pages/scan/QRPayment';
import type { ScanParams } from '@/components/pages/scan/ScanPage';
import type { Feature, Screen } from '../page.ts';

export const bills = {
  /** Sections of the wallet. */
  TopUpTab: { place: 'tab' },
  BillsTab: { place: 'tab' },
  QRPayment: {
    title: 'Pembayaran',
    screen: async (): Screen<QRPaymentParams> => (await import('@/components/pages/scan/QRPayment')).QRPayment,
  },
  SubsudyKelmar: { title: 'Mobile Data Plan Activation' },
  BankMandiri: { title: 'Bank Mandiri' },
  BankPermata: { title: 'Bank Permata' },
  BankMegaSyariah: { title: 'Bank Mega Syariah' },
  BankDanamon: { title: 'Bank Danamon' },
  PLNSuccess: { title: 'PLN Success Payment' },
  BankCIMBNiaga: { title: 'Bank CIMB Niaga' },
  BankBCA: { title: 'Bank BCA' },
  BankBRI: { title: 'Bank BRI' },
  BankBNI: { title: 'Bank BNI' },
  BankPanin: { title: 'Bank Panin' },
  MayBank: { title: 'Bank Maybank' },
  BankBTN: { title: 'Bank BTN' },
  BankLainnya: { title: 'Bank Lainnya' },
  OuteLetsDetails: { title: { param: 'header', without: 'A Nested Details Screen' } },
  BuyPrepaid: { title: 'Buy Prepaid' },
  ConfirmPayment: { title: 'Confirm Payment' },
  PaymentSuccessful: { title: 'Payment success' },
  ListofBanks: { title: 'Bank' },
  ListofOutlets: { title: 'GERAI' },
  ConfirmBankTransfer: {
    screen: async (): Screen<{ data: unknown }> =>
      (await import('@/components/pages/bank/ConfirmBankTransfer')).ConfirmBankTransfer,
  },
  BankTransferSuccess: {
    screen: async (): Screen => (await import('@/components/pages/bank/BankTransferSuccess')).BankTransferSuccess,
  },
  PLN: { title: 'PLN' },
  ConfirmPLN: { title: 'Confirm PLN' },
  ConfirmPrepaidPLN: { title: 'Confirm PLN' },
  BpjsHome: { title: 'Bayar Tagihan' },
  BpjsPay: {
    title: 'Purchase',
    titleStyle: { color: '#262626' },
    background: '#ededdd',
    left: { icon: 'chevron-left', color: 'black' },
  },
  MonthlyBill: { title: 'Bayar Tagihan' },
  BpjsSuccess: { title: 'Bayar Tagihan', back: 'wallet' },
  QRCode: {
    title: 'QR Code',
    screen: async (): Screen<ScanParams> => (await import('@/components/pages/scan/ScanPage')).ScanPage,
  },
  QRSuccess: {
    header: 'none',
    screen: async (): Screen<object | undefined> => (await import('@/components/pages/scan/QRSuccess')).QRSuccess,
  },
  BankTransferScreen: {
    title: 'Bank Transfer',
    screen: async (): Screen => (await import('@/components/pages/bank/BankTransferScreen')).BankTransferScreen,
  },
  MemberShipPaymentOptions: { title: '', left: 'none' },
  MembershipRegistration: { title: '', left: 'none' },
  MyQRCode: {
    title: 'My QR Code',
    screen: async (): Screen => (await import('@/components/pages/scan/MyQRCode')).MyQRCode,
  },
} satisfies Feature;
