import { at, text } from '@/api/read';
import { readMoment } from '@/chat/messages';
import { cleanQuotedText, messageWords, type Word, webAddress } from '@/chat/messageText';
import { fileAddress, pictureAddress } from '@/chat/pictureAddress';
import { systemLine } from '@/chat/systemLine';
import { getThumbnailUrl } from '@/components/organism/posts/media';
import { hosts } from '@/config/hosts';
import { type Attachment, type ChatMessage, MessageStatus } from '@/database/messageShape';
import type { MessageRecord } from '@/database/tables';
import { twoDigits } from '@/platform/days';
import type { ChatUser } from '@/store/user';
import { inSentence } from '@/translations/inSentence';

/** A message from the database, or from the server. */
export type Message = MessageRecord | ChatMessage;

/** The person who reads a message. */
export type Reader = {
  user: ChatUser;
  /** The name by which they know somebody. */
  nameOf: (userName: string) => string | null;
};

/** The page, file or picture that a message opens. */
export type MessageTarget =
  | { to: 'photo' | 'film' | 'page'; address: string }
  | { to: 'file'; address: string; title: string }
  | { to: 'post'; postId: string; isNews: boolean }
  | { to: 'product'; id: string; productsFrom: string }
  | { to: 'thread'; id: string };

type FileKind = 'pdf' | 'other';

/** A small picture of what was sent: a photo, a video's first frame, or the type of a file. */
export type Still = { picture: string } | { film: string } | { file: FileKind };

type QuotedMessage = { author: string; text: string; still?: Still };

type LinkPreview = { url: string; title: string; description: string; picture?: string };

/** A message from a person, ready to be drawn. */
export type SaidMessage = {
  is: 'said';
  kind: 'text' | 'photo' | 'product' | 'post film' | 'film' | 'file';
  isOwn: boolean;
  author: string;
  words: Word[];
  /** The time on the English clock of twelve hours, in every language. */
  time: string;
  state: 'sending' | 'sent' | 'read' | 'failed';
  isPinned: boolean;
  quote?: QuotedMessage;
  link?: LinkPreview;
  /** The origin of a shared thing, with its author's or its own name. */
  source?: { from: string; name: string; portrait?: string };
  still?: Still;
  /** A small picture, shown until the real one has loaded. */
  preview?: string;
  caption: string;
  title: string;
  /** The target of a tap. */
  target?: MessageTarget;
  reactions: { emoji: string; count: number; isOwn: boolean }[];
};

/** Something that happened in the room, or something that somebody said. */
type ShownMessage = { is: 'event'; text: string } | SaidMessage;

/** 9:05 PM */
function clockTime(time: Date): string {
  const hours = time.getHours();
  return `${hours % 12 || 12}:${twoDigits(time.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`;
}

const fileKind = (title: string): FileKind => (title.includes('pdf') ? 'pdf' : 'other');

/** The small picture that was sent within the message. */
function previewOf(attachment: Attachment): string | undefined {
  const data = text(attachment.image_preview);
  return /^[\w+/]+=*$/.test(data) ? `data:image/png;base64,${data}` : undefined;
}

/** The small picture beside the text of a quoted message. */
export function stillOf(attachment: Attachment | undefined, user: ChatUser): Still | undefined {
  if (!attachment) return undefined;
  const film = fileAddress(text(attachment.video_url));
  if (film) return { film };
  const picture = previewOf(attachment) ?? pictureAddress(text(attachment.image_url), user);
  if (picture) return { picture };
  return text(attachment.type) ? { file: fileKind(text(attachment.title)) } : undefined;
}

type Card = Pick<SaidMessage, 'kind'> & Partial<SaidMessage>;

function postCard(attachment: Attachment): Card {
  const { postImageUrl, postVideoUrl, profilePhoto, name, description, data } = attachment;
  const postId = text(at(data, 'postId'));
  const picture = webAddress(postImageUrl);
  const isFilm = !text(postImageUrl);
  return {
    kind: isFilm ? 'post film' : 'photo',
    source: { from: 'From Kavela', name: text(name), portrait: webAddress(profilePhoto) },
    still: isFilm ? { picture: getThumbnailUrl(text(postVideoUrl)) } : picture ? { picture } : undefined,
    caption: isFilm ? '' : text(description),
    target: postId ? { to: 'post', postId, isNews: !isFilm && Boolean(at(data, 'newsTitle')) } : undefined,
  };
}

