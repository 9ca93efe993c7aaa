import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';
import type { Params } from '@/navigation/go';
import type { Device } from '@/platform/webPage';

type Page = Pick<Params<'WebViewScreen'>, 'url' | 'title'>;

/** The pages of payments and of the wallet, by their titles, with what they may use of the phone. */
const ours: Record<string, readonly Device[] | undefined> = {
  Payment: [],
  'Generate Token': [],
  // These two take photos of the identity card.
  KYC: ['camera'],
  'Pengkinian Data Nasabah': ['camera'],
};

/** Whether the address is on a host that this build trusts with such pages. */
export function isNamed(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { origin } = new URL(address);
  return [hosts.marketProduction, hosts.walletProduction, settings.walletPages].some(
    host => new URL(host).origin === origin,
  );
}

/** Whether the app listens to a page's messages. Those of other pages are ignored. */
export const isHeard = ({ url, title = '' }: Page): boolean => Object.hasOwn(ours, title) && isNamed(url);

/** The parts of the phone that a page may use, such as the camera. */
export function devicesOf({ url, title = '' }: Page): readonly Device[] {
  // The waste bank wants a photo of what is brought.
  if (title === 'VividIviza') return ['camera'];
  if (url !== '' && url === settings.links.qibla) return ['position'];
  return isHeard({ url, title }) ? (ours[title] ?? []) : [];
}
