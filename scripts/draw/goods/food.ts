/*
 * Draws food and drink as SVG fragments on a square of 200, in the colours and with the word that
 * the caller passes. Each drawing joins pieces from the paint helpers in painting order, so what
 * comes later covers what came before, and moving a piece in the sum changes what is hidden.
 * Repeated details get their place from the index, by remainders instead of chance, so they fall
 * on the same spots in each run. Bags, bottles, labels and leaves share the small builders at the
 * top.
 */
import { dark, disc, flat, gloss, inkOn, label, light, line, many, mixed, solid, type Thing, turned } from './paint.ts';

const leafPath = 'M0 0Q-10 -12 0 -26Q10 -12 0 0Z';
/**
 * The leaf is drawn with its stem at the origin and its tip 26 above, so `x` and `y` name the
 * point it grows from and `turn` swings the tip around it.
 */
const leaf = (x: number, y: number, turn: number, scale = 1, colour = '#4f9f4a') =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${solid(leafPath, colour)}${line('M0 -2V-22', dark(colour, 0.2), 1, 0.5)}</g>`;

/** A standing bag with a folded top, as coffee and snacks come in. */
const pouch = (colour: string, top: string) =>
  solid('M60 44H140L150 166Q150 176 140 176H60Q50 176 50 166Z', colour) +
  solid('M58 30H142V48H58Z', top) +
  line('M58 40H142', '#ffffff', 1.2, 0.4) +
  gloss('M62 52H72L64 170H56Z', 0.22) +
  flat('M132 52H140L149 170H138Z', '#1d1420', 0.12);

/** A bottle with shoulders. */
const bottle = (colour: string, cap: string, wide = 30) =>
  solid(
    `M88 40H112V66Q${100 + wide} 76 ${100 + wide} 98V166Q${100 + wide} 176 ${90 + wide} 176H${110 - wide}Q${100 - wide} 176 ${100 - wide} 166V98Q${100 - wide} 76 88 66Z`,
    colour,
  ) +
  solid('M85 24H115V44H85Z', cap) +
  gloss(`M${108 - wide} 96Q${108 - wide} 84 ${114 - wide} 80V168H${108 - wide}Z`, 0.34);

/**
 * `x` and `y` are the upper left corner. The lettering gets 80% of the width and 40% of the
 * height, but at most 17: a height of 46 would give 18.4 and is held at 17, one of 32 gives 12.8.
 * The ink is compared as text, so `inkOn` has to spell white as `#ffffff` for the white lettering
 * to be chosen.
 */
const sign = (colour: string, x: number, y: number, width: number, height: number, word: string, stripe: string) =>
  solid(`M${x} ${y}H${x + width}V${y + height}H${x}Z`, colour) +
  flat(`M${x} ${y}H${x + width}V${y + 4}H${x}ZM${x} ${y + height - 4}H${x + width}V${y + height}H${x}Z`, stripe) +
  label(
    word,
    x + width / 2,
    y + height / 2,
    width * 0.8,
    Math.min(17, height * 0.4),
    inkOn(colour) === '#ffffff' ? '#fff' : '#4a3326',
  );

/**
 * `satisfies` checks the drawings against `Thing` but keeps their exact names in the type. A
 * drawing takes only the parameters it uses, so some ignore the accent or the word.
 */
