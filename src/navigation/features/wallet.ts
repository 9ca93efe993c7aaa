import type { Feature, Screen } from '../page.ts';

const darkGrey = '#262626';

export const wallet = {
  WebView: { title: 'Pengkinian Data Nasabah' },
  CashWithdrawl: { title: 'Cash withdrawal' },
  TransferTab: { title: 'Transfer' },
  ConfirmTransfer: {
    background: '#ffffff',
    left: { icon: 'arrow-left', color: darkGrey, label: 'Periksa Kembali', labelColor: 'tomato' },
  },
  TransferSuccess: { header: 'none' },
  AddAmount: {
    title: '',
    background: '#ffffff',
    left: { icon: 'arrow-left', color: darkGrey, label: 'Transfer', labelColor: 'tomato' },
  },
  CreatePin: { title: { key: 'createPin' } },
  ChangePin: { title: { key: 'changePin' } },
  ProfileScreen: { title: 'Lengkapi Profil', left: { icon: 'chevron-left' } },
  ReceivedRequestList: {},
  RequestSentList: {},
  TransactionHistory: {},
  TransactionHistoryDetails: { title: 'History Details' },
  VerificationTopup: {},
  WalletHome: {
    place: 'tab',
    firstForm: async (): Screen => (await import('@/components/pages/wallet/FirstWallet')).FirstWallet,
  },
} satisfies Feature;
