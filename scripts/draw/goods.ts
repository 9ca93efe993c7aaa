/** Things that are for sale, each in a square of 200 and standing on its lower edge at 176. */

const legs = (colour: string, ...at: number[]) =>
  at.map(x => `<path d="M${x - 4} 150H${x + 4}L${x + 3} 176H${x - 3}Z" fill="${colour}"/>`).join('');

/**
 * The values are SVG fragments without a root element, so the caller supplies the frame and the
 * ground. Outlines count towards the lower edge: the bicycle's wheels reach 140 + 33 + 3 = 176,
 * the 3 being half their stroke. The order of the keys matters too, because `onSale` takes the
 * ground colour from it; a thing added in the middle changes the ground of those after it, one
 * added at the end leaves them alone.
 */
export const goods = {
  sofa: `${legs('#7a563c', 48, 152)}<rect x="40" y="76" width="120" height="70" rx="18" fill="#2f8f86"/><rect x="26" y="100" width="34" height="58" rx="15" fill="#267a73"/><rect x="140" y="100" width="34" height="58" rx="15" fill="#267a73"/><rect x="52" y="116" width="96" height="42" rx="10" fill="#3aa79d"/><path d="M100 118V156" stroke="#267a73" stroke-width="3"/>`,
  lamp: `<path d="M96 92H104V166H96Z" fill="#8a6a4a"/><ellipse cx="100" cy="170" rx="34" ry="7" fill="#6f533a"/><path d="M74 32H126L148 96H52Z" fill="#f4c95d"/><path d="M74 32H92L80 96H52Z" fill="#fff" opacity=".3"/>`,
  bicycle: `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><g stroke="#2c3442" stroke-width="6"><circle cx="52" cy="140" r="33"/><circle cx="150" cy="140" r="33"/></g><path d="M52 140 80 92H132L102 140ZM80 92 102 140M150 140 130 76H144" stroke="#e5484d" stroke-width="7"/><path d="M70 84H92" stroke="#2c3442" stroke-width="9"/></g>`,
  honey: `<rect x="62" y="40" width="76" height="24" rx="7" fill="#8a5a2c"/><path d="M58 70Q58 62 66 62H134Q142 62 142 70L150 92V160Q150 176 134 176H66Q50 176 50 160V92Z" fill="#f2a41f"/><path d="M50 100H150V146H50Z" fill="#fff6df"/><path d="M100 108 114 116V131L100 139 86 131V116Z" fill="#f2a41f"/>`,
  rice: `<path d="M60 40Q100 54 140 40L148 62Q160 120 150 170Q100 182 50 170Q40 120 52 62Z" fill="#f3ead6"/><path d="M54 62Q100 74 146 62" fill="none" stroke="#c9a86a" stroke-width="5"/><circle cx="100" cy="118" r="28" fill="#3f9b63"/><path d="M100 138V100M100 112 90 104M100 112 110 104M100 126 90 118M100 126 110 118" stroke="#fff" stroke-width="4" stroke-linecap="round"/>`,
  dates: `<path d="M34 96H166L156 170H44Z" fill="#b5793f"/><path d="M34 96H166L164 110H36Z" fill="#8f5c2c"/>${[60, 86, 112, 138].map((x, n) => `<ellipse cx="${x}" cy="${88 - (n % 2) * 8}" rx="17" ry="12" fill="#5d2f1c" transform="rotate(${n * 25 - 30} ${x} 86)"/>`).join('')}<ellipse cx="100" cy="66" rx="17" ry="12" fill="#74402a"/>`,
  batik: `<path d="M70 34 40 50 22 92 48 102 54 84V176H146V84L152 102 178 92 160 50 130 34Q100 58 70 34Z" fill="#7c3f2c"/>${[78, 122].flatMap(x => [82, 116, 150].map(y => `<path d="M${x} ${y - 13} ${x + 13} ${y} ${x} ${y + 13} ${x - 13} ${y}Z" fill="#e6b45c"/><circle cx="${x}" cy="${y}" r="4.5" fill="#7c3f2c"/>`)).join('')}<path d="M100 50V176" stroke="#5d2d1f" stroke-width="3"/>`,
  scarf: `<path d="M58 40Q100 20 142 40L150 84Q100 104 50 84Z" fill="#d9809c"/><path d="M56 84 40 170H92L98 92Z" fill="#e79ab2"/><path d="M102 92 112 176H162L146 82Z" fill="#c96a88"/><path d="M52 74Q100 94 148 74" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="4"/>`,
  prayerMat: `<rect x="50" y="26" width="100" height="150" rx="5" fill="#1f7a68"/><rect x="59" y="35" width="82" height="132" fill="none" stroke="#e8c46a" stroke-width="4"/><path d="M72 154V92C72 72 92 68 100 52C108 68 128 72 128 92V154Z" fill="#e8c46a" opacity=".9"/><path d="M84 154V98C84 84 95 82 100 72C105 82 116 84 116 98V154Z" fill="#1f7a68"/>`,
  shoes: `<path d="M28 98Q54 104 70 84L92 104Q122 126 166 130Q178 134 176 154H28Z" fill="#3f7fe0"/><path d="M26 152H178V164Q176 172 168 172H34Q26 172 26 164Z" fill="#fff"/><path d="M84 98 74 108M96 108 86 118M109 116 100 127" stroke="#fff" stroke-width="5" stroke-linecap="round"/>`,
  phone: `<rect x="62" y="24" width="76" height="152" rx="14" fill="#232a36"/><rect x="68" y="32" width="64" height="136" rx="8" fill="#7fb4f0"/><path d="M68 120Q100 92 132 128V160Q132 168 124 168H76Q68 168 68 160Z" fill="#4e6fd0"/><circle cx="112" cy="66" r="12" fill="#ffe08a"/>`,
  headphones: `<path d="M44 122V104A56 56 0 0 1 156 104V122" fill="none" stroke="#2c3442" stroke-width="11"/><rect x="32" y="112" width="32" height="54" rx="14" fill="#e5484d"/><rect x="136" y="112" width="32" height="54" rx="14" fill="#e5484d"/>`,
  book: `<path d="M52 34H140Q150 34 150 44V166H62Q50 166 50 154V40Q50 34 52 34Z" fill="#35507a"/><path d="M62 152H150V176H62Q50 176 50 164T62 152Z" fill="#f6f1e4"/><path d="M74 62H128M74 80H112" stroke="#e8c46a" stroke-width="7" stroke-linecap="round"/>`,
  coffee: `<path d="M64 56H136L144 70 138 176H62L56 70Z" fill="#4a3226"/><path d="M58 92H142L140 142H60Z" fill="#e9d7bd"/><ellipse cx="100" cy="117" rx="13" ry="18" fill="#4a3226" transform="rotate(25 100 117)"/><path d="M96 101Q104 117 98 133" fill="none" stroke="#e9d7bd" stroke-width="3"/>`,
  plant: `<path d="M66 122H134L126 176H74Z" fill="#d9835a"/><path d="M62 114H138V130H62Z" fill="#c46f48"/><g fill="#3f9b63"><path d="M100 114C70 108 52 84 54 54C82 60 98 84 100 114Z"/><path d="M100 114C130 106 148 84 146 50C118 58 102 82 100 114Z"/></g><path d="M100 114C84 84 86 50 100 28C114 50 116 84 100 114Z" fill="#57b57b"/>`,
  watch: `<path d="M80 24H120L124 70H76ZM76 130H124L120 176H80Z" fill="#6b4a36"/><circle cx="100" cy="100" r="42" fill="#c9ced6"/><circle cx="100" cy="100" r="33" fill="#fff"/><path d="M100 78V100L115 108" fill="none" stroke="#2c3442" stroke-width="5" stroke-linecap="round"/>`,
  cat: `<path d="M150 172Q186 160 172 118" fill="none" stroke="#fff" stroke-width="14" stroke-linecap="round"/><path d="M54 176C50 130 66 104 100 104S150 130 146 176Z" fill="#fff"/><path d="M58 30 76 50H124L142 30 146 84C146 108 124 120 100 120S54 108 54 84Z" fill="#fff"/><path d="M64 44 74 54 62 62ZM136 44 126 54 138 62Z" fill="#f3b7bd"/><circle cx="82" cy="82" r="6" fill="#2c3442"/><circle cx="118" cy="82" r="6" fill="#2c3442"/><path d="M95 93H105L100 99ZM100 99Q94 107 87 103M100 99Q106 107 113 103" fill="#e8919b" stroke="#8a5a62" stroke-width="2.5" stroke-linejoin="round"/><path d="M62 92 40 88M62 99 42 103M138 92 160 88M138 99 158 103" stroke="#b9c1cc" stroke-width="2.5"/>`,
};
/**
 * Derived from the keys, so a new drawing is accepted by `onSale` without a second list to keep
 * up.
 */
