import { type CategoryName, categories } from './kinds.ts';

const all = Object.keys(categories) as CategoryName[];

/** What an edition's market deals in, in its order; the others have everything. */
const own: Record<string, readonly CategoryName[]> = {
  kelmar: ['Sekolah', 'Elektronik', 'Busana', 'Olahraga', 'Makanan', 'Minuman', 'Rumah', 'Ibadah', 'Tanaman'],
  orvane: ['Ibadah', 'Busana', 'Makanan', 'Minuman', 'Sekolah', 'Sembako', 'Rumah', 'Tanaman', 'Olahraga'],
  morv: ['Elektronik', 'Olahraga', 'Sembako', 'Makanan', 'Minuman', 'Busana', 'Rumah', 'Sekolah'],
};

export const categoriesOf = (edition: string): readonly CategoryName[] => own[edition] ?? all;
