/** The legal texts that the app shows; a build may set its own in `NOTICES`. */
export type Notices = {
  /** Shown under the sign-in. */
  legal: string;
  /** Shown beside the wallet provider's logo. */
  provider: string;
  /** Shown beside the app's own logo. */
  maker: readonly [string, string];
};

export const usualNotices: Notices = {
  legal: '© 2027 Kavela. All rights reserved.',
  provider: 'The wallet and its electronic money are issued and run by OVRA.',
  maker: ['Kavela brings your community, chat, wallet and shops together.', '© 2027 Kavela. All rights reserved.'],
};
