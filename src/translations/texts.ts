/*
 * Gathers the text tables into one object keyed by namespace, and derives the type of all tables
 * from it. Each entry is a function that hands back its imported table, so building the object
 * reads none of them; a table is read when its function is called. `Texts` takes this wrapping off
 * again for the type checker, so code typed with it sees tables, not functions. A new namespace
 * needs an import and an entry; the type then follows by itself.
 */
import { accountPrivacy } from './texts/accountPrivacy.ts';
import { app } from './texts/app.ts';
import { authRedirect } from './texts/authRedirect.ts';
import { bpjs } from './texts/bpjs.ts';
import { cashWithDrawlScreen } from './texts/cashWithDrawlScreen.ts';
import { chatPage } from './texts/chatPage.ts';
import { commentDetails } from './texts/commentDetails.ts';
import { common } from './texts/common.ts';
import { covidDetails } from './texts/covidDetails.ts';
import { createGroup } from './texts/createGroup.ts';
import { emptyChat } from './texts/emptyChat.ts';
import { FenvikHome } from './texts/FenvikHome.ts';
import { FormSignUp } from './texts/FormSignUp.ts';
import { feedback } from './texts/feedback.ts';
import { firstBioDataPage } from './texts/firstBioDataPage.ts';
import { helpScreen } from './texts/helpScreen.ts';
import { Insurance } from './texts/Insurance.ts';
import { kavela } from './texts/kavela.ts';
import { kavelaFeed } from './texts/kavelaFeed.ts';
import { kavelaProfile } from './texts/kavelaProfile.ts';
import { kavelaSearch } from './texts/kavelaSearch.ts';
import { ListingDetails } from './texts/ListingDetails.ts';
import { learnAboutSentrova } from './texts/learnAboutSentrova.ts';
import { MarketPlaceHome } from './texts/MarketPlaceHome.ts';
import { MerchantLogin } from './texts/MerchantLogin.ts';
import { newsFeed } from './texts/newsFeed.ts';
import { notification } from './texts/notification.ts';
import { novaren } from './texts/novaren.ts';
import { optionModal } from './texts/optionModal.ts';
import { otpPage } from './texts/otpPage.ts';
import { PrivateKey } from './texts/PrivateKey.ts';
import { profile } from './texts/profile.ts';
import { sellerOptions } from './texts/sellerOptions.ts';
import { sentrovaAbout } from './texts/sentrovaAbout.ts';
import { sentrovaInfo } from './texts/sentrovaInfo.ts';
import { sentrovaSuccess } from './texts/sentrovaSuccess.ts';
import { sideBar } from './texts/sideBar.ts';
import { signIn } from './texts/signIn.ts';
import { startSentroSerices } from './texts/startSentroSerices.ts';
import { testResult } from './texts/testResult.ts';
import { transactionHistory } from './texts/transactionHistory.ts';
import { uploadModal } from './texts/uploadModal.ts';
import { viewContact } from './texts/viewContact.ts';
import { wallHomeScreen } from './texts/wallHomeScreen.ts';

/** All texts of the app by namespace, each with its translation. A namespace loads when it is first read. */
export const texts = {
  // The property name is the namespace that callers pass, as in `textOf('signIn', 'otpSent', …)`.
  // Each call returns the imported object itself, not a copy, so a change made to it would show
  // for every reader.
  signIn: () => signIn,
  // Names match letter for letter, capitals included: `merchantLogin` would be another namespace.
  // Renaming an entry therefore also means changing the callers that pass its name.
  MerchantLogin: () => MerchantLogin,
  FenvikHome: () => FenvikHome,
  Insurance: () => Insurance,
  otpPage: () => otpPage,
  FormSignUp: () => FormSignUp,
  firstBioDataPage: () => firstBioDataPage,
  newsFeed: () => newsFeed,
  kavelaFeed: () => kavelaFeed,
  kavelaProfile: () => kavelaProfile,
  kavelaSearch: () => kavelaSearch,
  sentrovaAbout: () => sentrovaAbout,
  sentrovaInfo: () => sentrovaInfo,
  emptyChat: () => emptyChat,
  chatPage: () => chatPage,
  createGroup: () => createGroup,
  viewContact: () => viewContact,
  covidDetails: () => covidDetails,
  learnAboutSentrova: () => learnAboutSentrova,
  PrivateKey: () => PrivateKey,
  startSentroSerices: () => startSentroSerices,
  sentrovaSuccess: () => sentrovaSuccess,
  sideBar: () => sideBar,
  authRedirect: () => authRedirect,
  common: () => common,
  kavela: () => kavela,
  optionModal: () => optionModal,
  feedback: () => feedback,
  notification: () => notification,
  accountPrivacy: () => accountPrivacy,
  commentDetails: () => commentDetails,
  wallHomeScreen: () => wallHomeScreen,
  cashWithDrawlScreen: () => cashWithDrawlScreen,
  bpjs: () => bpjs,
  profile: () => profile,
  uploadModal: () => uploadModal,
  MarketPlaceHome: () => MarketPlaceHome,
  ListingDetails: () => ListingDetails,
  novaren: () => novaren,
  testResult: () => testResult,
  transactionHistory: () => transactionHistory,
  sellerOptions: () => sellerOptions,
  helpScreen: () => helpScreen,
  app: () => app,
};

/**
 * For `signIn`, the entry has the type `() => typeof signIn`, and `ReturnType` gives the table's
 * own type, with its keys. An entry that held the bare table would fail to compile here, because
 * `ReturnType` accepts only functions.
 */
export type Texts = { [Name in keyof typeof texts]: ReturnType<(typeof texts)[Name]> };
