/*
 * Turns a photo into Indonesian words by two requests in a row: the labels found on the picture,
 * joined by commas, are the text that is then translated. `wordsFor` runs both and checks their
 * replies, which the service's methods hand on as `unknown`. One abort signal serves both
 * requests, and a failure of either rejects the whole.
 */
import { parseAnswer } from '@/api/client';
import { at, isRecord, list, text } from '@/api/read';
import { request } from '@/api/request';
import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';

/** The things that the recognition looks for, with the most results of each. */
const features = Object.entries({
  LABEL_DETECTION: 10,
  LANDMARK_DETECTION: 5,
  FACE_DETECTION: 5,
  LOGO_DETECTION: 5,
  TEXT_DETECTION: 5,
  DOCUMENT_TEXT_DETECTION: 5,
  SAFE_SEARCH_DETECTION: 5,
  IMAGE_PROPERTIES: 5,
  CROP_HINTS: 5,
  WEB_DETECTION: 5,
}).map(([type, maxResults]) => ({ type, maxResults }));

const json = { 'Content-Type': 'application/json' };
/**
 * Values are encoded because a label may hold an `&` or a space, which would break up the query:
 * 'Food,Fruit' is sent as 'Food%2CFruit'.
 */
const query = (fields: Record<string, string>) =>
  Object.entries(fields)
    .map(([field, value]) => `${field}=${encodeURIComponent(value)}`)
    .join('&');

/** Both services are called without telling who the user is. */
export const ImageLabelService = {
  /** The recognition's answer about a photo, which is given as Base64. */
  async callGoogleVIsionApi(content: string, signal?: AbortSignal): Promise<unknown> {
    const { host, key } = settings.recognition;
    const answer = await request({
      url: `${host}/v1/images:annotate?${query({ key })}`,
      method: 'POST',
      headers: json,
      body: JSON.stringify({ requests: [{ image: { content }, features }] }),
      signal,
    });
    // The request carries a single photo, so its result is the first of `responses`.
    return at(parseAnswer(answer), 'responses', 0);
  },

  async translate(text: string, source: string, target: string, signal?: AbortSignal): Promise<unknown> {
    const answer = await request({
      url: `${hosts.kavelaStaging}/social/translate?${query({ text, source, target })}`,
      method: 'GET',
      headers: { ...json, Authorization: `Bearer ${settings.globalKeysToken}` },
      signal,
    });
    return parseAnswer(answer);
  },
};

/** Indonesian words for the things on a photo; empty if nothing was recognised. */
export async function wordsFor(photo: string, signal?: AbortSignal): Promise<string[]> {
  const seen = await ImageLabelService.callGoogleVIsionApi(photo, signal);
  // An empty record passes, as a photo without labels. A record with an `error` must not look the
  // same, or a refused photo would read as 'nothing recognised'.
  if (!isRecord(seen) || seen.error) throw new Error('The photo was not looked at');
  const labels = list(seen.labelAnnotations).map(label => text(at(label, 'description')));
  if (labels.length === 0) return [];
  const reply = await ImageLabelService.translate(labels.join(','), 'en', 'id', signal);
  const translated = at(reply, 'translation', 'data', 'translations', 0, 'translatedText');
  if (at(reply, 'success') !== true || typeof translated !== 'string')
    throw new Error('The labels were not translated');
  // The translation may move or drop commas, so the words needn't match the labels in number:
  // 'Makanan buah,' gives one word, as the empty piece after the comma is filtered out.
  return translated
    .split(',')
    .map(word => word.trim())
    .filter(Boolean);
}
