/*
 * Builds pictures of goods as strings of SVG markup, one function per item, from the colours and,
 * for some items, the word it is handed. An item's function joins fragments with + or join(''),
 * and SVG paints in document order, so a later fragment covers an earlier one and the order of the
 * terms is part of the drawing. Coordinates are written out by hand in one shared space, with most
 * items centred near x 100. Repeated parts come from callbacks whose arithmetic takes n as
 * counting up from 0. No state is kept between calls.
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
const steel = '#c3cad2';
const rubber = '#2c3442';

/**
 * The tyre is a stroke 6 wide centred on the radius, so at radius 34 it spans 31 to 37, and the
 * thinner rim sits at 29. Spokes run from the centre to that same 29, and nine of them at 40
 * degree steps close the 360 degree circle. The hub comes last to hide where the spokes cross. The
 * radius must stay above 5, or the rim circle gets a negative radius.
 */
const wheel = (x: number, y: number, radius: number, rim: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${rubber}" stroke-width="6"/><circle cx="${x}" cy="${y}" r="${radius - 5}" fill="none" stroke="${rim}" stroke-width="2.4"/>` +
  many(9, n => turned(line(`M${x} ${y}V${y - radius + 5}`, '#9aa3ad', 0.9), n * 40, x, y)) +
  disc(x, y, 4, 4, '#8d97a5');

/**
 * The satisfies clause at the end checks the entries against Thing and gives the destructured
 * parameters their types, while the object keeps its exact keys for callers. Annotating it as a
 * plain Record would lose those keys.
 */
export const gear = {
  // Frame coordinates are tied to the wheels: the path starts at 50,140 and the fork ends at
  // 150,140, the same centres passed to wheel. Moving a wheel means editing the frame path and its
  // pale highlight too. The wheels go first so that the tubes cross over the hubs.
  bicycle: ({ main, accent }) =>
    wheel(50, 140, 34, accent) +
    wheel(150, 140, 34, accent) +
    line('M50 140L82 92H130L102 140ZM82 92L102 140M150 140L128 74', main, 7.5) +
    line('M52 138L82 93H128', light(main, 0.5), 1.8, 0.8) +
    line('M82 92L77 78', steel, 5) +
    line('M64 75H92', rubber, 9) +
    line('M128 76L125 62H144', steel, 5) +
    line('M138 62H150', rubber, 7) +
    disc(102, 140, 10, 10, steel) +
    line('M102 140L112 154M106 155H119', rubber, 4),
  // The whole phone is assembled upright and tilted once at the end, so parts stay aligned
  // whatever the angle. The pale wave repeats the bottom corners of the screen outline exactly;
  // change one and the other must follow, or colour spills over the case. The four icons start at
  // x 74, 88, 102 and 116 and end at 125, inside the screen edge at 133.
  phone: ({ main, accent }) =>
    turned(
      solid('M62 32Q62 20 74 20H126Q138 20 138 32V168Q138 180 126 180H74Q62 180 62 168Z', main) +
        solid(
          'M67 36Q67 26 76 26H124Q133 26 133 36V164Q133 174 124 174H76Q67 174 67 164Z',
          mixed(accent, '#1f3a7a', 0.35),
          60,
        ) +
        flat('M67 124Q100 92 133 130V164Q133 174 124 174H76Q67 174 67 164Z', light(accent, 0.35), 0.75) +
        disc(114, 66, 12, 12, '#ffe08a') +
        `<circle cx="100" cy="34" r="2.6" fill="#10141c"/>` +
        many(4, n => flat(`M${74 + n * 14} 152h9v9h-9Z`, '#ffffff', 0.85)) +
        gloss('M72 32H92L72 96Z', 0.22),
      5,
    ),
  // Left and right cups share one path as two subpaths mirrored about x 100, for example 28
  // against 172, so edits have to be made in pairs. The band is painted before the cups, which
  // hide its ends at y 124.
  headphones: ({ main, accent }) =>
    line('M44 124V104A56 58 0 0 1 156 104V124', dark(main, 0.2), 15) +
    line('M46 112V102A54 56 0 0 1 154 102', light(main, 0.3), 4, 0.7) +
    solid('M28 118Q28 106 42 106H62V170H42Q28 170 28 156ZM172 118Q172 106 158 106H138V170H158Q172 170 172 156Z', main) +
    solid('M58 110H70V166H58ZM130 110H142V166H130Z', '#3a414d') +
    flat('M34 128H42V148H34ZM158 128H166V148H158Z', accent),
  // The icon row runs from x 72 to 128, which centres it on 100. Adding an icon or changing the
  // step of 12 needs a new start value to keep it centred.
  laptop: ({ main, accent }) =>
    solid('M38 42Q38 34 46 34H154Q162 34 162 42V136H38Z', rubber) +
    solid('M44 41H156V130H44Z', mixed(accent, '#2450a8', 0.4), 40) +
    flat('M44 104Q84 70 118 98T156 88V130H44Z', light(accent, 0.4), 0.6) +
    many(5, n => flat(`M${72 + n * 12} 118h8v8h-8Z`, '#ffffff', 0.8)) +
    solid('M16 140H184L178 158Q176 166 166 166H34Q24 166 22 158Z', main, 90) +
    flat('M80 140H120V146H80Z', dark(main, 0.3), 0.6) +
    gloss('M50 44H90L50 110Z', 0.15),
  // Both cones are stacks of discs sharing a centre, painted from the largest to the smallest; in
  // another order the wide discs would bury the small ones.
  speaker: ({ main, accent }) =>
    solid('M52 34Q52 22 64 22H136Q148 22 148 34V164Q148 176 136 176H64Q52 176 52 164Z', main) +
    disc(100, 64, 22, 22, dark(main, 0.45)) +
    disc(100, 64, 12, 12, accent) +
    disc(100, 124, 36, 36, dark(main, 0.5)) +
    `<circle cx="100" cy="124" r="28" fill="none" stroke="${light(main, 0.3)}" stroke-width="2"/>` +
    disc(100, 124, 16, 16, accent) +
    `<circle cx="136" cy="34" r="3" fill="#7fe08a"/>` +
    gloss('M57 34Q57 27 64 27H70V170H64Q57 170 57 162Z', 0.22),
  // The stand reaches up to y 124, behind the pale disc whose lower edge is at 136, so no gap
  // shows. Guard wires are 58 long and end under the outer ring, whose stroke covers radius 57 to
  // 63. Eighteen wires at 20 degrees and four blades at 90 both make a full turn about 100,76, and
  // the hub hides their crossing.
  fan: ({ main, accent }) =>
    disc(100, 168, 44, 9, dark(main, 0.1)) +
    solid('M95 124H105V168H95Z', main) +
    disc(100, 76, 60, 60, light(main, 0.7)) +
    many(4, n => turned(solid('M100 74Q78 60 88 26Q114 26 104 74Z', accent), n * 90, 100, 76)) +
    many(18, n => turned(line('M100 76V18', '#7d8794', 1, 0.55), n * 20, 100, 76)) +
    `<circle cx="100" cy="76" r="60" fill="none" stroke="${main}" stroke-width="6"/><circle cx="100" cy="76" r="38" fill="none" stroke="#7d8794" stroke-width="1.4" opacity=".6"/>` +
    disc(100, 76, 12, 12, main),
  // The accent stripe spans the full body width and is then interrupted by the lens discs, so it
  // must come before them. The flash and the top button come last, over the body edge.
  camera: ({ main, accent }) =>
    solid('M74 52L82 36H118L126 52Z', dark(main, 0.15)) +
    solid('M24 62Q24 50 36 50H164Q176 50 176 62V152Q176 164 164 164H36Q24 164 24 152Z', main) +
    flat('M24 84H176V96H24Z', accent) +
    disc(100, 108, 46, 46, '#aab2bc') +
    disc(100, 108, 39, 39, '#20262f') +
    disc(100, 108, 26, 26, '#35538a') +
    gloss('M84 96Q92 86 106 88Q96 94 92 106Z', 0.6) +
    solid('M138 58H164V74H138Z', '#e8edf2') +
    solid('M36 40H58V52H36Z', '#3a414d'),
  // Seams start at the corners of the central pentagon and run out towards the outer patches.
  // Those patches are shaped by hand to follow the rim of the 72 radius disc, with no clipping, so
  // resizing the ball means redrawing them.
  ball: ({ main, accent }) =>
    disc(100, 104, 72, 72, '#f3f3ee') +
    flat('M100 78L125 96 115 126H85L75 96Z', main) +
    line('M100 78V50M125 96L154 84M115 126L134 152M85 126L66 152M75 96L46 84', '#8d97a5', 2.6) +
    flat(
      'M100 34Q84 34 74 40L100 52 126 40Q116 34 100 34ZM142 162Q130 172 114 175L120 160 134 152ZM58 162Q70 172 86 175L80 160 66 152Z',
      main,
    ) +
    flat('M166 78Q172 94 171 112L155 104 154 84ZM34 78Q28 94 29 112L45 104 46 84Z', accent) +
    gloss('M56 70Q72 46 100 42Q78 54 66 80Z', 0.5),
  // The string grid is a little larger than the head: verticals go from x 66 to 136 while the
  // ellipse ends at 134, and the clip path trims the excess. The clip id and its url reference
  // must match, and since ids are document wide, no other shape on the same page should reuse this
  // one. The shuttlecock is drawn around 0,0 and placed separately, so it does not turn with the
  // racket.
  racket: ({ main, accent }) =>
    turned(
      `<clipPath id="strings"><ellipse cx="100" cy="62" rx="34" ry="44"/></clipPath><g clip-path="url(#strings)">${many(11, n => line(`M${66 + n * 7} 14V110M62 ${18 + n * 9}H138`, '#9aa3ad', 1.2))}</g><ellipse cx="100" cy="62" rx="34" ry="44" fill="none" stroke="${main}" stroke-width="7"/>` +
        solid('M97 106H103V142H97Z', steel) +
        solid('M93 138H107V186H93Z', accent) +
        many(5, n => line(`M93 ${146 + n * 8}L107 ${142 + n * 8}`, dark(accent, 0.4), 1.6, 0.6)),
      28,
    ) +
    moved(
      solid('M-12 -26L12 -26 6 4H-6Z', '#ffffff') +
        line('M-9 -24L-4 2M0 -25V2M9 -24L4 2', '#c3cad2', 1.4) +
        disc(0, 6, 8, 7, '#e5484d'),
      44,
      156,
      1.3,
    ),
  // One dumbbell is modelled around 0,0 and placed twice, the smaller accent one first so that the
  // larger one overlaps it. Rows that mix numbers and strings are inferred as arrays of string or
  // number, so the Number and String calls are there to narrow the values for the type checker;
  // they do not change them.
  dumbbell: ({ main, accent }) =>
    [
      [118, 88, 0.8, accent],
      [90, 144, 1, main],
    ]
      .map(([x, y, scale, colour]) =>
        moved(
          solid('M-44 -6H44V7H-44Z', steel, 90) +
            many(7, n => line(`M${-18 + n * 6} -5V6`, '#8d97a5', 1.4)) +
            solid(
              'M-46 -31Q-46 -34 -42 -34H-30Q-27 -34 -27 -31V32H-46ZM46 -31Q46 -34 42 -34H30Q27 -34 27 -31V32H46Z',
              String(colour),
            ) +
            solid('M-62 -21Q-62 -24 -58 -24H-46V24H-62ZM62 -21Q62 -24 58 -24H46V24H62Z', dark(String(colour), 0.2)),
          Number(x),
          Number(y),
          Number(scale),
        ),
      )
      .join(''),
  // Page lines shrink as they move right, following the slanted edge of the page block: the first
  // is at x 149 from y 40 to 174, the fourth at 156.8 from 44.2 to 171. The title is centred on
  // its plate, 68 to 138 giving 103, and takes its ink from accent because the plate is what lies
  // behind it.
  book: ({ main, accent, word }) =>
    flat('M146 36L158 42V172L146 176Z', '#efe8d8') +
    many(4, n => line(`M${149 + n * 2.6} ${40 + n * 1.4}V${174 - n}`, '#cfc5ad', 0.8)) +
    solid('M44 34Q44 24 54 24H146V176H54Q44 176 44 166Z', main) +
    flat('M44 34Q44 24 54 24H60V176H54Q44 176 44 166Z', dark(main, 0.4), 0.5) +
    flat('M68 40H138V84H68Z', accent) +
    label(word, 103, 62, 58, 17, inkOn(accent)) +
    disc(103, 126, 24, 24, light(main, 0.3)) +
    flat('M103 108L108 121 122 121 111 130 115 143 103 135 91 143 95 130 84 121 98 121Z', accent),
  // The pencils pivot near their lower ends at 155,170, at -2, 7 and 16 degrees, so the tips
  // spread while the bases stay together. The colour list holds three entries for three pencils;
  // the fallback to accent satisfies strict index checks and would only take effect if the count
  // were raised.
  notebook: ({ main, accent, word }) =>
    turned(
      solid('M52 30H138V172H52Z', main) +
        many(10, n => line(`M46 ${40 + n * 14}H60`, '#8d97a5', 3.4)) +
        solid('M72 50H128V86H72Z', '#ffffff') +
        label(word, 100, 68, 46, 13, '#3a414d') +
        line('M74 104H126M74 118H126M74 132H108', light(main, 0.5), 2.4, 0.7),
      -5,
    ) +
    many(3, n =>
      turned(
        solid('M150 52H160V150H150Z', [accent, '#eebc3d', '#3f9b63'][n] ?? accent) +
          solid('M150 52L155 36 160 52Z', '#ecd2a8') +
          flat('M153.4 41L155 36 156.6 41Z', '#2c3442') +
          solid('M150 148H160V160Q155 164 150 160Z', '#e08aa6'),
        n * 9 - 2,
        155,
        170,
      ),
    ),
  // The sixteen keys fill x 66 to 134, the same width as the display above, and the last row ends
  // at y 161, clear of the case edge at 176.
  calculator: ({ main, accent }) =>
    solid('M56 30Q56 22 64 22H136Q144 22 144 30V168Q144 176 136 176H64Q56 176 56 168Z', main) +
    solid('M66 34H134V64H66Z', '#cfe0c8') +
    label('o', 122, 50, 10, 14, '#3a4a3a') +
    many(16, n => {
      // The remainder gives the column and the quotient the row, so n = 5 lands in column 1, row
      // 1, at 84,99. Steps of 18 and 23 leave gaps of 4 and 7 around a 14 by 16 key. Column 3
      // takes the accent colour.
      const [x, y] = [66 + (n % 4) * 18, 76 + Math.floor(n / 4) * 23];
      return solid(`M${x} ${y}h14v16h-14Z`, n % 4 === 3 ? accent : '#f1f2ee');
    }),
  // The bracket arc ends at 138,34 and 62,138, whose midpoint is 100,86, the centre of the globe
  // and of the arc's own rotation. Keep those three in step if the globe moves. At radius 66 the
  // arc clears the 52 radius sphere.
  globe: ({ main, accent }) =>
    disc(100, 170, 42, 7, wood) +
    solid('M95 146H105V168H95Z', wood) +
    `<path d="M138 34A66 66 0 1 1 62 138" fill="none" stroke="${mixed(wood, '#e6c067', 0.4)}" stroke-width="6" stroke-linecap="round" transform="rotate(12 100 86)"/>` +
    disc(100, 86, 52, 52, main) +
    flat(
      'M68 60Q80 44 98 48L104 62 92 72 84 88 70 84ZM112 70Q130 60 144 72L146 94 132 116 120 104ZM86 102L104 106 98 130 86 124Z',
      accent,
    ) +
    gloss('M64 66Q76 44 98 40Q78 54 70 78Z', 0.4),
  // Neighbouring parts overlap by 2 units, the bit ending at x 42 with the chuck starting at 40,
  // and the chuck ending at 58 with the body starting at 56, so no background shows through the
  // joins.
  drill: ({ main, accent }) =>
    solid('M4 80H42V86H4Z', steel, 90) +
    solid('M40 72L58 64V102L40 94Z', '#3a414d') +
    solid('M56 52H150Q166 52 166 70V96Q166 108 152 108H56Z', main, 90) +
    flat('M66 62H132V74H66Z', light(main, 0.5), 0.5) +
    solid('M112 106H150L162 154H122Z', rubber) +
    line('M112 112Q100 118 106 128', '#e5484d', 6) +
    solid('M104 152H176V170Q176 176 168 176H112Q104 176 104 170Z', accent),
  // The coloured grip repeats the lower edge of the wooden handle so the two end on the same
  // curve, and the steel head covers the handle top. Everything turns together, which keeps the
  // upright coordinates easy to edit.
  hammer: ({ main, accent }) =>
    turned(
      solid('M94 60H108L112 178Q101 184 90 178Z', wood) +
        solid('M91 128H111L112 178Q101 184 90 178Z', main) +
        solid('M58 34H116V66H58Q54 66 54 60V40Q54 34 58 34Z', steel, 90) +
        solid('M116 36Q150 30 158 58Q138 50 116 64Z', dark(steel, 0.12), 90) +
        flat('M94 66H108V72H94Z', accent),
      -24,
    ),
  // The lid overhangs the box by 4 on both sides and hides its top edge as well as the handle ends
  // at y 74. The translucent strip straddles the lid's lower edge at y 100 as a shadow, and the
  // latches go over it.
  toolbox: ({ main, accent }) =>
    line('M66 74V50H134V74', rubber, 9) +
    solid('M26 76H174V164Q174 176 162 176H38Q26 176 26 164Z', main) +
    solid('M22 70H178V100H22Z', light(main, 0.12)) +
    flat('M22 98H178V104H22Z', dark(main, 0.5), 0.5) +
    solid('M50 90H72V116H50ZM128 90H150V116H128Z', accent) +
    gloss('M32 108H42V170H38Q32 168 32 162Z', 0.25),
  // The drip has to follow the paint surface disc, since it starts on that surface and runs over
  // the rim and front wall. The band comes next and the word last, with ink chosen for accent
  // because the band is its background.
  paint: ({ main, accent, word }) =>
    line('M44 76Q100 8 156 76', '#9aa3ad', 4) +
    solid('M42 72H158V160Q158 176 100 176T42 160Z', '#e9edf0') +
    disc(100, 72, 58, 15, '#c3cad2') +
    disc(100, 72, 50, 12, main) +
    solid('M62 74Q64 112 72 112T80 84Q84 82 86 96T96 98V76Z', main, 90) +
    solid('M42 118Q100 136 158 118V156Q100 174 42 156Z', accent) +
    label(word, 100, 146, 78, 18, inkOn(accent)),
  // Each rung moves its left end 7.4 outwards for 26 down, close to the slope of the left rail,
  // and its right end by 1. The front rails are painted afterwards so they run over the rung ends.
  ladder: ({ main, accent }) =>
    line('M120 28L160 174', dark(main, 0.25), 7) +
    many(5, n => line(`M${80 - n * 7.4} ${50 + n * 26}H${119 + n * 1}`, light(main, 0.3), 8)) +
    line('M88 28L48 174M112 28L124 174', main, 9) +
    solid('M80 18H122V34H80Z', accent),
  // The full diamond is filled with main and three quarters are then painted over, which leaves
  // the upper left quarter as the only one in plain main. The spars hide the seams. Tail bows
  // alternate between x 92 and 98, starting with accent.
  kite: ({ main, accent }) =>
    line('M100 138Q84 150 100 160T96 186', '#8d97a5', 2) +
    flat('M100 16L162 78 100 146 38 78Z', main) +
    flat('M100 16L162 78H100Z', light(main, 0.25)) +
    flat('M100 78H162L100 146Z', accent) +
    flat('M38 78H100V146Z', light(accent, 0.25)) +
    line('M100 16V146M38 78H162', '#7a563c', 2.4) +
    many(3, n =>
      flat(
        `M${92 + (n % 2) * 6} ${150 + n * 11}l-10 -5v10ZM${92 + (n % 2) * 6} ${150 + n * 11}l10 -5v10Z`,
        n % 2 ? main : accent,
      ),
    ),
  // Limbs and ears come before the body and head, which cover their inner halves. Paired parts use
  // mirrored centres and opposite angles, such as 34 and -34 for the arms.
  teddy: ({ main, accent }) =>
    disc(64, 34, 17, 17, main) +
    disc(136, 34, 17, 17, main) +
    disc(58, 160, 24, 16, main, -16) +
    disc(142, 160, 24, 16, main, 16) +
    disc(48, 118, 14, 24, main, 34) +
    disc(152, 118, 14, 24, main, -34) +
    disc(100, 134, 46, 42, main) +
    disc(100, 138, 28, 27, light(main, 0.45)) +
    disc(100, 64, 48, 42, main) +
    disc(100, 76, 21, 16, light(main, 0.5)) +
    `<circle cx="80" cy="58" r="5" fill="#2c2420"/><circle cx="120" cy="58" r="5" fill="#2c2420"/><ellipse cx="100" cy="70" rx="7" ry="5" fill="#2c2420"/>` +
    line('M100 75V82Q94 88 88 84M100 82Q106 88 112 84', '#2c2420', 2.2) +
    flat('M100 106L76 96V118ZM100 106L124 96V118Z', accent) +
    disc(100, 107, 6, 6, dark(accent, 0.2)),
  // The wheels are centred on the lower edge of the body at y 152 and go last, so they cut into it
  // like wheel arches.
  toyCar: ({ main, accent }) =>
    solid('M62 94Q68 58 90 58H122Q140 58 152 94Z', accent) +
    flat('M74 92Q78 68 92 68H102V92ZM110 68H120Q132 68 140 92H110Z', '#dff0f7') +
    solid('M18 112Q18 92 38 92H158Q182 94 182 118V146Q182 152 176 152H26Q18 152 18 144Z', main, 90) +
    disc(172, 116, 6, 7, '#ffe9a6') +
    [56, 144].map(x => disc(x, 152, 23, 23, rubber) + disc(x, 152, 12, 12, wood) + disc(x, 152, 4, 4, accent)).join(''),
  // Here as const turns the rows into tuples, so x stays a number and colour a string without
  // conversions. The upper row at y 68 plus a block height of 54 gives 122, exactly where the
  // lower row starts. The letter sits at x + 20, y + 27, the middle of the white panel.
  blocks: ({ main, accent }) =>
    (
      [
        [26, 122, main, 'a'],
        [82, 122, '#eebc3d', 'b'],
        [138, 122, accent, 'c'],
        [52, 68, '#3f9b63', 'd'],
        [108, 68, '#e5484d', 'e'],
      ] as const
    )
      .map(
        ([x, y, colour, sign]) =>
          solid(`M${x - 6} ${y}h52v54h-52Z`, colour) +
          flat(`M${x} ${y + 6}h40v42h-40Z`, '#fff', 0.88) +
          label(sign, x + 20, y + 27, 24, 25, dark(colour, 0.1)),
      )
      .join(''),
  // The zero defaults satisfy strict index checks; the listed rows all have three values, so they
  // do not apply. The glint scales with its bubble: for size 14 it is shifted 4.2 up and left with
  // radius 3.5.
  soap: ({ main, accent, word }) =>
    solid('M36 92Q36 74 56 74H150Q170 74 170 92V120Q170 138 150 138H56Q36 138 36 120Z', main, 90) +
    label(word, 103, 106, 78, 17, dark(main, 0.35)) +
    solid('M24 134H176L164 166Q161 174 152 174H48Q39 174 36 166Z', accent, 90) +
    [
      [48, 58, 12],
      [70, 44, 8],
      [140, 54, 14],
      [162, 38, 7],
      [112, 38, 5],
    ]
      .map(
        ([x = 0, y = 0, size = 0]) =>
          `<circle cx="${x}" cy="${y}" r="${size}" fill="#d9f0f7" opacity=".7" stroke="#a9cfdd" stroke-width="1.4"/><circle cx="${x - size * 0.3}" cy="${y - size * 0.3}" r="${size * 0.25}" fill="#fff"/>`,
      )
      .join(''),
  // The word is tinted with a darkened main instead of inkOn, since it sits on the nearly white
  // panel and not on the bottle colour.
  shampoo: ({ main, accent, word }) =>
    solid('M62 66Q62 56 72 56H128Q138 56 138 66V164Q138 176 126 176H74Q62 176 62 164Z', main) +
    solid('M90 36H110V58H90Z', '#e8edf0') +
    solid('M66 22Q66 18 72 18H114V38H86Q66 38 66 30Z', accent) +
    flat('M72 88H128V146H72Z', '#ffffff', 0.9) +
    label(word, 100, 110, 46, 13, dark(main, 0.45)) +
    solid('M100 142Q88 134 100 122Q112 134 100 142Z', accent) +
    gloss('M67 66Q67 61 72 61H76V170H72Q67 168 67 162Z', 0.45),
  // The pale ellipse has a half width of 66, matching the jar from x 34 to 166, so it reads as the
  // open top. The lid turns about its own point, 150,60, leaving the jar upright.
  cream: ({ main, accent, word }) =>
    solid('M34 118H166V158Q166 176 148 176H52Q34 176 34 158Z', main) +
    flat('M50 130H150V160H50Z', '#ffffff', 0.85) +
    label(word, 100, 145, 78, 13, dark(main, 0.5)) +
    disc(100, 118, 66, 15, '#fdfaf5') +
    solid('M64 112Q66 96 84 98Q92 76 108 92Q124 88 134 112Q100 124 64 112Z', '#fffdf8', 90) +
    turned(
      solid('M120 52H186V66H120Z', accent, 90) + solid('M116 46H190V54H116Z', light(accent, 0.2), 90),
      -24,
      150,
      60,
    ),
} satisfies Record<string, Thing>;
