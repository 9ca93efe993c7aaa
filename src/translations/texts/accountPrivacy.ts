/**
 * Tells users what a private account changes: new viewers need approval, existing followers keep
 * their access. The wording must match that behaviour.
 */
export const accountPrivacy = {
  privateAccount: { en: 'Private Account', id: 'Akun Pribadi' },
  msg: {
    en: "When your account is private only people you approve can see your photos and videos. Your existing followers wont't be affected.",
    id: 'Jika akun Anda bersifat pribadi, hanya orang yang Anda setujui yang dapat melihat foto dan video Anda. Pengikut Anda yang sudah ada tidak akan terpengaruh.',
  },
} as const;
