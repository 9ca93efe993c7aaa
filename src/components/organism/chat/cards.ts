import type { SharedCard } from '@/chat/shareCard';
import type { FeedPost } from '../posts/post';

/** A post or a news item; only news items have a `newsTitle`. */
export type SharedPost = Pick<FeedPost, 'postId' | 'post_data' | 'caption' | 'user'> & { newsTitle?: string };

export type SharedProduct = {
  _id: string;
  images: readonly string[];
  title: string;
  description: string;
  /** The price, where it can be read. */
  original_price?: number;
};

// Apps that show a card need the whole record of what is shared.
const card = (fields: Record<string, unknown>, data: object) => ({ ...fields, data, fields: [], attachments: [] });

/** Videos have no address, only a name. */
export function postCard(post: SharedPost): SharedCard {
  const { postId, post_data, caption, user } = post;
  const [media] = post_data;
  const { name, profileImage: profilePhoto } = user.data;
  const shown = media?.url ? { postImageUrl: media.url } : { postVideoUrl: media?.name };
  return { id: postId, msg: '', attachment: card({ ...shown, description: caption, profilePhoto, name }, post) };
}

export function productCard(product: SharedProduct, productFrom?: string): SharedCard {
  const { _id, images, title, description, original_price } = product;
  const shown = {
    productImage: images[0],
    productTitle: title,
    productDescription: description,
    productPrice: original_price,
  };
  return { id: _id, msg: description, attachment: card({ ...shown, productFrom }, product) };
}
