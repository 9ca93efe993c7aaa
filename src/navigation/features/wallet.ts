import type { AmountParams } from '@/components/pages/wallet/transfer/AddAmount';
import type { TransferParams } from '@/components/pages/wallet/transfer/ConfirmTransfer';
import { color } from '../../config/theme.ts';
import type { Feature, Screen } from '../page.ts';

const darkGrey = '#262626';

export const wallet = {
  WebView: { title: 'Pengkinian Data Nasabah' },
  CashWithdrawl: { title: 'Cash withdrawal' },
  TransferTab: {
    title: 'Transfer',
    screen: async (): Screen => (await import('@/components/pages/wallet/transfer/TransferTab')).TransferTab,
  },
  ConfirmTransfer: {
    background: '#ffffff',
    left: { icon: 'arrow-left', color: darkGrey, label: 'Periksa Kembali', labelColor: color.tomato },
    screen: async (): Screen<TransferParams> =>
      (await import('@/components/pages/wallet/transfer/ConfirmTransfer')).ConfirmTransfer,
  },
  TransferSuccess: {
    header: 'none',
    screen: async (): Screen<object | undefined> =>
      (await import('@/components/pages/wallet/transfer/TransferSuccess')).TransferSuccess,
  },
  AddAmount: {
    title: '',
    background: '#ffffff',
    left: { icon: 'arrow-left', color: darkGrey, label: 'Transfer', labelColor: color.tomato },
    screen: async (): Screen<AmountParams> => (await import('@/components/pages/wallet/transfer/AddAmount')).AddAmount,
  },
  CreatePin: { title: { key: 'createPin' } },
  ChangePin: { title: { key: 'changePin' } },
  ProfileScreen: { title: 'Lengkapi Profil', left: { icon: 'chevron-left' } },
  ReceivedRequestList: {
    screen: async (): Screen => (await import('@/components/pages/wallet/requests/RequestLists')).ReceivedRequestList,
  },
  RequestSentList: {
    screen: async (): Screen => (await import('@/components/pages/wallet/requests/RequestLists')).RequestSentList,
  },
  TransactionHistory: {},
  TransactionHistoryDetails: { title: 'History Details' },
  VerificationTopup: {},
  WalletHome: {
    place: 'tab',
    firstForm: async (): Screen => (await import('@/components/pages/wallet/FirstWallet')).FirstWallet,
  },
} satisfies Feature;
