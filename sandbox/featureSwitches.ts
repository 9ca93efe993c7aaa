/*
 * Builds the record of feature switches, in which a switch made by `onExceptIn` is a map from each
 * known `appName`, sub-apps of ebrix included, to true or false. The editions named in a call are
 * those where the feature is off; a name that `appNames` lacks has no effect. The caller's origin
 * is needed only for the addresses of the logos.
 */
import { badgeAt } from './drawings.ts';
import { appNames, ebrixApps } from './ebrixApps.ts';

/** A switch that is on in all editions except the named ones. */
const onExceptIn = (...off: string[]) => Object.fromEntries(appNames.map(variant => [variant, !off.includes(variant)]));

/** The ways to pay; each is missing in some edition. */
const payments = {
  useWalletPayment: onExceptIn('lintro'),
  useCreditCardPayment: onExceptIn('orvane'),
  useInstallmetPayment: onExceptIn('orvane', 'kelmar'),
  useInternetBankingPayment: onExceptIn('larvento'),
  useTransferBankingPayment: onExceptIn('vendaro'),
};

/**
 * A removed bank stays in the list and is sent with its flag, so the receiver has to look at
 * `isRemoved`.
 */
const banks = [
  { name: 'Bank Nusantara', paymentChannelCode: '401', letters: 'BN', colour: '1f6eb5', isRemoved: false },
  { name: 'Bank Samudra', paymentChannelCode: '402', letters: 'BS', colour: '0b7a75', isRemoved: false },
  { name: 'Bank Khatulistiwa', paymentChannelCode: '408', letters: 'BK', colour: 'c2410c', isRemoved: false },
  { name: 'Bank Lama', paymentChannelCode: '499', letters: 'BL', colour: '57606a', isRemoved: true },
];

/** The features that are switched on, for each edition. */
export function featureSwitches(origin: string) {
  // `letters` and `colour` are taken out of the reply and live on only in the logo's address: the
  // first bank's ends in `badge/BN-1f6eb5-ffffff.png`.
  const list = banks.map(({ letters, colour, ...bank }) => ({
    ...bank,
    logo: badgeAt(origin, letters, colour, 'ffffff'),
  }));
  // The editions share one array, so their banks can't differ without a list for each.
  const transferBankingList = Object.fromEntries(appNames.map(variant => [variant, list]));
  // `payments` is spread twice, here and under `minimart`, so a changed switch there shows in both
  // places.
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
    ActivateMerchantButton: onExceptIn('marvost', 'zuduzedu', 'kelmar'),
    ActivateProSellerMerchantButton: onExceptIn('marvost', 'vodadada', 'larvento'),
    ActivateBasicMerchantButton: onExceptIn('marvost', 'larvento', 'orvane'),
    ...payments,
    transferBankingList,
    minimart: { ...payments, transferBankingList },
    glomerTv: { version: 1 },
    ebrixApps: ebrixApps.map(({ badge, ...app }) => ({
      ...app,
      logo: badgeAt(origin, badge, '17517b', 'ffffff'),
      altLogo: badgeAt(origin, badge, 'ffffff', '17517b'),
    })),
  };
}
