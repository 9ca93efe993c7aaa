import { embedOptions } from '@/components/organism/posts/media';
import { settings } from '@/config/settings';

export type FilmParams = {
  name: string;
  /** A page of the big video site that can stand in ours. */
  url?: string | null;
  /** One of the hosted videos. */
  id?: string | null;
  /** Any other page that plays it. */
  webUrl?: string | null;
  /** Told for television's channels only. */
  tvURL?: string;
};

/** The page that plays a film, by the first that is known of it. */
export function filmPage({ url, id, webUrl }: FilmParams): { url: string; isEmbedded?: boolean } {
  if (url) return { url: `${url}${embedOptions}&controls&fullscreen=1`, isEmbedded: true };
  return { url: id ? `${settings.playerPage}${id}` : (webUrl ?? '') };
}
