/*
 * Holds what users set about themselves (bio, privacy, notices, saved and hidden posts) and
 * answers the requests that read or change it. `accountsOf` returns a lookup that makes an account
 * on first use, and the handlers and `maySee` work through that lookup, so they share one object
 * for each username. Handlers change this object in place. The name shown in the feed is not part
 * of it: it lives in the user's profile, where `rename` checks and writes it.
 */
import { isRecord, text } from '../../../src/api/read.ts';
import { Refused } from '../../calls.ts';
import type { People, User } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { writing } from './fields.ts';

export type Account = {
  bio: string;
  /** Only followers see the posts. */
  accountPrivateMode: boolean;
  /**
   * Merged key by key from requests. `teller` skips a notice only when its key is exactly false,
   * so a missing key such as `tagging` counts as switched on.
   */
  notification_settings: Record<string, unknown>;
  /** Topics of posts that the user has liked or commented on. */
  categories: Set<string>;
  showPostsFor: unknown[];
  /** Posts, topics and sources that the user has hidden. */
  hidden: Set<string>;
  /** The ids of saved posts, the newest last. */
  saved: Set<string>;
};

/**
 * The key is `username`, which stays the same when the feed name changes. A lookup never gives
 * undefined, even for authors who aren't users.
 */
export type Accounts = (username: string) => Account;

/**
 * Counted by string length, so most emoji take two. A bio of exactly 500 passes.
 */
const longestBio = 500;

/** People's bios, by their name in the feed. */
const firstBios: Record<string, string> = {
  'siti.aminah': 'Ibu dua anak, tukang kue di hari Jumat 🍰\nWarung Bu Siti · Coblong, Bandung',
  'budi.santoso': 'Guru olahraga. Sepeda, kopi, ulangi.',
  'dewi.kartika': 'Menjahit, menyulam, menyesap teh.',
  'rina.wulandari': 'Fotografer keliling 📷 | Bandung – Yogyakarta',
  'agus.pratama': 'Bengkel Pratama, buka sampai magrib. Ketua RT 05.',
  'putri.lestari': 'Mahasiswi arsitektur. Menggambar apa saja yang diam.',
  'hendra.wijaya': 'Hanya untuk keluarga dan teman dekat.',
  'nur.hidayah': 'Kebun kecil di teras, hati lapang di dalam 🌿',
  'bambang.setiawan': 'Pensiunan masinis. Masih hafal semua stasiun.',
  'maya.anggraini': 'Resep rumahan tanpa ribet. Tanya saja di kolom komentar!',
  'fajar.nugroho': 'Mendaki pelan-pelan, pulang dengan selamat ⛰️',
  'lina.marlina': 'Perawat. Minum air putih ya.',
  'yusuf.hakim': 'Pengajar tahsin di Masjid Al-Hikmah. Ahad pagi, terbuka untuk umum.',
};
const firstPrivate = 'hendra.wijaya';

/** The accounts of all users, each made when it is first needed. */
export function accountsOf(sandbox: Sandbox): Accounts {
  const accounts = sandbox.state(() => new Map<string, Account>());
  return username => {
    // The first values go by feed name, the map by username. An unknown username matches none of
    // them and gets an empty, public account.
    const name = sandbox.users.byName(username)?.profile.kavela_username ?? '';
    const account = accounts().get(username) ?? {
      bio: firstBios[name] ?? '',
      accountPrivateMode: name === firstPrivate,
      notification_settings: { like: true, comment: true, follow: true },
      categories: new Set(),
      showPostsFor: [],
      hidden: new Set(),
      saved: new Set(),
    };
    // Without this, a new account would be lost after the call, along with whatever the caller
    // changes in it.
    accounts().set(username, account);
    return account;
  };
}

/** Whether the viewer may see somebody's posts. */
export const maySee = (accountOf: Accounts, viewer: User | undefined, author: string) =>
  author === viewer?.username || !accountOf(author).accountPrivateMode || (viewer?.follows.includes(author) ?? false);

function rename({ profile }: User, wanted: string, users: People) {
  // Capitals are refused, not converted: `Siti` fails, `siti_2` passes.
  if (!/^[a-z0-9._]{3,30}$/.test(wanted))
    throw new Refused('A username has 3 to 30 letters, digits, dots and underscores');
  // Comparing profiles leaves out the user's own, so sending the present name again is no clash.
  if (users.all().some(other => other.profile !== profile && other.profile.kavela_username === wanted))
    throw new Refused(`"${wanted}" is taken. Please choose another username.`);
  profile.kavela_username = wanted;
}

/** Profiles and settings that users change themselves. */
export function account(sandbox: Sandbox, accountOf: Accounts) {
  sandbox.answer('social.myReport', () => ({
    success: true,
    myReport: { myReportForAndorid: true, myReportForIOS: true },
  }));

  sandbox.answer('social.notification', ({ me }) => {
    const { notification_settings, accountPrivateMode } = accountOf(me.username);
    return { success: true, notification_settings, accountPrivateMode };
  });

  // Several callers use this address: each sends only the fields that it changes.
  sandbox.answer('social.saveBio', ({ me, body }) => {
    const own = accountOf(me.username);
    // The bio comes first, so one that is too long is refused before any other field has changed.
    if (typeof body.bio === 'string') own.bio = writing(body, 'bio', longestBio);
    // Sending only `like: false` leaves `comment` and `follow` as they were.
    if (isRecord(body.notifications_for)) Object.assign(own.notification_settings, body.notifications_for);
    // A test of the type, not of the value, since false must be able to switch private mode off.
    if (typeof body.accountPrivateMode === 'boolean') own.accountPrivateMode = body.accountPrivateMode;
    if (Array.isArray(body.showPostsFor)) own.showPostsFor = body.showPostsFor;
    // Categories are only added here; the set ignores repeats.
    if (body.category) own.categories.add(text(body.category));
    const { bio, accountPrivateMode, showPostsFor } = own;
    return { success: true, message: 'Saved', user: { username: me.username, bio, accountPrivateMode, showPostsFor } };
  });

  sandbox.answer('social.setUserName', ({ me, body }) => {
    rename(me, text(body.kavela_username).trim(), sandbox.users);
    return { success: true, message: 'Saved', kavela_username: me.profile.kavela_username };
  });

  sandbox.answer('social.feedback', () => ({ success: true, message: 'Feedback shared successfully' }));
}
