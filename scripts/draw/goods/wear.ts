/*
 * Draws clothes and other personal goods as pieces of SVG, each from a main and an accent colour
 * and in some cases a word. An entry joins its shapes into one string from back to front, so the
 * order of the terms decides what covers what. The shapes share the square of 200 and its standing
 * line near 176, which lets a scene put its shadow under them without knowing the thing. Outlines
 * that also cut a pattern are kept as constants, so that cloth and pattern end at the same edge.
 * Nothing is kept between calls: the same look gives the same string.
 */
import { dark, disc, flat, gloss, inkOn, label, light, line, many, mixed, solid, type Thing, turned } from './paint.ts';

/**
 * Filled as the cloth of both `batik` and `shirt`, and used again to cut the batik pattern.
 * `folds` and the collars are placed by its numbers, so a change here has to be carried over to
 * them.
 */
const shirtPath = 'M70 34L40 50 20 96 48 108 54 88V176H146V88L152 108 180 96 160 50 130 34Q100 54 70 34Z';

/**
 * Both the body of the basket and the edge at which its weave is cut.
 */
const basketPath = 'M36 74H164L152 168Q151 176 142 176H58Q49 176 48 168Z';

/**
 * Faint enough to act as shade on whatever lies below, so it goes after a pattern, not before it.
 * The lines stop at 174, just above the hem of the shirt.
 */
const folds = (colour: string) =>
  line('M62 100Q66 140 60 174M138 100Q134 140 140 174M84 120Q88 150 84 174', dark(colour, 0.3), 2.4, 0.3);

/** A repeated pattern on a cloth, cut to the cloth's outline. */
const woven = (path: string, id: string, content: string) =>
  `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${content}</g>`;

/**
 * An id holds for the whole document, so the colours become part of it; their "#" is dropped
 * because the id is used inside `url(#...)`. For example, "batik" with "#aa0000" and "#00bb00"
 * gives "batikaa000000bb00".
 */
const idFor = (name: string, ...colours: string[]) => `${name}${colours.join('').replaceAll('#', '')}`;

/**
 * Every second row is shifted by half a step, as bricks are. With a step of 25 there are 8 rows of
 * 8; the rows lie at 12.5 to 187.5, and the odd ones start at x = 12.5 instead of 0. What falls
 * outside the cloth is left to the clip.
 */
const grid = (step: number, draw: (x: number, y: number) => string) =>
  many(Math.ceil(200 / step), row =>
    many(Math.ceil(200 / step), column => draw(column * step + (row % 2) * (step / 2), row * step + step / 2)),
  );

