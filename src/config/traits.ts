import { type Edition, edition, useEdition } from './edition';
import type { Build, Variant } from './editions.ts';

type Reads<By, Name> = { reads: By } & ({ only: readonly Name[] } | { except: readonly Name[] });
type Trait = Reads<'build', Build> | Reads<'variant', Variant>;

/**
 * The differences between editions. `build` never changes; `variant` changes while the ebrix edition runs as a sub-app,
 * so each trait says which of the two it reads.
 */
const traits = {
  /** The user has still to choose the sub-app. */
  noSubAppYet: { reads: 'variant', only: ['ebrix'] },
  /** Wallet, shop, key import and QR code in the side drawer. */
  fullDrawer: { reads: 'build', except: ['duveverov'] },
  keyImport: { reads: 'variant', except: ['vuzuzude'] },
  faq: { reads: 'variant', except: ['vuzuzude'] },
  /** A club: members apply and pay for the year. */
  membership: { reads: 'variant', only: ['lintro'] },
  /** The date of birth belongs to the account. */
  dateOfBirth: { reads: 'variant', only: ['orvane'] },
  /** An account is complete only with a wallet. */
  walletAtSignIn: { reads: 'variant', except: ['duveverov'] },
  /** A notification leads guests into the app, not to the sign-in. */
  opensForGuests: { reads: 'variant', only: ['vendaro'] },
  /** The tabs are feed, shop and chats, whatever the service has switched on. */
  shopTabs: { reads: 'build', only: ['vendaro'] },
  /** Editions without prayer times, whose first tab is the social one. */
  socialIsHome: { reads: 'variant', only: ['duveverov', 'pelka', 'lintro', 'fenvik', 'rasmol', 'vendaro'] },
  /** Editions without a prayer home, whose feed and wallet wake contact tracing instead. */
  tracingInTabs: { reads: 'variant', only: ['pelka', 'lintro', 'fenvik'] },
  /** The user chooses a sub-app, as which the edition then runs. */
  subApps: { reads: 'build', only: ['ebrix'] },
  /** The sign-in page shows the logo for light grounds. */
  altLogoAtSignIn: {
    reads: 'build',
    only: ['ov', 'novaren', 'fenvik', 'rasmol', 'vendaro', 'qelt', 'ebrix', 'duveverov'],
  },
  tintedSignInLogo: { reads: 'variant', only: ['glomer'] },
  /** The company's own shop opens the wallets, so the app opens none and names no other provider. */
  walletFromShop: { reads: 'variant', only: ['duveverov'] },
  /** The issuer of the electronic money is named under the sign-in. */
  walletNoteAtSignIn: { reads: 'variant', except: ['morv'] },
  /** The PIN pad says how many tries are left. */
  pinAttempts: { reads: 'variant', except: ['vuzuzude'] },
  /** The about page also has a text about the app's maker. */
  makerCard: { reads: 'variant', except: ['vuzuzude'] },
  /** The headers of the tabs open the code scanner. */
  scanInHeader: { reads: 'variant', except: ['morv', 'duveverov'] },
  /** The scanner explains how payments are protected. */
  blockchainNote: { reads: 'variant', except: ['larvento', 'vuzuzude'] },
  largeScanIcon: { reads: 'variant', only: ['larvento'] },
  /** At a shop, a code's price is for one person, and the user can pay for several. */
  paysForSeveral: { reads: 'variant', only: ['larvento'] },
  /** Television shows the edition's own channels. */
  ownChannels: { reads: 'variant', only: ['orvane'] },
  /** On television the pictures of channels and videos are stretched to their boxes instead of cropped. */
  stretchedPictures: { reads: 'variant', only: ['orvane'] },
  /** The service names the last build that shows television. */
  televisionByBuild: { reads: 'variant', only: ['glomer'] },
  /** The last tab shows donations in place of news and dashboard. */
  donationTab: { reads: 'variant', only: ['orvane'] },
  newsBesideDashboard: { reads: 'variant', except: ['larvento'] },
  /** Some titles replace the logo over web pages. */
  mosqueTitle: { reads: 'variant', only: ['qelt'] },
  donationTitle: { reads: 'variant', only: ['morv'] },
  /**
   * The feed of signed-in users comes in numbered pages; in other editions the service sends the posts that the user
   * doesn't have yet.
   */
  pagedFeed: { reads: 'variant', only: ['novaren', 'glomer', 'orvane', 'silvane', 'morv', 'pelka'] },
  /** The logo is shown above the steps of buying travel insurance. */
  logoInWizard: { reads: 'variant', except: ['glomer'] },
  /** A product's page leads to a chat with its seller. */
  chatWithSeller: { reads: 'variant', only: ['vendaro'] },
  /** Lists of products can be narrowed to a sub-category. */
  goodsBySubCategory: { reads: 'variant', only: ['novaren'] },
} as const satisfies Record<string, Trait>;

export type TraitName = keyof typeof traits;

export function hasTrait(name: TraitName, of: Pick<Edition, 'build' | 'variant'> = edition()): boolean {
  const trait: Trait = traits[name];
  const named: readonly string[] = 'only' in trait ? trait.only : trait.except;
  const isNamed = named.includes(of[trait.reads]);
  return 'only' in trait ? isNamed : !isNamed;
}

export const useTrait = (name: TraitName) => hasTrait(name, useEdition());
