import { icon, type IconName } from './lineIcons.ts';
import { ink, place, svg, writePng } from './kit.ts';
import { marks } from './marks.ts';

const dark = '#1f2733';
const folder = 'src/resource/icons';

/** The side drawer's entries, shown 28 points wide. */
const drawer: Record<string, IconName> = {
  profile: 'profile',
  menu_language: 'memberCard',
  menu_setting: 'gear',
  add: 'add',
  login: 'logIn',
  menu_change: 'pin',
  gerai: 'stall',
  marketplace: 'bag',
  scan: 'qrCode',
  question: 'question',
  Info: 'info',
  Help: 'headset',
  feedback: 'feedback',
  logout: 'logOut',
};

const square = (side: number) => ({ width: side, height: side });

export async function drawIcons(): Promise<void> {
  for (const [file, name] of Object.entries(drawer)) await writePng(`${folder}/${file}.png`, svg(square(84), icon(name, dark), '0 0 24 24'));
  await writePng(`${folder}/edit.png`, svg(square(84), `<circle cx="42" cy="42" r="41" fill="#fff"/>${place(icon('pencil', dark), 19, 19, 46, 24)}`));
  for (const [file, colour] of [['menu_black', dark], ['menu_white', '#fff']] as const)
    await writePng(`${folder}/${file}.png`, svg({ width: 84, height: 60 }, `<path d="M6 9H78M6 30H78M6 51H54" fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round"/>`));
  await writePng(`${folder}/ovra.png`, svg(square(84), `<circle cx="42" cy="42" r="42" fill="#fff"/>${ink('#e1251b', place(marks.vuzuzude ?? '', 17, 17, 50))}`));
  await writePng(`${folder}/masjid_qelt.png`, svg(square(600), mosque, '0 0 200 200'));
}

const mosque = `<g fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round">
<path d="M4 150H196M62 150V104H138V150M88 150V132a12 12 0 0 1 24 0V150M70 104C56 78 88 70 100 46C112 70 144 78 130 104M100 46V36"/>
<path d="M22 150V72L31 56 40 72V150M160 150V72L169 56 178 72V150M18 88H44M156 88H182M40 118H62M138 118H160"/>
<path d="M104 24a7 7 0 1 0 3 9a6 6 0 0 1-3-9z" fill="#fff" stroke-width="1"/></g>`;
