import type { Variant } from '../../src/config/editions.ts';

/**
 * The editions' symbols, each in a square of 100 and in one ink, so that they work white on colour and coloured on
 * white.
 */

const soft = 'opacity=".6"';
const line = 'fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round"';

/** Cuts `holes` out of a shape; `id` must be unique within a picture. */
const cut = (id: string, shape: string, holes: string) =>
  `<mask id="${id}"><rect width="100" height="100" fill="#fff"/><g fill="#000">${holes}</g></mask><g mask="url(#${id})">${shape}</g>`;

const gear = (teeth: number, inner: number, outer: number) => {
  const points = Array.from({ length: teeth * 4 }, (_, n) => {
    const angle = ((n + 0.5) / (teeth * 4)) * 2 * Math.PI;
    const radius = n % 4 < 2 ? outer : inner;
    return `${(50 + radius * Math.cos(angle)).toFixed(1)} ${(50 + radius * Math.sin(angle)).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
};

export const marks: Record<string, string> = {
  // A university: an open book under a rising sun.
  kelmar: `<path d="M46 40C36 30 21 28 6 30V82C21 80 36 82 46 91Z"/><path ${soft} d="M54 40C64 30 79 28 94 30V82C79 80 64 82 54 91Z"/><circle cx="50" cy="17" r="11"/>`,
  // Paying at a university: a cap whose tassel is a coin.
  zuduzedu: `<path d="M50 14 98 38 50 62 2 38Z"/><path ${soft} d="M22 56V75C34 87 66 87 78 75V56L50 70Z"/><path d="M90 44V66" ${line} stroke-width="5"/><circle cx="90" cy="74" r="9"/>`,
  marvost: `<path d="M4 84 30 22Q34 14 38 22L52 52 42 74 34 58 24 84Z"/><path ${soft} d="M46 84 66 22Q70 14 74 22L98 84H76L69 60 60 84Z"/>`,
  pelka: [0, 90, 180, 270]
    .map(
      turn =>
        `<path ${turn % 180 ? soft : ''} transform="rotate(${turn} 50 50)" d="M47 47H30A24 24 0 0 1 6 23V6H23A24 24 0 0 1 47 30Z"/>`,
    )
    .join(''),
  // An organisation that gives: two leaves that make a heart.
  orvane: `<path d="M48 94C4 72-2 36 22 10C46 26 54 58 48 94Z"/><path ${soft} d="M55 94C98 74 104 40 82 14C62 28 52 58 55 94Z"/>`,
  // A community around its mosque: the eight-pointed star with the new moon in it.
  novaren: cut(
    'moon',
    '<rect x="17" y="17" width="66" height="66" rx="5"/><rect x="17" y="17" width="66" height="66" rx="5" transform="rotate(45 50 50)"/>',
    '<circle cx="49" cy="50" r="25"/><circle cx="58" cy="45" r="20" fill="#fff"/>',
  ),
  // A car club: the wheel in the driver's hands.
  lintro: `<circle cx="50" cy="50" r="41" ${line} stroke-width="12"/><path d="M14 46C30 36 70 36 86 46L84 58 64 60Q58 62 57 70L55 88H45L43 70Q42 62 36 60L16 58Z"/>`,
  tolvek: cut(
    'wave',
    '<path d="M50 4C66 26 84 42 84 62A34 34 0 0 1 16 62C16 42 34 26 50 4Z"/>',
    '<path d="M10 64C24 52 36 54 50 63S76 74 90 62" fill="none" stroke="#000" stroke-width="8"/>',
  ),
  // An insurer: an umbrella.
  fenvik: `<path d="M50 10A44 44 0 0 1 94 55C86 46 72 46 65 55C58 46 42 46 35 55C28 46 14 46 6 55A44 44 0 0 1 50 10Z"/><path d="M50 8V3M50 54V82A10 10 0 0 1 30 82" ${line} stroke-width="8"/>`,
  rasmol: `<path d="M12 92V50C12 28 38 24 50 5C62 24 88 28 88 50V92H74V52C74 38 58 35 50 24C42 35 26 38 26 52V92Z"/><path ${soft} d="M36 92V60C36 50 46 49 50 41C54 49 64 50 64 60V92Z"/>`,
  // A shop: a bag that smiles.
  vendaro: `${cut('smile', '<path d="M20 32H80Q86 32 87 38L93 85Q94 94 85 94H15Q6 94 7 85L13 38Q14 32 20 32Z"/>', '<path d="M34 54A16 16 0 0 0 66 54" fill="none" stroke="#000" stroke-width="8" stroke-linecap="round"/>')}<path d="M33 30V24A17 17 0 0 1 67 24V30" ${line} stroke-width="8"/>`,
  glomer: `<path d="M64 8A44 44 0 1 0 94 66A36 36 0 1 1 64 8Z"/><path ${soft} d="M52 62C48 38 64 26 90 24C92 50 78 66 52 62Z"/>`,
  // A mosque between its minarets.
  qelt: `<path d="M6 92V32L13 18 20 32V92ZM80 92V32L87 18 94 32V92Z"/><path ${soft} d="M27 56C22 36 42 32 50 12C58 32 78 36 73 56Z"/><path d="M27 92V62H73V92H60V82A10 10 0 0 0 40 82V92Z"/>`,
  // A labour association: a worker inside the gear.
  morv: `${cut('rim', `<path d="${gear(9, 39, 49)}"/>`, '<circle cx="50" cy="50" r="29"/>')}<circle cx="50" cy="41" r="10"/><path d="M31 68C32 56 40 54 50 54S68 56 69 68A28 28 0 0 1 31 68Z"/>`,
  // A bank's pay app: a card that is held to a reader.
  vodadada: `${cut('stripe', '<rect x="4" y="28" width="66" height="52" rx="10"/>', '<rect x="0" y="42" width="80" height="10"/><rect x="14" y="62" width="22" height="7" rx="3.5"/>')}<path d="M76 36A24 24 0 0 1 76 72" ${line} stroke-width="7"/><path d="M86 24A40 40 0 0 1 86 84" ${soft} ${line} stroke-width="7"/>`,
  // A mosque in the green: its dome is a leaf.
  silvane: `${cut('vein', '<path d="M12 74C0 42 36 34 50 4C64 34 100 42 88 74Z"/>', '<path d="M50 80V40M50 62 36 50M50 62 64 50" fill="none" stroke="#000" stroke-width="6" stroke-linecap="round"/>')}<rect ${soft} x="8" y="82" width="84" height="12" rx="6"/>`,
  vuzuzude: `<path d="M62 10A42 42 0 1 0 90 38" ${line} stroke-width="13"/><path d="M82 4V30M69 17H95" ${line} stroke-width="11"/>`,
  // A regency: its split gate.
  larvento: `<path d="M45 6V94H4V80H11V65H18V50H25V36H32V21H39V6Z"/><path ${soft} d="M55 6V94H96V80H89V65H82V50H75V36H68V21H61V6Z"/>`,
  // Many apps that build one: bricks.
  ebrix: `<rect x="4" y="10" width="56" height="23" rx="5"/><rect ${soft} x="66" y="10" width="30" height="23" rx="5"/><rect ${soft} x="4" y="39" width="30" height="23" rx="5"/><rect x="40" y="39" width="56" height="23" rx="5"/><rect x="4" y="68" width="56" height="23" rx="5"/><rect ${soft} x="66" y="68" width="30" height="23" rx="5"/>`,
  duveverov: `<circle cx="50" cy="50" r="15"/><path d="M12 62A40 40 0 0 1 62 12" ${line} stroke-width="11"/><path d="M88 38A40 40 0 0 1 38 88" ${soft} ${line} stroke-width="11"/>`,
} satisfies Record<Variant, string>;
