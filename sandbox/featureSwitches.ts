import { editions } from '../src/config/editions.ts';
import { ebrixApps } from './ebrixApps.ts';

const everywhere = [...Object.values(editions).map(({ variant }) => variant), ...ebrixApps.map(app => app.appName)];

/** A switch is on everywhere but in the editions that are named. */
const onExceptIn = (...off: string[]) =>
  Object.fromEntries(everywhere.map(variant => [variant, !off.includes(variant)]));

const payments = {
  useWalletPayment: onExceptIn(),
  useCreditCardPayment: onExceptIn(),
  useInstallmetPayment: onExceptIn(),
  useInternetBankingPayment: onExceptIn(),
  useTransferBankingPayment: onExceptIn(),
};

const banks = [
  { name: 'Bank Nusantara', paymentChannelCode: '401', logo: 'bankNusantara.png', isRemoved: false },
  { name: 'Bank Samudra', paymentChannelCode: '402', logo: 'bankSamudra.png', isRemoved: false },
  { name: 'Bank Khatulistiwa', paymentChannelCode: '408', logo: 'bankKhatulistiwa.png', isRemoved: false },
  { name: 'Bank Lama', paymentChannelCode: '499', logo: 'bankLama.png', isRemoved: true },
];

/** What the services have switched on, for each edition. */
export function featureSwitches(origin: string) {
  const picture = (file: string) => `${origin}/service/files/pictures/${file}`;
  const list = banks.map(bank => ({ ...bank, logo: picture(bank.logo) }));
  const transferBankingList = Object.fromEntries(everywhere.map(variant => [variant, list]));
  return {
    showWallet: onExceptIn('lintro'),
    showFeeds: onExceptIn('duveverov'),
    showChat: onExceptIn(),
    showMarketplace: onExceptIn('pelka', 'lintro'),
    showSentrova: onExceptIn('pelka', 'lintro', 'duveverov', 'morv', 'vendaro'),
    showP2P: onExceptIn(),
    showBiller: onExceptIn(),
    showWalletHistory: onExceptIn(),
    topUpActivate: onExceptIn('marvost'),
    showCashWithdrawl: onExceptIn(),
    ActivateMerchantButton: onExceptIn('marvost'),
    ActivateProSellerMerchantButton: onExceptIn('marvost'),
    ActivateBasicMerchantButton: onExceptIn('marvost'),
    ...payments,
    transferBankingList,
    minimart: { ...payments, transferBankingList },
    glomerTv: { version: 1 },
    ebrixApps: ebrixApps.map(app => ({ ...app, logo: picture(app.logo), altLogo: picture(app.altLogo) })),
  };
}