export type GoodsName = keyof typeof goods;

/**
 * Pale, so that the things stand out; `onSale` starts again at the first when the list runs out.
 */
const grounds = ['#eaf1ee', '#eef0f8', '#fbf0e2', '#f8ecef', '#e9f3f7'];

/** As a shop shows it: on a plain ground with a soft shadow; 200 square. */
export function onSale(name: GoodsName): string {
  // The position among the keys, counted from 0. Rice is at 4 and gets the fifth ground; dates, at
  // 5, get 5 % 5 = 0, the first one again.
  const place = Object.keys(goods).indexOf(name);
  // The cat is drawn in white and would fade into the pale grounds, so it has a darker one of its
  // own. The shadow comes before the thing because later SVG elements cover earlier ones. The
  // result is a fragment for a larger drawing, unlike that of `shopPicture`, which is a whole
  // document.
  return `<path d="M0 0H200V200H0Z" fill="${name === 'cat' ? '#9db8c9' : grounds[place % grounds.length]}"/><ellipse cx="100" cy="176" rx="66" ry="7" fill="#000" opacity=".09"/>${goods[name]}`;
}

/**
 * `colour` is written without its `#`, which `shopPicture` puts in front. `view` counts from 1.
 */
export type Look = { colour: string; accent: string; view: number };