export const wear = {
  // The collar, the front edge and the buttons follow the clipped pattern and therefore stay
  // plain. The motif is 62 parts in a hundred cream, so it stays pale even with a dark accent. Its
  // small dot sits 12.5 to the right, halfway to the next motif.
  batik: ({ main, accent }) =>
    solid(shirtPath, main) +
    woven(
      shirtPath,
      idFor('batik', main, accent),
      grid(
        25,
        (x, y) =>
          `<g transform="translate(${x} ${y})"><path d="M0 -10Q8 -8 10 0Q8 8 0 10Q-8 8 -10 0Q-8 -8 0 -10Z" fill="none" stroke="${mixed(accent, '#f3dca6', 0.62)}" stroke-width="2.2"/><path d="M0 -5Q4 0 0 5Q-4 0 0 -5Z" fill="${mixed(accent, '#f3dca6', 0.62)}"/><circle r="1.6" cx="12.5" fill="#f3dca6"/></g>`,
      ),
    ) +
    folds(main) +
    flat('M70 34L84 30 100 54 86 68ZM130 34L116 30 100 54 114 68Z', dark(main, 0.12)) +
    line('M100 56V176', dark(main, 0.45), 2.4) +
    many(5, n => `<circle cx="104" cy="${76 + n * 21}" r="2.6" fill="#f6ead0"/>`),
  // The word gets a width of 38 on a disc 48 wide, which leaves a margin at both sides. Its ink
  // depends on the accent below it, not on the cloth: "#1f9d61" weighs about 113, under the limit
  // of 150, and so gets white letters.
  shirt: ({ main, accent, word }) =>
    solid(shirtPath, main) +
    folds(main) +
    line('M72 36Q100 62 128 36', dark(main, 0.25), 6) +
    line('M42 90L26 96M158 90L174 96', dark(main, 0.2), 2, 0.6) +
    disc(100, 104, 24, 24, accent) +
    label(word, 100, 104, 38, 12, inkOn(accent)),
  // The dark oval is the opening for the face. The wrap across the chest comes after it and is
  // shaded with a turn of 90, so its light falls from above and sets it off from the hanging
  // cloth. The pin must stay last to lie on top.
  scarf: ({ main, accent }) =>
    solid(
      'M100 24Q150 24 152 78Q154 108 170 172Q136 184 120 168Q104 186 76 170Q50 184 30 170Q46 112 48 78Q50 24 100 24Z',
      main,
    ) +
    flat('M100 42Q128 42 128 74Q128 104 100 106T72 74Q72 42 100 42Z', dark(main, 0.5)) +
    solid('M52 92Q98 132 148 92L158 124Q100 156 42 124Z', light(main, 0.1), 90) +
    line(
      'M56 104Q100 138 146 104M48 120Q100 150 152 120M70 150Q74 160 76 168M122 146Q120 158 120 166',
      dark(main, 0.3),
      2,
      0.4,
    ) +
    disc(128, 116, 6, 6, accent),
  // The belt and the hem come after the folds. The belt is opaque and interrupts them; the hem at
  // 0.85 lets them show through a little.
  dress: ({ main, accent }) =>
    solid('M76 26Q100 40 124 26L146 44 168 118 148 124 134 84 156 176H44L66 84 52 124 32 118 54 44Z', main) +
    line('M78 90Q72 140 62 174M100 92V174M122 90Q128 140 138 174', dark(main, 0.3), 2.4, 0.35) +
    flat('M66 80H134L136 90H64Z', accent) +
    flat('M50 160H150L156 176H44Z', accent, 0.85) +
    line('M78 28Q100 44 122 28', accent, 4) +
    many(3, n => `<circle cx="100" cy="${48 + n * 10}" r="2" fill="${light(accent, 0.5)}"/>`),
  // A pile of three folded cloths, drawn from the bottom up so that each laps over the one
  // beneath.
  sarong: ({ main, accent }) =>
    many(3, n => {
      // The steps are 30 but a cloth is 40 high, from y - 6 to y + 34. The lowest, n = 0, spans
      // 136 to 176 and the next 106 to 146, an overlap of 10. From the bottom the colours are
      // main, accent and a lighter main.
      const [y, colour] = [142 - n * 30, n === 1 ? accent : n ? light(main, 0.15) : main];
      return (
        solid(
          `M34 ${y}Q34 ${y - 6} 42 ${y - 6}H158Q166 ${y - 6} 166 ${y}V${y + 26}Q166 ${y + 34} 158 ${y + 34}H42Q34 ${y + 34} 34 ${y + 26}Z`,
          colour,
        ) +
        many(8, row => flat(`M${44 + row * 15} ${y - 6}h4v40h-4Z`, '#ffffff', 0.28)) +
        line(`M36 ${y + 8}H164M36 ${y + 20}H164`, '#ffffff', 2, 0.4)
      );
    }),
  // The band across the chest precedes the front line, which therefore runs over it. The hem and
  // cuffs come last and cover the lower end of that line and the ends of the sleeves.
  jacket: ({ main, accent }) =>
    solid('M66 40L38 54 24 150 46 156 54 100V172H146V100L154 156 176 150 162 54 134 40Z', main) +
    flat('M54 92H146V104H54Z', accent) +
    solid('M68 42Q100 16 132 42L124 66Q100 50 76 66Z', dark(main, 0.15)) +
    line('M100 58V172', '#e3e7ea', 3) +
    line('M66 132L84 140M134 132L116 140', dark(main, 0.4), 3) +
    flat('M54 164H146V172H54ZM24 144L47 150 46 157 23 151ZM176 144L153 150 154 157 177 151Z', dark(main, 0.35)),
  // The handle goes first so that the body and rim hide its ends. The strips change between light
  // and dark by whether row plus column is odd, and the clip trims them to the sloping sides; the
  // accent band is inside the clip for the same reason. The clip's id needs no colours, as its
  // outline is the same for each basket.
  basket: ({ main, accent }) =>
    line('M66 78Q66 26 100 26T134 78', dark(main, 0.25), 8) +
    solid(basketPath, main) +
    woven(
      basketPath,
      'basket',
      many(7, row =>
        many(10, column =>
          flat(
            `M${36 + column * 13} ${82 + row * 14}h9v10h-9Z`,
            (row + column) % 2 ? light(main, 0.38) : dark(main, 0.22),
            0.75,
          ),
        ),
      ) + flat('M30 110H170V124H30Z', accent, 0.85),
    ) +
    solid('M32 68H168V80H32Z', dark(main, 0.12)),
  // One sandal is drawn twice, tilted 8 degrees to either side around (75, 110) and only then
  // shifted. The shifts of -1 and 51 bring the centres to 74 and 126, equally far from the middle
  // at 100.
  sandals: ({ main, accent }) =>
    [0, 1]
      .map(n =>
        turned(
          solid('M54 60Q54 36 74 36T96 62Q96 90 92 112T90 160Q86 176 74 176T58 160Q58 130 54 104T54 60Z', accent) +
            flat(
              'M60 62Q60 44 74 44T90 62Q90 90 86 112T84 158Q80 168 74 168T64 158Q64 130 60 104Z',
              light(accent, 0.4),
            ) +
            line('M75 66Q58 84 58 104M75 66Q92 84 92 104', main, 9),
          n ? 8 : -8,
          n ? 75 : 75,
          110,
        ),
      )
      .map((sandal, n) => `<g transform="translate(${n * 52 - 1} 0)">${sandal}</g>`)
      .join(''),
  // The sole starts at 152 and covers the lower edge of the upper, which ends at 156. Both are
  // shaded with a turn of 90, because a shoe is a lying shape lit from above.
  shoes: ({ main, accent }) =>
    solid('M26 96Q52 106 68 84L94 106Q124 126 164 130Q180 134 178 156H26Z', main, 90) +
    flat('M26 98Q40 104 50 100V154H26Z', dark(main, 0.3), 0.45) +
    line('M62 146Q92 118 128 128', accent, 8) +
    solid('M24 152H180V164Q178 176 168 176H34Q24 176 24 166Z', '#f4f4f1', 90) +
    line('M28 166H176', '#c9ccd0', 2) +
    line('M82 98L70 110M95 108L83 121M109 117L99 130', '#ffffff', 4.5) +
    gloss('M140 130Q164 132 172 144Q156 138 138 138Z', 0.35),
  // The case covers the inner ends of both straps. A single mark at the top is turned by 30
  // degrees for each hour around (100, 100), the default centre of `turned`, so the dial has to
  // stay there. Every third mark is 7 long, the others 3.
  watch: ({ main, accent }) =>
    solid('M80 22H120L126 74H74Z', main) +
    solid('M74 126H126L120 178H80Z', main) +
    many(3, n => `<circle cx="100" cy="${144 + n * 9}" r="2.2" fill="${dark(main, 0.5)}"/>`) +
    solid('M142 94H150V106H142Z', '#9aa3ad') +
    disc(100, 100, 45, 45, '#c3cad2') +
    disc(100, 100, 37, 37, '#fbfaf6') +
    many(12, n => turned(line(`M100 68V${n % 3 ? 71 : 75}`, '#3a4250', 2.4), n * 30)) +
    line('M100 100V78M100 100L116 108', '#2c3442', 4) +
    line('M100 100L88 118', accent, 2) +
    `<circle cx="100" cy="100" r="3.4" fill="${accent}"/>`,
  // The fringe at both ends runs from x = 52 to 148, inside the mat's 48 to 152. The smaller dark
  // niche on the pale one leaves a border of the pale colour, and the lamp overlaps the end of its
  // cord by 2, so that no gap shows.
  prayerMat: ({ main, accent }) =>
    solid('M48 24H152V168H48Z', main) +
    many(17, n => line(`M${52 + n * 6} 168V176M${52 + n * 6} 24V17`, light(main, 0.6), 2)) +
    `<path d="M57 33H143V159H57Z" fill="none" stroke="${mixed(accent, '#f0d48a', 0.7)}" stroke-width="4"/>` +
    many(11, n => `<circle cx="${62 + n * 7.6}" cy="153" r="1.8" fill="#f0d48a"/>`) +
    flat('M70 146V92C70 72 92 66 100 48C108 66 130 72 130 92V146Z', mixed(accent, '#f0d48a', 0.7)) +
    flat('M80 146V96C80 82 95 78 100 66C105 78 120 82 120 96V146Z', dark(main, 0.15)) +
    line('M100 80V104', '#f0d48a', 2) +
    disc(100, 112, 8, 10, '#f0d48a') +
    flat('M84 146Q88 128 100 128T116 146Z', '#f0d48a', 0.8),
  // The ring closes above the tassel, whose knot starts at 144, where it meets the lowest beads;
  // its threads spread out down to 176.
  beads: ({ main, accent }) =>
    many(33, n => {
      // Starts at the top and goes clockwise, hence the sine for x and the minus before the
      // cosine. Beads 0, 11 and 22 take the accent and divide the ring into thirds; bead 11 is at
      // 120 degrees, about (154, 113).
      const turn = (n / 33) * Math.PI * 2;
      return disc(100 + Math.sin(turn) * 62, 86 - Math.cos(turn) * 54, 7, 7, n % 11 ? main : accent);
    }) +
    solid('M96 144H104V154H96Z', accent) +
    many(5, n => line(`M100 154Q${92 + n * 4} 164 ${90 + n * 5} 176`, accent, 2.6)),
  // The darker ellipse on the lighter one leaves a rim around the opening. The sine lowers the
  // diamonds from 136 at the sides to 148 in the middle, so that the row follows the round front.
  cap: ({ main, accent }) =>
    solid('M36 84Q36 64 100 64T164 84V148Q164 168 100 168T36 148Z', main) +
    disc(100, 84, 64, 20, light(main, 0.12)) +
    disc(100, 86, 54, 14, dark(main, 0.25)) +
    many(9, n =>
      flat(`M${42 + n * 12.6} ${136 + Math.sin((n / 8) * Math.PI) * 12}l7 -9 7 9 -7 9Z`, mixed(accent, '#f0d48a', 0.5)),
    ) +
    line('M37 128Q100 152 163 128', mixed(accent, '#f0d48a', 0.5), 2),
  // The strip along the spine ends at 60, so the ornaments are centred on 105, the middle of the
  // rest of the cover, not on 100. Two squares, one turned by 45 degrees around their common
  // centre, form a star of eight points.
  quran: ({ main }) =>
    flat('M150 40L160 46V170L150 176Z', dark(main, 0.45)) +
    solid('M46 32Q46 26 54 26H150V176H54Q46 176 46 168Z', main) +
    flat('M46 32Q46 26 54 26H60V176H54Q46 176 46 168Z', dark(main, 0.4), 0.5) +
    `<path d="M68 36H142V166H68Z" fill="none" stroke="#e6c067" stroke-width="3.4"/>` +
    [0, 45]
      .map(turn =>
        turned(`<path d="M85 81H125V121H85Z" fill="none" stroke="#e6c067" stroke-width="3.4"/>`, turn, 105, 101),
      )
      .join('') +
    disc(105, 101, 11, 11, '#e6c067') +
    [44, 158].map(y => many(5, n => `<circle cx="${81 + n * 12}" cy="${y}" r="2" fill="#e6c067"/>`)).join(''),
  // The lower cloth begins at 138 and hides the bottom edge of the upper one at 142, so the two
  // read as layers.
  mukena: ({ main, accent }) =>
    solid('M100 22Q140 24 144 70Q150 104 168 122Q158 140 130 142H70Q42 140 32 122Q50 104 56 70Q60 24 100 22Z', main) +
    flat('M100 40Q124 42 124 68T100 96T76 68T100 40Z', dark(main, 0.42)) +
    solid('M52 138H148L160 176H40Z', light(main, 0.1)) +
    line('M34 122Q70 146 100 140T166 122', accent, 6) +
    line('M42 170H158', accent, 6) +
    many(8, n => `<circle cx="${50 + n * 14}" cy="160" r="3" fill="${accent}" opacity=".6"/>`),
  // Glass, neck and plate have fixed colours; `main` is only the filling and `accent` the cap. The
  // letters keep one dark ink because the plate behind them is nearly white whatever the look.
  perfume: ({ main, accent, word }) =>
    solid('M52 78H148Q156 78 156 88V164Q156 176 144 176H56Q44 176 44 164V88Q44 78 52 78Z', '#e8eef2') +
    solid('M54 104H146V160Q146 168 138 168H62Q54 168 54 160Z', main) +
    gloss('M52 86H62V168H56Q52 166 52 160Z', 0.6) +
    solid('M82 62H118V80H82Z', '#cfae62') +
    solid('M76 26H124V64H76Z', accent) +
    flat('M66 112H134V148H66Z', '#ffffff', 0.92) +
    label(word, 100, 130, 58, 15, '#4a4238'),
  // The handle goes first, as its ends at 54 must vanish behind the body, which starts at 46. The
  // front pocket follows the side pockets, and the clasp lies over its seam.
  bag: ({ main, accent }) =>
    line('M76 54Q76 24 100 24T124 54', dark(main, 0.3), 7) +
    solid('M52 72Q52 46 80 46H120Q148 46 148 72V164Q148 176 136 176H64Q52 176 52 164Z', main) +
    solid(
      'M38 110Q38 102 46 102H54V160H46Q38 160 38 152ZM162 110Q162 102 154 102H146V160H154Q162 160 162 152Z',
      dark(main, 0.2),
    ) +
    solid('M62 112H138V160Q138 168 130 168H70Q62 168 62 160Z', light(main, 0.12)) +
    line('M62 122H138M66 82H134', dark(main, 0.45), 2.6) +
    solid('M92 116H108V132H92Z', accent) +
    flat('M88 82h24v6h-24Z', accent),
} satisfies Record<string, Thing>;