function productCard({ productImage, productTitle, productDescription, data }: Attachment): Card {
  const [id, productsFrom] = [text(at(data, '_id')), text(at(data, 'productsFrom'))];
  return {
    kind: 'product',
    source: { from: `From ${productsFrom}`, name: text(productTitle) },
    still: { picture: `${hosts.imageProduction}/${text(productImage)}` },
    caption: text(productDescription),
    target: id ? { to: 'product', id, productsFrom } : undefined,
  };
}

function photoCard(attachment: Attachment, user: ChatUser): Card {
  const address = pictureAddress(text(attachment.image_url), user);
  return {
    kind: 'photo',
    still: address ? { picture: address } : undefined,
    preview: previewOf(attachment),
    caption: text(attachment.description),
    target: address ? { to: 'photo', address } : undefined,
  };
}

function fileCard({ title: name, title_link, video_url }: Attachment): Card {
  const title = text(name);
  const film = fileAddress(text(video_url));
  if (film) return { kind: 'film', title, still: { film }, target: { to: 'film', address: film } };
  const address = fileAddress(text(title_link));
  const still = { file: fileKind(title) };
  return { kind: 'file', title, still, target: address ? { to: 'file', address, title } : undefined };
}

/** The contents of a message's attachment. The sender wrote its fields, so any of them can be missing or wrong. */
function cardOf(attachment: Attachment, { user, nameOf }: Reader): Card {
  const { postImageUrl, postVideoUrl, productImage, image_url, type, author_name, attachments = [] } = attachment;
  if (text(postImageUrl)) return postCard(attachment);
  if (text(productImage)) return productCard(attachment);
  if (text(image_url)) return photoCard(attachment, user);
  if (text(postVideoUrl)) return postCard(attachment);
  if (type === 'file') return fileCard(attachment);
  const [author, quoted] = [text(author_name), cleanQuotedText(text(attachment.text))];
  if (!author && !quoted && attachments.length === 0) return { kind: 'text' };
  return {
    kind: 'text',
    quote: { author: inSentence(nameOf(author) ?? author), text: quoted, still: stillOf(attachments[0], user) },
  };
}

function linkOf({ urls }: Message): LinkPreview | undefined {
  const url = webAddress(urls?.[0]?.url);
  if (!url) return undefined;
  const { title, description, image } = urls?.[0] ?? {};
  return { url, title: text(title), description: text(description), picture: webAddress(image) };
}

function stateOf({ status, unread }: Message): SaidMessage['state'] {
  if (status === MessageStatus.ERROR) return 'failed';
  if (status === MessageStatus.TEMP) return 'sending';
  return unread === false ? 'read' : 'sent';
}

function textOf({ msg, t, u }: Message, attachment: Attachment | undefined): string {
  if (attachment?.text === null && t === 'jitsi_call_started')
    return `Video call started by ${inSentence(text(u?.name))}`;
  return attachment ? cleanQuotedText(text(msg)) : text(msg);
}

/** Turns any message into what is drawn. */
export function shownMessage(message: Message, reader: Reader): ShownMessage {
  const { user, nameOf } = reader;
  const event = systemLine(message, nameOf);
  if (event !== undefined) return { is: 'event', text: event };
  const { u, tmid, attachments } = message;
  const [attachment] = attachments ?? [];
  const time = readMoment(message.ts);
  const card: Card = attachment ? cardOf(attachment, reader) : { kind: 'text' };
  return {
    is: 'said',
    isOwn: Boolean(u?._id) && u?._id === user.id,
    author: inSentence(nameOf(text(u?.username)) || text(u?.name) || text(u?.username)),
    words: messageWords(textOf(message, attachment), nameOf),
    time: time ? clockTime(time) : '',
    state: stateOf(message),
    isPinned: message.pinned === true,
    link: linkOf(message),
    caption: '',
    title: '',
    reactions: (message.reactions ?? []).map(({ emoji, usernames }) => ({
      emoji,
      count: usernames.length,
      isOwn: usernames.some(({ value }) => value === user.username),
    })),
    ...card,
    ...(card.quote && tmid && { target: { to: 'thread', id: tmid } }),
  };
}
