import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';
import type { Params } from '@/navigation/go';
import type { Device } from '@/platform/webPage';

type Page = Pick<Params<'WebViewScreen'>, 'url' | 'title'>;

/** Pages of payments and of the wallet, by the titles that their openers give them. */
const ours: Record<string, readonly Device[] | undefined> = {
  Payment: [],
  'Generate Token': [],
  // These two take photos of the identity card.
  KYC: ['camera'],
  'Pengkinian Data Nasabah': ['camera'],
};

/** Whether this build names the host as one that has such pages. */
export function isNamed(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { origin } = new URL(address);
  return [hosts.marketProduction, hosts.walletProduction, settings.walletPages].some(
    host => new URL(host).origin === origin,
  );
}

/** Whether the app listens to a page. What others say, it never hears. */
export const isHeard = ({ url, title = '' }: Page): boolean => Object.hasOwn(ours, title) && isNamed(url);

/** What a page needs of the phone for what it is opened for. */
export function devicesOf({ url, title = '' }: Page): readonly Device[] {
  // A photo tells the waste bank what to prepare for.
  if (title === 'VividIviza') return ['camera'];
  if (url !== '' && url === settings.links.qibla) return ['position'];
  return isHeard({ url, title }) ? (ours[title] ?? []) : [];
}
