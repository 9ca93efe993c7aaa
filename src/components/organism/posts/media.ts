import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';

export const videoUrl = (name: string) => `${hosts.kavelaFeedProductionVideo}/${name}.mp4`;

/** The still picture of a video. */
export const getThumbnailUrl = (name: string) => `${hosts.feedStills}/${name}.jpeg`;

/** Where the image host takes its options in an address, and the one that asks for a small picture. */
const OPTIONS_AT = 54;
const SMALL = ',w_80';

/** A photo 80 pixels wide, to stand in until the photo itself is there. */
export const smallPhoto = (url: string) => url && `${url.slice(0, OPTIONS_AT)}${SMALL}${url.slice(OPTIONS_AT)}`;

/** How many characters stand before the id in a link to a film. */
const ID_AT = 32;

/**
 * The film that a link leads to; empty for every other link. People write these links, so only what can be an id is
 * taken.
 */
export const filmId = (link = '') =>
  link.includes(settings.youTube.domain) ? (/^[\w-]+/.exec(link.slice(ID_AT))?.[0] ?? '') : '';

/** Has a film of that site begin by itself, without anything around it. */
export const embedOptions = '?autoplay=1&modestbranding=1&playsinline=1&showinfo=0&rel=0';

export const embedPage = (id: string) => `${settings.youTube.embedPage}${id}${embedOptions}`;
