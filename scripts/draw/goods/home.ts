/*
 * Draws household items as SVG markup, each function assembling its picture from fragments whose
 * order decides what hides what. Small local helpers supply furniture legs, leaves and a flower
 * pot, and the potted items lean on the pot being painted last to cover where the stems meet.
 * Flowers and similar clusters are built once, then rotated or shifted into place. The functions
 * are pure string builders, so the result depends only on the colours and word passed in.
 */
import {
  dark,
  disc,
  flat,
  gloss,
  inkOn,
  label,
  light,
  line,
  many,
  mixed,
  moved,
  solid,
  type Thing,
  turned,
} from './paint.ts';

const wood = '#a8763f';
/**
 * Takes the centre of each leg. For x = 44 the leg is 8 wide at y 148, from 40 to 48, and narrows
 * to 6 at y 176. With no places it yields an empty string.
 */
const legs = (colour: string, ...places: number[]) =>
  places.map(x => solid(`M${x - 4} 148H${x + 4}L${x + 3} 176H${x - 3}Z`, colour)).join('');
/**
 * The base sits at x,y and the leaf grows upwards by long before being turned about that base, so
 * leaves sharing a base fan out from one point. The wide value is the offset of the curve's
 * control points, and a quadratic curve reaches half of that, so wide 24 gives a leaf about 24
 * across in total. The vein stops at 85 percent of the length to stay inside the tip.
 */
const leaf = (x: number, y: number, turn: number, long: number, wide: number, colour: string) =>
  turned(
    solid(
      `M${x} ${y}Q${x - wide} ${y - long * 0.45} ${x} ${y - long}Q${x + wide} ${y - long * 0.45} ${x} ${y}Z`,
      colour,
    ) + line(`M${x} ${y}V${y - long * 0.85}`, light(colour, 0.4), 1.6, 0.6),
    turn,
    x,
    y,
  );
/**
 * The rim spans y 114 to 130 and overlaps the body, which starts at 126. Plants rooted at y 118
 * end behind the rim, so the pot must be appended after them.
 */
const pot = (main: string) =>
  solid('M64 126H136L128 170Q127 176 120 176H80Q73 176 72 170Z', main) +
  solid('M58 114H142V130H58Z', light(main, 0.15));

