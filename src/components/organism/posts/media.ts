import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';

export const videoUrl = (name: string) => `${hosts.kavelaFeedProductionVideo}/${name}.mp4`;

/** The address of a video's still picture. */
export const getThumbnailUrl = (name: string) => `${hosts.feedStills}/${name}.jpeg`;

/** The place for options in an address of the image host, and the option for a small picture. */
const OPTIONS_AT = 54;
const SMALL = ',w_80';

/** The address of a photo 80 pixels wide, shown until the photo itself has loaded. */
export const smallPhoto = (url: string) => url && `${url.slice(0, OPTIONS_AT)}${SMALL}${url.slice(OPTIONS_AT)}`;

/** The number of characters before the id in a link to a film. */
const ID_AT = 32;

/**
 * The id of the film to which a link leads; empty for every other link. People write these links, so only characters
 * that an id can have are taken.
 */
export const filmId = (link = '') =>
  link.includes(settings.youTube.domain) ? (/^[\w-]+/.exec(link.slice(ID_AT))?.[0] ?? '') : '';

/** Options for a film of that site: it begins by itself, with nothing around it. */
export const embedOptions = '?autoplay=1&modestbranding=1&playsinline=1&showinfo=0&rel=0';

export const embedPage = (id: string) => `${settings.youTube.embedPage}${id}${embedOptions}`;
