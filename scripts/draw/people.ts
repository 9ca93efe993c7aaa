import type { Person } from './scenery.ts';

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
} satisfies Record<string, Person>;
