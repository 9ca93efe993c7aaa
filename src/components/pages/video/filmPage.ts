import { embedOptions } from '@/components/organism/posts/media';
import { settings } from '@/config/settings';

export type FilmParams = {
  name: string;
  /** An address of the big video site that can be shown inside other pages. */
  url?: string | null;
  /** The id of a video on our own host. */
  id?: string | null;
  /** The address of any other page that plays it. */
  webUrl?: string | null;
  /** Only set for television channels. */
  tvURL?: string;
};

/** The page that plays a film: the first of these addresses that is known. */
export function filmPage({ url, id, webUrl }: FilmParams): { url: string; isEmbedded?: boolean } {
  if (url) return { url: `${url}${embedOptions}&controls&fullscreen=1`, isEmbedded: true };
  return { url: id ? `${settings.playerPage}${id}` : (webUrl ?? '') };
}
