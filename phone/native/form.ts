import { randomUUID } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { extname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { at, list, record, text } from '../../src/api/read.ts';

type Headers = Record<string, string>;
export type Sending = { body: Buffer; type?: string };

/** A line break ends each header of a form's part. */
const LINE = '\r\n';

/** The types that an iPhone sends: it reads them from the endings of names, and ignores the app's. */
const typesOfNames: Headers = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.pdf': 'application/pdf',
  '.mp4': 'video/mp4',
  '.txt': 'text/plain',
  '.mp3': 'audio/mpeg',
};

const isMediaType = (type?: string) => /^[\w!#$%&'*+.^`{|}~-]+\/[\w!#$%&'*+.^`{|}~-]+/.test(type ?? '');

function partOf(part: unknown, os: 'android' | 'ios'): Buffer {
  const given = at(part, 'headers');
  // Android gets the headers as pairs, an iPhone as a record.
  const headers: Headers = Object.fromEntries(Array.isArray(given) ? given : Object.entries(record(given)));
  const value = at(part, 'string');
  let content: Buffer;
  if (typeof value === 'string') content = Buffer.from(value);
  else {
    const uri = text(at(part, 'uri'));
    if (os === 'android' && !isMediaType(headers['content-type']))
      throw new Error('Binary FormData part needs a content-type header.');
    const path = uri.startsWith('file:') ? fileURLToPath(uri) : '';
    if (!existsSync(path)) throw new Error(`Could not retrieve file for uri ${uri}`);
    content = readFileSync(path);
    const known = typesOfNames[extname(path).toLowerCase()];
    if (os === 'ios' && known) headers['content-type'] = known;
  }
  const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}${LINE}`);
  return Buffer.concat([Buffer.from(lines.join('') + LINE), content, Buffer.from(LINE)]);
}

/** The body of a request from React Native. Fails where the phone's own module would. */
export function bodyOf(data: unknown, os: 'android' | 'ios', typeGiven?: string): Sending {
  const { string, base64, formData } = record(data);
  if (typeof string === 'string') {
    if (os === 'android' && !typeGiven) throw new Error('Payload is set but no content-type header specified');
    return { body: Buffer.from(string) };
  }
  if (typeof base64 === 'string') return { body: Buffer.from(base64, 'base64') };
  if (!formData) return { body: Buffer.alloc(0) };
  const boundary = randomUUID();
  const parts = list(formData).flatMap(part => [Buffer.from(`--${boundary}${LINE}`), partOf(part, os)]);
  const body = Buffer.concat([...parts, Buffer.from(`--${boundary}--${LINE}`)]);
  return { body, type: `multipart/form-data; boundary=${boundary}` };
}
