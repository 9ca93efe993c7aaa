import { at, list, record, text } from '@/api/read';

export type TelevisionChannel = {
  name: string;
  image: string;
  description: string;
  /** An address of the big video site that can be shown inside other pages. */
  url: string;
  tvURL: string;
  webUrl: string;
  /** The id of a video on our own host. */
  videoId: string;
};

const channelOf = (received: Record<string, unknown>): TelevisionChannel => ({
  name: text(received.name),
  image: text(received.image),
  description: text(received.description),
  url: text(received.url),
  tvURL: text(received.tvURL),
  webUrl: text(received.webUrl),
  videoId: text(received.videoId),
});

/** The channels of an answer, in their groups; `undefined` if it has none. */
export function groupsOf(reply: unknown): TelevisionChannel[][] | undefined {
  const groups = at(reply, 'tv');
  if (!Array.isArray(groups)) return undefined;
  return groups.map(group => list(at(group, 'channels')).map(record).map(channelOf)).filter(({ length }) => length > 0);
}
