import { productPictureAddress } from '@/components/organism/market/ProductPicture';
import type { Product } from '@/components/organism/market/product';
import { hosts } from '@/config/hosts';

type Medium = { is: 'photo' | 'film'; address: string };

const isFilmName = (name: string) => /\.(mp4|mov|m4v|webm|mkv|3gp|avi)$/i.test(name);
const isPhotoName = (name: string) => /\.(jpe?g|png|jfif)$/i.test(name);

const photo = (name: string): Medium => ({ is: 'photo', address: productPictureAddress(name) });
const film = (name: string): Medium => ({ is: 'film', address: `${hosts.videoProduction}/videos/${name}` });

/** A product's photos, then its videos. Some shops put one into the other's list; the file's name tells which it is. */
export const mediaOf = ({ images, videos }: Pick<Product, 'images' | 'videos'>): Medium[] => [
  ...images.map(name => (isFilmName(name) ? film(name) : photo(name))),
  ...videos.map(name => (isPhotoName(name) ? photo(name) : film(name))),
];
