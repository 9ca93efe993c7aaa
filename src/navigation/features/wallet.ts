/*
 * Holds the wallet's rows: pages of the main stack first, then those that exist only in a tab. The
 * page modules give this table nothing but types at load time, and their code arrives through
 * `screen`; the theme is a real import, because two headers need its colour at once. pages.ts
 * merges the rows with those of the other features.
 */
import type { ActivityDetailsParams } from '@/components/pages/wallet/history/TransactionHistoryDetails';
import type { AmountParams } from '@/components/pages/wallet/transfer/AddAmount';
import type { TransferParams } from '@/components/pages/wallet/transfer/ConfirmTransfer';
import { color } from '../../config/theme.ts';
import type { Feature, Screen } from '../page.ts';

/**
 * For the arrows on white headers: the default arrow is white and wouldn't be seen there.
 */
const darkGrey = '#262626';

export const walletRoutes = {
  WebView: {
    title: 'Pengkinian Data Nasabah',
    // The key is what callers open, and it needn't match the component: opening 'WebView' draws
    // `UpgradeNotice`.
    screen: async (): Screen => (await import('@/components/pages/wallet/profile/UpgradeNotice')).UpgradeNotice,
  },
  CashWithdrawl: {
    title: 'Cash withdrawal',
    screen: async (): Screen => (await import('@/components/pages/wallet/cash/CashWithdrawl')).CashWithdrawl,
  },
  TransferTab: {
    title: 'Transfer',
    // Despite its name this row has no `place: 'tab'`, so it belongs to the main stack and opens
    // over the tabs.
    screen: async (): Screen => (await import('../tabs/TransferTab')).TransferTab,
  },
  ConfirmTransfer: {
    background: '#ffffff',
    left: { icon: 'arrow-left', color: darkGrey, label: 'Periksa Kembali', labelColor: color.tomato },
    screen: async (): Screen<TransferParams> =>
      (await import('@/components/pages/wallet/transfer/ConfirmTransfer')).ConfirmTransfer,
  },
  TransferSuccess: {
    header: 'none',
    // `object` lets callers pass any fields, so the page must check for those it reads.
    screen: async (): Screen<object | undefined> =>
      (await import('@/components/pages/wallet/transfer/TransferSuccess')).TransferSuccess,
  },
  AddAmount: {
    title: '',
    background: '#ffffff',
    left: { icon: 'arrow-left', color: darkGrey, label: 'Transfer', labelColor: color.tomato },
    screen: async (): Screen<AmountParams | undefined> =>
      (await import('@/components/pages/wallet/transfer/AddAmount')).AddAmount,
  },
  /** `tooglePin` is called once the PIN is set. */
  CreatePin: {
    title: { key: 'createPin' },
    screen: async (): Screen<{ tooglePin: () => void }> => (await import('@/components/pages/pin/CreatePin')).CreatePin,
  },
  ChangePin: {
    title: { key: 'changePin' },
    screen: async (): Screen => (await import('@/components/pages/pin/ChangePin')).ChangePin,
  },
  ProfileScreen: {
    title: 'Lengkapi Profil',
    left: { icon: 'chevron-left' },
    screen: async (): Screen => (await import('@/components/pages/wallet/profile/ProfileScreen')).ProfileScreen,
  },
  ReceivedRequestList: {
    // Both request lists come from one module, so opening the second loads no new code. With no
    // header settings, they get the default header.
    screen: async (): Screen => (await import('@/components/pages/wallet/requests/RequestLists')).ReceivedRequestList,
  },
  RequestSentList: {
    screen: async (): Screen => (await import('@/components/pages/wallet/requests/RequestLists')).RequestSentList,
  },
  TransactionHistory: {
    screen: async (): Screen =>
      (await import('@/components/pages/wallet/history/TransactionHistory')).TransactionHistory,
  },
  TransactionHistoryDetails: {
    title: 'History Details',
    screen: async (): Screen<ActivityDetailsParams> =>
      (await import('@/components/pages/wallet/history/TransactionHistoryDetails')).TransactionHistoryDetails,
  },
  VerificationTopup: {
    // Three levels can be absent, so the name is reached with `route.params?.data?.name`.
    screen: async (): Screen<{ data?: { name?: string } } | undefined> =>
      (await import('@/components/pages/wallet/promotions/VerificationTopup')).VerificationTopup,
  },
  WalletHome: {
    place: 'tab',
    // `navigate('WalletHome')` compiles, since `PageName` covers tab pages too, but
    // `openPage('WalletHome')` doesn't.
    screen: async (): Screen => (await import('../tabs/WalletHome')).WalletHome,
  },
  SendTab: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/wallet/promotions/SendTab')).SendTab,
  },
  WalletHistorySection: {
    place: 'tab',
    screen: async (): Screen =>
      (await import('@/components/pages/wallet/history/WalletHistorySection')).WalletHistorySection,
  },
  PointsTab: {
    place: 'tab',
    screen: async (): Screen => (await import('@/components/pages/wallet/points/PointsTab')).PointsTab,
  },
  PointsHistory: {
    place: 'tab',
    // `openTab` takes plain strings, so the compiler won't find its callers if a tab page is
    // renamed.
    screen: async (): Screen => (await import('@/components/pages/wallet/points/PointsHistory')).PointsHistory,
  },
} satisfies Feature;