export const food = {
  honey: ({ main, accent, word }) =>
    solid('M56 72Q56 62 66 62H134Q144 62 144 72L150 92V164Q150 176 138 176H62Q50 176 50 164V92Z', main) +
    gloss('M58 92L62 74H72L66 92V168H58Z', 0.42) +
    flat('M50 150H150V164Q150 176 138 176H62Q50 176 50 164Z', dark(main, 0.35), 0.35) +
    solid('M60 40Q60 34 66 34H134Q140 34 140 40V62H60Z', accent) +
    many(9, n => line(`M${66 + n * 8.6} 40V58`, '#fff', 1.4, 0.28)) +
    sign('#fff7e3', 50, 98, 100, 46, word, accent),
  // The box is painted after the dates and hides the lower part of the bottom row, so they seem to
  // lie in it.
  dates: ({ main, accent, word }) =>
    many(14, n => {
      // Rows of five, piled upwards, with every second row shifted by 13. The date with n = 7 is
      // in row 1, column 2, at x = 44 + 56 + 13 = 113 and y = 92 - 13 = 79.
      const [row, column] = [Math.floor(n / 5), n % 5];
      return disc(44 + column * 28 + (row % 2) * 13, 92 - row * 13 + (column % 2) * 3, 17, 11, main, n * 37 - 60);
    }) +
    many(14, n => {
      // The same grid once more for the highlights; its offsets have to follow those of the dates.
      // A separate pass puts them above all the dates, so no neighbour covers one.
      const [row, column] = [Math.floor(n / 5), n % 5];
      return line(`M${38 + column * 28 + (row % 2) * 13} ${87 - row * 13}q6 -3 11 0`, light(main, 0.6), 1.5, 0.55);
    }) +
    solid('M26 96H174L164 168Q163 176 154 176H46Q37 176 36 168Z', accent) +
    solid('M22 92H178V104H22Z', light(accent, 0.2)) +
    label(word, 100, 141, 96, 18, inkOn(accent)),
  coffee: ({ main, accent, word }) =>
    pouch(main, dark(main, 0.25)) +
    solid('M54 88H146L149 146H52Z', '#f1e2ca') +
    flat('M54 88H146V93H54ZM52 141H149V146H52Z', accent) +
    turned(disc(100, 70, 8, 11, mixed(main, '#f1e2ca', 0.55)) + line('M98 61Q104 70 98 79', main, 2), 24, 100, 70) +
    label(word, 100, 117, 74, 20, '#4a3226'),
  chips: ({ main, accent, word }) =>
    solid('M46 34Q100 42 154 34L150 66Q158 120 152 170Q100 180 48 170Q42 120 50 66Z', main) +
    many(12, n => line(`M${50 + n * 9.2} 37V46M${50 + n * 9.2} 164V172`, '#fff', 1.6, 0.4)) +
    gloss('M56 62Q50 112 56 160Q66 120 62 60Z', 0.35) +
    `<g transform="rotate(-6 100 92)">${solid('M52 70H148V112H52Z', accent)}${label(word, 100, 91, 78, 22, inkOn(accent))}</g>` +
    many(4, n => disc(74 + n * 18, 138 + (n % 2) * 7, 14, 9, '#f0c052', n * 30 - 40)),
  cookies: ({ main, accent, word }) =>
    solid('M52 62H148V164Q148 176 136 176H64Q52 176 52 164Z', '#e9f0f1') +
    many(15, n => {
      // Five rows of three, filled from the bottom (y = 164) to the top (y = 96), so that upper
      // cookies overlap lower ones. The gloss of the glass follows after them and lies over them
      // all.
      const [row, column] = [Math.floor(n / 3), n % 3];
      const [x, y] = [72 + column * 28, 164 - row * 17];
      return (
        disc(x, y, 15, 9, main) +
        many(
          3,
          dot => `<circle cx="${x - 6 + dot * 6}" cy="${y - 2 + (dot % 2) * 4}" r="1.8" fill="${dark(main, 0.6)}"/>`,
        )
      );
    }) +
    gloss('M58 66H68V168H62Q58 168 58 160Z', 0.5) +
    solid('M46 36Q46 30 54 30H146Q154 30 154 36V62H46Z', accent) +
    sign('#ffffff', 70, 104, 60, 32, word, accent),
  // The cherries follow the curve of the icing: the distance from the middle one, n = 2, lowers
  // them by 2 a step, from y = 85 in the middle to 89 at the ends. The stems use the same term and
  // must change with it.
  cake: ({ main, accent }) =>
    disc(100, 168, 80, 10, '#e7e3dc') +
    solid('M38 102V156Q38 170 100 170T162 156V102Z', main) +
    flat('M38 126Q100 146 162 126V136Q100 156 38 136Z', light(main, 0.6)) +
    solid(
      'M38 102Q38 86 100 86T162 102Q162 112 154 112T146 122 138 112 124 116 116 128 106 116 92 116 84 126 76 114 62 114 54 122 46 112 38 102Z',
      accent,
      90,
    ) +
    many(
      5,
      n =>
        disc(60 + n * 20, 91 + Math.abs(n - 2) * 2 - 6, 7, 7, '#c8324a') +
        line(`M${60 + n * 20} ${79 + Math.abs(n - 2) * 2}q4 -6 8 -6`, '#4f8a3a', 1.6),
    ),
  bread: ({ main }) =>
    solid(
      'M34 118Q24 84 56 78Q70 62 96 72Q118 58 138 74Q174 74 168 112L162 164Q161 176 150 176H50Q40 176 39 166Z',
      main,
      90,
    ) +
    flat('M46 122Q42 92 66 90Q82 78 100 86Q120 74 136 88Q158 92 154 118L150 162H52Z', light(main, 0.55), 0.55) +
    many(4, n => line(`M${58 + n * 25} 92q10 12 4 26`, dark(main, 0.3), 4, 0.45)),
  // The multipliers share no factor with the remainders, so the 18 seeds differ in both x and y.
  // For n = 3 that is 62 + 111 % 78 = 95 and 80 + 159 % 88 = 151. The label comes later and covers
  // those in the middle.
  sambal: ({ main, accent, word }) =>
    solid('M64 62H136Q146 66 146 84V162Q146 176 132 176H68Q54 176 54 162V84Q54 66 64 62Z', main) +
    many(
      18,
      n => `<circle cx="${62 + ((n * 37) % 78)}" cy="${80 + ((n * 53) % 88)}" r="2" fill="#f6d88a" opacity=".75"/>`,
    ) +
    gloss('M60 86Q60 74 66 70H72V168H64Q60 166 60 158Z', 0.36) +
    solid('M62 34H138V64H62Z', accent) +
    gloss('M66 34H76V64H66Z', 0.25) +
    sign('#fff4e6', 54, 98, 92, 46, word, main),
  // Two rows of four squares, then the torn foil, then the wrapper over the foil's lower part. The
  // turn is around the whole, so the parts are laid out upright.
  chocolate: ({ main, accent, word }) =>
    turned(
      solid('M56 26H144V90H56Z', main) +
        many(8, n => solid(`M${60 + (n % 4) * 21} ${30 + Math.floor(n / 4) * 28}h17v23h-17Z`, light(main, 0.12), 45)) +
        solid('M50 78L62 84 74 77 86 84 98 77 110 84 122 77 134 84 150 78V172H50Z', '#d9dde2', 20) +
        solid('M50 92H150V176H50Z', accent) +
        label(word, 100, 134, 78, 21, inkOn(accent)),
      6,
    ),
  // The rim and the sauce go over the bowl's body, and the meat over the sauce; the remainder of
  // 13 makes the pieces lie unevenly.
  rendang: ({ main, accent }) =>
    disc(100, 168, 60, 9, dark(accent, 0.3)) +
    solid('M28 104H172Q168 170 118 172H82Q32 170 28 104Z', accent) +
    disc(100, 104, 72, 20, light(accent, 0.25)) +
    disc(100, 104, 64, 15, dark(main, 0.1)) +
    many(9, n => disc(58 + n * 10.5, 98 + ((n * 7) % 13) - 3, 14, 9, main, n * 41)) +
    leaf(96, 98, -50, 0.8) +
    leaf(104, 98, 62, 0.7) +
    line('M84 72q-8 -12 0 -22t0 -22M116 72q-8 -12 0 -22t0 -22', '#ffffff', 4, 0.55),
  // The side is darker and the lid lighter than the front, which makes the flat shapes read as a
  // box. Both are slanted by the same 26 across and 12 up, so their edges meet.
  tea: ({ main, accent, word }) =>
    solid('M44 62H134V176H44Z', main) +
    flat('M134 62L160 50V162L134 176Z', dark(main, 0.38)) +
    flat('M44 62L72 50H160L134 62Z', light(main, 0.4)) +
    flat('M54 74H124V126H54Z', '#fff8ea') +
    label(word, 89, 101, 58, 17, dark(main, 0.35)) +
    leaf(89, 166, 0, 0.9, accent) +
    leaf(89, 166, -48, 0.8, accent) +
    leaf(89, 166, 48, 0.8, accent) +
    line('M120 62Q132 30 158 40', '#cfc6b5', 1.6) +
    turned(solid('M150 36H170V56H150Z', accent), 12, 160, 46),
  // The label is exactly as wide as the bottle at its default: 100 - 30 = 70 to 100 + 30 = 130.
  // Another width for the bottle needs another label.
  syrup: ({ main, accent, word }) => bottle(main, accent) + sign('#ffffff', 70, 108, 60, 46, word, accent),
  // The straw is one path drawn twice, a thin pale line over a broad red one.
  coconut: ({ main }) =>
    solid('M36 112Q34 62 100 60T164 112Q164 176 100 176T36 112Z', main) +
    disc(100, 74, 40, 13, '#f4f1e4') +
    disc(100, 74, 30, 8.5, '#dfeaf0') +
    line('M108 74L130 22', '#e5484d', 6) +
    line('M108 74L130 22', '#ffffff', 2, 0.6) +
    many(5, n =>
      line(`M${58 + n * 21} ${104 + (n % 2) * 8}q${(n - 2) * 3} 26 ${(2 - n) * 4} 46`, dark(main, 0.3), 2.5, 0.35),
    ),
  // The sack keeps its cream colour; `main` colours only the band with the word and `accent` the
  // seam.
  rice: ({ main, accent, word }) =>
    solid('M58 40Q100 52 142 40L150 62Q162 120 152 168Q100 182 48 168Q38 120 50 62Z', '#f2e9d5') +
    many(10, n => line(`M${56 + n * 9.8} 64Q${52 + n * 10.6} 118 ${56 + n * 9.8} 168`, '#b9a37c', 0.8, 0.35)) +
    line('M52 61Q100 74 148 61', accent, 5) +
    solid('M47 88Q100 100 153 88V146Q100 158 47 146Z', main) +
    label(word, 100, 124, 82, 24, inkOn(main)) +
    turned(
      leaf(100, 88, 0, 0.7, '#d3a637') + leaf(100, 88, -40, 0.7, '#d3a637') + leaf(100, 88, 40, 0.7, '#d3a637'),
      0,
    ),
  // The opening at the handle is painted in cream, not cut out, so the ground doesn't show through
  // it.
  oil: ({ main, accent, word }) =>
    solid('M84 42H112V58Q144 66 144 92V166Q144 176 134 176H62Q52 176 52 166V92Q52 66 84 58Z', main) +
    flat('M122 76H134Q138 78 138 88V124H126V92Q126 82 122 76Z', '#f3efe4') +
    gloss('M60 92Q60 78 70 74V168H62Q60 168 60 164Z', 0.45) +
    solid('M80 24H116V44H80Z', accent) +
    sign('#ffffff', 58, 112, 66, 46, word, accent),
  // The back eggs stand about half a step beside the front ones and show in the gaps. The carton
  // is painted last and hides the lower halves.
  eggs: ({ main, accent }) =>
    many(5, n => disc(48 + n * 26, 106, 14, 19, main)) +
    many(6, n => disc(36 + n * 26, 124, 15, 20, light(main, 0.1))) +
    solid(
      'M16 128Q29 142 42 128T68 128 94 128 120 128 146 128 172 128L182 128 172 170Q170 176 162 176H38Q30 176 28 170Z',
      accent,
    ) +
    many(6, n => flat(`M${24 + n * 26} 140q12 10 24 0l-3 30h-18Z`, dark(accent, 0.2), 0.3)),
  sugar: ({ main }) =>
    many(3, n => {
      // Two lumps stand below, at x = 58 and 142, and the third lies on top of them, so it has to
      // be the last one drawn. The lower ones end at 148 + 28 = 176.
      const [x, y] = n === 2 ? [100, 104] : [58 + n * 84, 148];
      return (
        solid(
          `M${x - 36} ${y - 18}V${y + 16}Q${x - 36} ${y + 28} ${x} ${y + 28}T${x + 36} ${y + 16}V${y - 18}Z`,
          main,
        ) +
        disc(x, y - 18, 36, 11, light(main, 0.25)) +
        line(`M${x - 22} ${y - 18}q22 8 44 0`, dark(main, 0.2), 1.5, 0.4)
      );
    }),
  mango: ({ main, accent }) =>
    disc(64, 134, 40, 32, mixed(main, '#4f9f4a', 0.35), -18) +
    disc(140, 138, 36, 30, main, 20) +
    disc(100, 112, 42, 34, mixed(main, accent, 0.2), -30) +
    gloss('M76 92Q88 80 104 82Q90 88 82 102Z', 0.4) +
    line('M122 84Q130 74 128 62', '#7a5636', 4) +
    leaf(128, 66, 62, 1.6) +
    leaf(128, 66, 8, 1.4),
  // All five turn about one point near the stem, from -14 to 38 degrees in steps of 13. The stem
  // is added after them and covers the place where they meet.
  banana: ({ main }) =>
    many(5, n =>
      turned(
        solid('M96 34Q150 70 134 158Q131 172 122 166Q128 96 88 48Z', main, 20) +
          line('M94 42Q140 84 128 162', dark(main, 0.3), 1.8, 0.4) +
          flat('M122 166Q128 172 133 164L132 156 124 157Z', '#5a4630'),
        n * 13 - 14,
        92,
        40,
      ),
    ) + solid('M82 24H102L104 50H80Z', '#7d7a3a'),
  // A fan from -50 to 46 degrees around a point near the tips, so the stalks spread out above.
  chili: ({ main }) =>
    many(7, n =>
      turned(
        solid('M92 62Q112 58 112 74Q114 130 84 170Q92 120 90 74Z', main, 10) +
          gloss('M97 70Q100 110 94 140Q102 112 103 72Z', 0.4) +
          line('M101 62Q100 48 110 42', '#4f8a3a', 5),
        n * 16 - 50,
        100,
        150,
      ),
    ),
  // The petals are one shape turned eight times by 45 degrees, and the disc after them covers
  // their meeting point. The sticks fan out by only 7 degrees each, from -16 to 12.
  spices: ({ main }) =>
    many(5, n =>
      turned(
        solid('M40 150H160V162Q160 168 154 168H46Q40 168 40 162Z', main, 90) + disc(158, 159, 7, 9, dark(main, 0.3)),
        n * 7 - 16,
        60,
        160,
      ),
    ) +
    many(8, n => turned(solid('M100 96Q92 84 100 66Q108 84 100 96Z', '#7a4a2c'), n * 45, 100, 98)) +
    disc(100, 98, 6, 6, '#4a2c1c') +
    many(10, n => `<circle cx="${40 + ((n * 47) % 122)}" cy="${120 + ((n * 13) % 20)}" r="4" fill="#3b2c28"/>`) +
    leaf(152, 108, 30, 1.6) +
    leaf(48, 112, -34, 1.5),
} satisfies Record<string, Thing>;
