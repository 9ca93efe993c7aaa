/*
 * Holds the looks of a cast of people as plain data, each under a first name, for the scenery code
 * to draw. Pictures pick an entry by its name and may spread it to change a detail, as the
 * football clip does with budi's top and collar. The entries are checked against Person but keep
 * their exact keys, so renaming one breaks its users at compile time instead of leaving a gap in a
 * picture.
 */
import type { Person } from './scenery.ts';

/**
 * Skin tones from light to dark. Several entries share each tone, so changing one value changes
 * everyone who has it: deep, for example, belongs to agus, fajar and eko.
 */
const [fair, tan, brown, deep] = ['#f3c9a5', '#e0a878', '#c68b5c', '#9c6640'];

/** The faces of the sandbox and of the illustrations. */
export const people = {
  siti: { skin: fair, top: '#0f8f78', wears: 'hijab', cloth: '#18a389' },
  budi: { skin: tan, top: '#3f6fb5', wears: 'short', collar: '#f5f7fa' },
  dewi: { skin: fair, top: '#d9567f', wears: 'long', hair: '#3a2620' },
  ahmad: { skin: brown, top: '#f1f3f6', wears: 'peci', beard: true, collar: '#d5dbe4' },
  rina: { skin: tan, top: '#7c56b8', wears: 'hijab', cloth: '#a27fd6', glasses: true },
  joko: { skin: brown, top: '#d9822b', wears: 'cap', cloth: '#c2452f' },
  maya: { skin: brown, top: '#e2b23a', wears: 'bun', hair: '#201a1c' },
  hasan: { skin: tan, top: '#35507a', wears: 'short', hair: '#8d8f96', glasses: true, collar: '#e8ecf2' },
  fitri: { skin: brown, top: '#c74b50', wears: 'hijab', cloth: '#f0a6a0' },
  agus: { skin: deep, top: '#2c9aa8', wears: 'curls' },
  lestari: { skin: fair, top: '#4b8f4f', wears: 'hijab', cloth: '#efe3cf' },
  umar: { skin: tan, top: '#5b6b80', wears: 'peci', cloth: '#f2f2ee', hair: '#c9ccd2', beard: true },
  putri: { skin: fair, top: '#5f86d9', wears: 'long', hair: '#1f1a1e', collar: '#f5f7fa' },
  hendra: { skin: tan, top: '#3d4656', wears: 'short', hair: '#2b2320', beard: true, collar: '#dfe5ec' },
  nur: { skin: brown, top: '#7a9a4e', wears: 'hijab', cloth: '#c9d99a' },
  bambang: { skin: tan, top: '#8a5a3c', wears: 'bald', hair: '#d5d7db', beard: true, glasses: true, collar: '#f0e6d8' },
  fajar: { skin: deep, top: '#e0641c', wears: 'cap', cloth: '#2b4a5c' },
  lina: { skin: fair, top: '#eef3f7', wears: 'bun', hair: '#4a2e24', collar: '#5cb0a4' },
  yusuf: { skin: brown, top: '#f4f1ea', wears: 'peci', cloth: '#22303f', hair: '#2b2320', collar: '#d9d2c2' },
  ratna: { skin: tan, top: '#b5476a', wears: 'hijab', cloth: '#e9b8c9' },
  wahyu: { skin: brown, top: '#4a6fa5', wears: 'curls', glasses: true },
  sari: { skin: fair, top: '#f2a65a', wears: 'long', hair: '#5a3524' },
  eko: { skin: deep, top: '#3f7f5a', wears: 'short', hair: '#1c1715', beard: true },
  indah: { skin: tan, top: '#5a4a8a', wears: 'hijab', cloth: '#8f7fc9' },
  rizky: { skin: tan, top: '#d9343f', wears: 'cap', cloth: '#f4f1ea' },
  anisa: { skin: fair, top: '#2f6f74', wears: 'hijab', cloth: '#f2d9a8', glasses: true },
  dedi: { skin: brown, top: '#c9a227', wears: 'short', hair: '#3a2a22' },
} satisfies Record<string, Person>;
