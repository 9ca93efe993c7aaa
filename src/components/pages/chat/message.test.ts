import { normalizeMessageFields } from '@/chat/messages';
import { hosts } from '@/config/hosts';
import { type SaidMessage, shownMessage } from './message';

const reader = {
  user: { id: 'me', token: 'secret', username: '62811' },
  nameOf: (userName: string) => ({ '62811': 'You', '62812': 'Ana' })[userName] ?? null,
};
const host = hosts.chatProduction;

function shown(message: object) {
  const known = normalizeMessageFields({ _id: 'm', u: { _id: 'ana', username: '62812' }, ...message });
  return known && shownMessage(known, reader);
}

const post = { postImageUrl: 'https://img.id/a.png', name: 'Rina', data: { postId: 'p', newsTitle: 'Kabar' } };
const product = { productImage: 'kue.png', productTitle: 'Kue', data: { _id: '7', productsFrom: 'mall' } };
const photo = { type: 'file', image_url: '/file/a.png', description: 'Pasar', image_preview: 'QUJD' };
const quote = {
  text: '[ ](http://x/group/A (B)?msg=1)  Halo',
  author_name: '62811',
  attachments: [{ video_url: '/f' }],
};

test.each<[string, object, Partial<SaidMessage>]>([
  [
    'a text',
    { msg: 'ya @62811' },
    { kind: 'text', author: 'Ana', words: [{ text: 'ya ' }, { text: 'You', is: 'mention' }] },
  ],
  ['an own one', { u: { _id: 'me', username: '62811' } }, { isOwn: true, author: 'You' }],
  [
    'a photo',
    { attachments: [photo] },
    {
      kind: 'photo',
      caption: 'Pasar',
      preview: 'data:image/png;base64,QUJD',
      target: { to: 'photo', address: `${host}/file/a.png?rc_uid=me&rc_token=secret` },
    },
  ],
  [
    'shared news',
    { attachments: [post] },
    {
      kind: 'photo',
      source: { from: 'From Kavela', name: 'Rina', portrait: undefined },
      target: { to: 'post', postId: 'p', isNews: true },
    },
  ],
  [
    'a product',
    { attachments: [product] },
    { kind: 'product', target: { to: 'product', id: '7', productsFrom: 'mall' } },
  ],
  [
    'a document',
    { attachments: [{ type: 'file', title: 'a.pdf', title_link: '/file/a.pdf' }] },
    {
      kind: 'file',
      still: { file: 'pdf' },
      target: { to: 'file', title: 'a.pdf', address: `${host}/file/a.pdf` },
    },
  ],
  [
    'a film',
    { attachments: [{ type: 'file', video_url: '/file/a.mp4' }] },
    { kind: 'film', target: { to: 'film', address: `${host}/file/a.mp4` } },
  ],
  [
    'an answer',
    { msg: '[ ](http://x/group/A?msg=1)  Ya', tmid: 't', attachments: [quote] },
    {
      words: [{ text: 'Ya' }],
      quote: { author: 'You', text: 'Halo', still: { film: `${host}/f` } },
      target: { to: 'thread', id: 't' },
    },
  ],
  [
    'a linked page',
    { urls: [{ url: 'https://a.id', meta: { title: 'A', ogImage: 'file:///etc' } }] },
    {
      link: { url: 'https://a.id', title: 'A', description: '', picture: undefined },
    },
  ],
  [
    'a call',
    { t: 'jitsi_call_started', u: { name: 'Ana' }, attachments: [{ text: null }] },
    {
      words: [{ text: 'Video call started by Ana' }],
    },
  ],
])('%s is shown as what it is', (_, message, wanted) => expect(shown(message)).toMatchObject(wanted));

test('the person who changed the room is named', () => {
  expect(shown({ t: 'au', msg: '62811' })).toEqual({ is: 'event', text: 'Ana added You ' });
});

test.each([
  { attachments: [{ type: 'file', image_url: '.other.host/a.png' }] },
  { attachments: [{ type: 'file', video_url: '@other.host/a' }] },
  { attachments: [{ type: 'file', title_link: 'https://other.host/a' }] },
  { attachments: [{ postImageUrl: 'javascript:alert(1)', profilePhoto: 'file:///a' }] },
  { attachments: [{ type: 'file', image_url: 7, image_preview: '"><script>', title: {}, attachments: 'a' }] },
  { attachments: [{}, null], urls: [null, { url: 'javascript:alert(1)', meta: {} }], reactions: { ':a:': null }, u: 7 },
  { msg: { half: 'a message' }, ts: 'never', attachments: {}, urls: {}, reactions: 'a' },
])('the crafted or broken message %j stands there and leads nowhere', message => {
  const said = shown(message);
  expect(said).toMatchObject({ is: 'said', link: undefined });
  expect(said).not.toHaveProperty('target.address');
  expect(JSON.stringify(said)).not.toMatch(/secret|other\.host|javascript:|file:\/\//);
});
