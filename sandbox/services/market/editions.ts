import { type CategoryName, categories, isCategory } from './kinds.ts';

const all = Object.keys(categories).flatMap(name => (isCategory(name) ? name : []));

/** The categories of an edition's market, in their order; other editions have all of them. */
const own: Record<string, readonly CategoryName[]> = {
  kelmar: ['Sekolah', 'Elektronik', 'Busana', 'Olahraga', 'Makanan', 'Minuman', 'Anak', 'Rumah', 'Perawatan'],
  orvane: ['Ibadah', 'Busana', 'Makanan', 'Minuman', 'Sembako', 'Dapur', 'Rumah', 'Sekolah', 'Anak', 'Perawatan'],
  morv: ['Perkakas', 'Elektronik', 'Busana', 'Sembako', 'Makanan', 'Minuman', 'Dapur', 'Rumah', 'Olahraga', 'Tanaman'],
};

export const categoriesOf = (edition: string): readonly CategoryName[] => own[edition] ?? all;