/** What a shop shows of a thing, 800 square: the thing alone, from nearby, from the side, or with others of its kind. */
export function shopPicture(name: string, { colour, view }: Look): string | undefined {
  // The name is any string here, not a `GoodsName`. Searching the object's own entries means that
  // an inherited name such as `toString` finds nothing, and the caller gets undefined for a thing
  // that has no drawing.
  const thing = Object.entries(goods).find(([each]) => each === name)?.[1];
  if (!thing) return undefined;
  // Scale and turn in degrees, by view. The views repeat after four: view 5 gives (5 - 1) % 4 = 0,
  // the same as view 1. View 0 gives -1, which is no index, so the fallback shows the thing
  // upright at its own size.
  const [scale, turn] = [
    [1, 0],
    [1.25, 0],
    [0.95, -8],
    [0.8, 6],
  ][(view - 1) % 4] ?? [1, 0];
  // The colour is only a tint and needs the opaque white that is laid beneath it in the document.
  // The shadow belongs to the ground and stays outside the turned group, so it remains level when
  // the thing is tilted or enlarged.
  const ground = `<path d="M0 0H200V200H0Z" fill="#${colour}" opacity=".16"/><ellipse cx="100" cy="176" rx="66" ry="7" fill="#000" opacity=".09"/>`;
  // The shift keeps the centre in place while scaling: at 1.25 it is 100 - 125 = -25, so the point
  // 100 goes to 125 - 25 = 100 and the lower edge at 176 to 195. SVG applies the rightmost
  // transform first, hence scale, shift, then a turn about the same centre. The `?? 1` is for the
  // type checker, as the rows count as plain number arrays. The view box of 200 in a width of 800
  // enlarges everything fourfold.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="800" viewBox="0 0 200 200"><path d="M0 0H200V200H0Z" fill="#fff"/>${ground}<g transform="rotate(${turn} 100 100) translate(${100 - 100 * (scale ?? 1)} ${100 - 100 * (scale ?? 1)}) scale(${scale})">${thing}</g></svg>`;
}
