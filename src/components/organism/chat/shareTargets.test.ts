import { postCard, productCard } from './cards';
import { shareTargets } from './shareTargets';

const room = (name: string, fname: string, customFields = '') => ({
  rid: name,
  name,
  fname,
  customFields,
  roomImg: '',
});
const friend = (name: string, userName: string) => ({ name, userName, number: userName });

const known = {
  rooms: [
    room('62811', 'Budi Santoso'),
    room('arisan', 'arisan', '{"groupName":"Arisan (RT 05)"}'),
    room('62899', 'Ari'),
  ],
  contacts: [friend('Rina', '62822'), friend('Mas Budi', '62811'), friend('Ariel', '62833')],
};

test.each([
  ['', ['Arisan (RT 05)', 'Ari', 'Ariel', 'Mas Budi', 'Rina']],
  [' ARI', ['Ariel', 'Arisan (RT 05)', 'Ari']],
  ['(rt', ['Arisan (RT 05)']],
  ['santoso', []],
])('a search for "%s" offers %j', (sought, titles) => {
  expect(shareTargets(known, sought).map(({ title }) => title)).toEqual(titles);
});

const post = {
  postId: 'p1',
  caption: 'Pagi',
  user: { username: '62811', data: { name: 'Budi', profileImage: 'budi.png' } },
  post_data: [{ name: 'pagi', url: 'pagi.jpg', width: 1, height: 1, type: 'image' }],
};
const film = { ...post, post_data: [{ name: 'pawai', url: '', width: 1, height: 1, type: 'video' }] };
const said = { description: 'Pagi', profilePhoto: 'budi.png', name: 'Budi', fields: [], attachments: [] };

test('a card tells what it shares, with the whole record for whoever opens it', () => {
  expect(postCard(post)).toEqual({ id: 'p1', msg: '', attachment: { postImageUrl: 'pagi.jpg', ...said, data: post } });
  expect(postCard(film).attachment).toEqual({ postVideoUrl: 'pawai', ...said, data: film });
  const cake = { _id: 'c', images: ['1.jpg', '2.jpg'], title: 'Kue', description: 'Enak', original_price: 5000 };
  expect(productCard(cake, 'minimart')).toMatchObject({
    msg: 'Enak',
    attachment: { productImage: '1.jpg', productTitle: 'Kue', productPrice: 5000, productFrom: 'minimart', data: cake },
  });
});