export const home = {
  // The legs go first and their tops at y 148 vanish behind the seat and arms, leaving only the
  // part below y 160 in view. The cushion is last because it leans on both the back and the seat.
  sofa: ({ main, accent }) =>
    legs('#7a563c', 44, 156) +
    solid('M38 92Q38 72 58 72H142Q162 72 162 92V148H38Z', main, 90) +
    line('M100 78V120', dark(main, 0.3), 2.4, 0.6) +
    solid('M48 116H152Q158 116 158 124V156H42V124Q42 116 48 116Z', light(main, 0.16), 90) +
    line('M100 118V154', dark(main, 0.3), 2.4, 0.6) +
    solid(
      'M22 116Q22 100 38 100T54 116V160H28Q22 160 22 152ZM178 116Q178 100 162 100T146 116V160H172Q178 160 178 152Z',
      dark(main, 0.1),
    ) +
    turned(solid('M60 88H92V120H60Z', accent), -10, 76, 104),
  // The translucent cone of light comes after the stand and base, so it tints them, but before the
  // shade, which covers its upper edge at y 98.
  lamp: ({ main, accent }) =>
    disc(100, 168, 36, 9, dark(accent, 0.2)) +
    solid('M95 92H105V168H95Z', accent) +
    flat('M56 98L30 176H170L144 98Z', '#fff3c4', 0.3) +
    solid('M74 30H126L150 98H50Z', main) +
    flat('M80 36H120L138 92H62Z', '#fff6d6', 0.4) +
    line('M50 98H150M74 30H126', dark(main, 0.25), 3) +
    line('M126 98V118', '#c9a86a', 1.6) +
    disc(126, 120, 3, 3, '#c9a86a'),
  // The backrest is painted after the seat cushion, so the slats, which end at y 104, stand in
  // front of the cushion's rear edge at y 99.
  chair: ({ main, accent }) =>
    line('M62 118L54 174M138 118L146 174M74 118L70 160M126 118L130 160', accent, 7) +
    solid('M56 106H144Q150 106 150 113T144 122H56Q50 122 50 114T56 106Z', accent, 90) +
    disc(100, 108, 44, 9, main) +
    line('M60 108L56 34M140 108L144 34', accent, 7) +
    many(5, n => line(`M${72 + n * 14} 46V104`, mixed(accent, '#ffffff', 0.2), 5)) +
    solid('M50 26Q100 14 150 26V48Q100 38 50 48Z', accent, 90),
  // A remainder of 0 marks 12, 3, 6 and 9, which get longer, thicker, darker ticks: 46 to 57
  // against 46 to 51. The ticks pass no centre to turned, so they rely on its default agreeing
  // with the dial at 100,100. The pin is last to hide the joint of the hands.
  clock: ({ main, accent }) =>
    disc(100, 100, 74, 74, main) +
    disc(100, 100, 62, 62, '#fbfaf5') +
    many(12, n =>
      turned(line(`M100 46V${n % 3 ? 51 : 57}`, n % 3 ? '#9aa1aa' : '#2c3442', n % 3 ? 2.6 : 4.4), n * 30),
    ) +
    line('M100 100L74 80', '#2c3442', 6) +
    line('M100 100L124 62', '#2c3442', 4) +
    line('M100 112L100 58', accent, 2) +
    disc(100, 100, 5, 5, accent) +
    gloss('M50 74Q64 44 98 40Q70 54 58 84Z', 0.4),
  // Both long sides of a stripe bow to the right by the same amount, so it keeps its width of 8
  // while following the curve of the cloth. Stripes start at x 54, 82, 110 and 138.
  pillow: ({ main, accent }) =>
    solid('M34 58Q100 74 166 58Q152 112 168 168Q100 154 32 168Q48 112 34 58Z', main) +
    many(4, n => flat(`M${54 + n * 28} 66q8 46 0 92h8q8 -46 0 -92Z`, accent, 0.75)) +
    line('M40 64Q100 80 160 64M38 162Q100 148 162 162', dark(main, 0.3), 2, 0.4) +
    gloss('M48 72Q70 78 92 78Q64 92 56 120Z', 0.3),
  // There are two nested rotations: petals turn in 60 degree steps around the flower centre at
  // 100,24, then the finished flower swings around 100,84. That second point lies inside the neck,
  // so the stems converge there and the vase, painted afterwards, hides the crossing.
  vase: ({ main, accent }) =>
    [-30, -8, 16, 36]
      .map((turn, n) =>
        turned(
          line('M100 74V26', '#6f8a4a', 3) +
            many(6, petal => turned(disc(100, 14, 4.5, 9, n % 2 ? light(accent, 0.3) : accent), petal * 60, 100, 24)) +
            disc(100, 24, 4.5, 4.5, '#f2c94c'),
          turn,
          100,
          84,
        ),
      )
      .join('') +
    solid('M82 70H118Q114 88 134 108T128 170Q126 176 118 176H82Q74 176 72 170T66 108T82 70Z', main) +
    line('M66 120Q100 132 134 120M65 134Q100 146 135 134', light(main, 0.6), 3, 0.7) +
    gloss('M76 104Q70 120 76 158Q84 130 82 100Z', 0.35),
  // The handle starts at x 150, behind the body that reaches 160. The darker inner ellipse is
  // smaller than the pale one, and the ring left between them forms the rim.
  pan: ({ main, accent }) =>
    solid('M150 104L190 88Q196 86 196 92T192 100L154 118Z', accent) +
    solid('M16 100H160Q156 164 88 166T16 100Z', main) +
    disc(88, 100, 73, 18, light(main, 0.3)) +
    disc(88, 101, 64, 14, dark(main, 0.35)) +
    gloss('M34 98Q60 88 92 89Q60 94 44 104Z', 0.3) +
    solid('M6 96H22V106H6Z', accent),
  // The grey band from y 84 to 94 covers the seam at y 88 where lid and body meet. The panel text
  // is fixed, so this item ignores any word it is given.
  riceCooker: ({ main, accent }) =>
    solid('M36 88H164V158Q164 176 146 176H54Q36 176 36 158Z', main) +
    solid('M38 88Q38 46 100 46T162 88Z', '#f1f3f4', 90) +
    solid('M30 84H170V94H30Z', '#c4cad0') +
    disc(100, 46, 12, 7, dark(main, 0.3)) +
    flat('M72 112H128V160H72Z', '#ffffff', 0.92) +
    disc(100, 124, 6, 6, accent) +
    label('warm', 100, 148, 36, 8, '#5a626c') +
    gloss('M44 98H54V164Q46 162 44 152Z', 0.4),
  // The knives share a pivot at 100,190, below the block, so angles of -20, 0 and 20 spread the
  // blades widely while the handles stay close. Only the middle one, n = 1, takes the accent
  // colour.
  knife: ({ main, accent }) =>
    solid('M40 148H160V164Q160 172 152 172H48Q40 172 40 164Z', '#d9b27c', 90) +
    many(3, n =>
      turned(
        solid('M90 20Q112 44 112 104H90Z', '#dfe5ea') +
          line('M94 30V102', '#ffffff', 2, 0.8) +
          solid('M88 104H114V148Q114 156 101 156T88 148Z', n === 1 ? accent : main) +
          many(2, dot => `<circle cx="101" cy="${118 + dot * 16}" r="2.6" fill="#e8e4da"/>`),
        n * 20 - 20,
        100,
        190,
      ),
    ),
  // The pestle goes first so that the bowl and its opening cover its lower end. The pieces inside
  // step 11 to the right and cycle through three heights: n = 4 lands at 104,107 in accent, turned
  // by 120.
  mortar: ({ main, accent }) =>
    turned(solid('M92 38Q92 26 104 26T116 38L112 112Q104 120 96 112Z', dark(main, 0.15)), 34, 104, 100) +
    solid('M24 104H164Q162 156 128 164L132 176H56L60 164Q26 156 24 104Z', main) +
    disc(94, 104, 70, 20, light(main, 0.2)) +
    disc(94, 106, 56, 14, dark(main, 0.3)) +
    many(7, n => disc(60 + n * 11, 104 + (n % 3) * 3, 7, 4, n % 2 ? '#c8322a' : accent, n * 30)),
  tumbler: ({ main, accent, word }) =>
    solid('M64 58H136L130 168Q129 176 120 176H80Q71 176 70 168Z', main) +
    gloss('M72 62H82L84 170H78Q75 170 75 164Z', 0.4) +
    solid('M60 40Q60 32 68 32H132Q140 32 140 40V60H60Z', accent) +
    solid('M88 20H112V34H88Z', dark(accent, 0.2)) +
    label(word, 101, 116, 48, 15, inkOn(main)),
  // Painted before the body, the handle has both ends, at x 140 and 136, tucked behind the wall
  // that reaches 144. The word is centred on 94, the middle of the body and not of the picture.
  mug: ({ main, accent, word }) =>
    line('M140 88Q176 84 174 116T136 146', dark(main, 0.12), 12) +
    solid('M44 64H144V156Q144 176 124 176H64Q44 176 44 156Z', main) +
    disc(94, 64, 50, 11, light(main, 0.3)) +
    disc(94, 65, 43, 8, '#5a3a26') +
    flat('M44 140H144V150H44Z', accent) +
    label(word, 94, 108, 70, 18, inkOn(main)) +
    gloss('M50 74H59V164Q52 162 50 152Z', 0.4),
  // Plates are stacked from the bottom up, at y 168, 159, 150 and 141, so each one covers the back
  // of the plate below.
  plates: ({ main, accent }) =>
    many(4, n => disc(100, 168 - n * 9, 78, 15, n % 2 ? light(main, 0.25) : main)) +
    disc(100, 136, 74, 14, '#fbfaf6') +
    `<ellipse cx="100" cy="136" rx="66" ry="11" fill="none" stroke="${accent}" stroke-width="3"/>` +
    solid('M58 78H142Q140 122 112 126H88Q60 122 58 78Z', main) +
    disc(100, 78, 42, 11, light(main, 0.35)) +
    disc(100, 79, 35, 8, '#fbfaf6') +
    line('M62 94Q100 108 138 94', accent, 4),
  // The bristle lines start 5 apart and end 8.4 apart, from 80 to 120 at the top and 66 to 133.2
  // at the bottom, which follows the flare of the head without crossing its outline.
  broom: ({ main, accent }) =>
    turned(
      solid('M96 14H104V112H96Z', wood) +
        solid('M82 108H118L124 128H76Z', accent) +
        solid('M76 126H124L138 178Q100 186 62 178Z', main) +
        many(9, n => line(`M${80 + n * 5} 130L${66 + n * 8.4} 176`, dark(main, 0.35), 1.8, 0.5)),
      12,
    ),
  // Side leaves come first and the two upright ones over them. Odd positions, at -30 and 58
  // degrees, get the longer, lighter leaf, so the two sides do not mirror each other.
  plant: ({ main, accent }) =>
    [-58, -30, 30, 58]
      .map((turn, n) => leaf(100, 118, turn, n % 2 ? 84 : 66, 24, n % 2 ? '#3f9b5f' : '#2f7f4f'))
      .join('') +
    leaf(100, 118, -8, 96, 24, '#57b070') +
    leaf(100, 118, 14, 78, 20, mixed('#57b070', accent, 0.12)) +
    pot(main),
  // Spines form a grid of three columns and four rows: n = 7 is column 1, row 2, at 100,82. The
  // last row ends at y 104, above the pot rim at 114.
  cactus: ({ main, accent }) =>
    solid('M82 118V52Q82 32 100 32T118 52V118Z', '#4d9a5f') +
    solid(
      'M118 92H128V72Q128 62 136 62T144 72V92Q144 106 130 106H118ZM82 82H74V66Q74 58 67 58T60 66V84Q60 96 72 96H82Z',
      '#428a54',
    ) +
    many(12, n => line(`M${90 + (n % 3) * 10} ${48 + Math.floor(n / 3) * 17}v5`, '#eef6dc', 1.8)) +
    many(5, n => turned(disc(100, 24, 4, 8, accent), n * 72, 100, 32)) +
    disc(100, 32, 4, 4, '#f6d35a') +
    pot(main),
  // Blooms are modelled around 0,0 so that moved can place and shrink them along the stem, from
  // scale 1 down to 0.82 towards the tip. As main colours the petals, the pot takes accent.
  orchid: ({ main, accent }) =>
    leaf(100, 118, -72, 62, 13, '#3f8f57') +
    leaf(100, 118, 72, 62, 13, '#3f8f57') +
    line('M100 118Q92 60 122 30T168 40', '#6f8a4a', 3.4) +
    [
      [104, 62],
      [112, 38],
      [138, 28],
      [164, 42],
    ]
      .map(([x = 0, y = 0], n) =>
        moved(
          many(5, petal => turned(disc(0, -11, 8, 11, light(main, 0.15)), petal * 72, 0, 0)) +
            disc(0, 2, 4, 5, '#b03a78'),
          x,
          y,
          1 - n * 0.06,
        ),
      )
      .join('') +
    pot(accent),
  // Handle and spout come before the body, which hides where they join it. The accent nozzle has
  // its own rotation to match the slope of the spout.
  wateringCan: ({ main, accent }) =>
    line('M70 78Q72 36 112 40T142 96', dark(main, 0.2), 9) +
    solid('M60 138L30 86 40 80 72 112Z', main) +
    turned(solid('M18 74H52V86H18Z', accent), -30, 35, 80) +
    solid('M58 82H146V164Q146 176 134 176H70Q58 176 58 164Z', main) +
    flat('M58 104H146V114H58Z', accent, 0.9) +
    gloss('M66 90H76V168H72Q66 166 66 160Z', 0.4),
  // Tail, body and head share one fill and no outline, so they merge into a single silhouette, and
  // the face must come after them to be seen. The whiskers can go without a fill setting because
  // straight two-point lines enclose no area.
  cat: ({ main }) =>
    `<path d="M150 172Q186 160 172 118" fill="none" stroke="${main}" stroke-width="14" stroke-linecap="round"/><path d="M54 176C50 130 66 104 100 104S150 130 146 176Z" fill="${main}"/><path d="M58 30 76 50H124L142 30 146 84C146 108 124 120 100 120S54 108 54 84Z" fill="${main}"/><path d="M64 44 74 54 62 62ZM136 44 126 54 138 62Z" fill="#f3b7bd"/><circle cx="82" cy="82" r="6" fill="#2c3442"/><circle cx="118" cy="82" r="6" fill="#2c3442"/><path d="M95 93H105L100 99ZM100 99Q94 107 87 103M100 99Q106 107 113 103" fill="#e8919b" stroke="#8a5a62" stroke-width="2.5" stroke-linejoin="round"/><path d="M62 92 40 88M62 99 42 103M138 92 160 88M138 99 158 103" stroke="#b9c1cc" stroke-width="2.5"/>`,
} satisfies Record<string, Thing>;
