/*
 * Makes the sandbox's video clips from code alone, each with a still picture. A clip has a length,
 * a function that draws the picture at a given second and one that makes the sound. The sound goes
 * to a temporary file first; then the pictures are drawn one at a time and fed as raw pixels to
 * ffmpeg, which joins both into an MP4. A picture has to depend on its second and nothing else,
 * because the still is drawn apart from the run of frames. The first word of a clip's name decides
 * its pixel size.
 */
import { spawn } from 'node:child_process';
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { clipShapes } from '../../../sandbox/services/social/shapes.ts';
import { goodsFilms } from '../goods/films.ts';
import { write } from '../kit.ts';
import { people } from '../people.ts';
import { chance, mosque, person, stars } from '../scenery.ts';
import { boat } from '../things.ts';
import { chime, finish, inRoom, mix, rate } from '../voice.ts';
import * as h from './home.ts';
import * as l from './land.ts';
import { bokeh, far, photograph, soft } from './light.ts';

type Clip = {
  seconds: number;
  /** The picture at a second, 1080 wide. */
  frame: (second: number) => string;
  sound: () => Float32Array;
};

const folder = 'sandbox/pictures/clips';
const framesPerSecond = 24;
const many = (count: number, draw: (n: number) => string) => Array.from({ length: count }, (_, n) => draw(n)).join('');
/**
 * SVG applies these from right to left: scale, then turn, then shift. Content drawn around 0 0
 * therefore turns and grows about its own origin, and that origin lands on x y.
 */
const moved = (content: string, x: number, y: number, turn = 0, scale = 1) =>
  `<g transform="translate(${x.toFixed(2)} ${y.toFixed(2)}) rotate(${turn.toFixed(2)}) scale(${scale.toFixed(4)})">${content}</g>`;
/** A number that swings between -1 and 1, once in each period. */
const swing = (second: number, period: number, start = 0) => Math.sin((second / period + start) * Math.PI * 2);

/** Wind, rain or waves: noise without high tones, which swells and fades. */
function rush(seconds: number, dull: number, strength: (second: number) => number): Float32Array {
  const next = chance(seconds * 7 + 1);
  let held = 0;
  return Float32Array.from({ length: Math.ceil(seconds * rate) }, (_, n) => {
    // Each sample moves from the last value towards a new random one by the share dull, which has
    // to lie between 0 and 1. From 0 with dull 0.07, two draws of 1 give 0.07 and then 0.1351. A
    // small share smooths the high tones away but also makes the noise quieter, so the strength
    // may go well above 1, up to 7.4 for the train.
    held += (next() * 2 - 1 - held) * dull;
    return held * strength(n / rate);
  });
}

const wood: [number, number, number][] = [
  [1, 1, 7],
  [3.9, 0.24, 20],
  [9.2, 0.06, 40],
];
const drum: [number, number, number][] = [
  [1, 1, 14],
  [1.6, 0.5, 22],
  [2.4, 0.25, 34],
];

/** The notes of a tuned percussion, one for each beat; 0 is a rest. */
const tune = (beat: number, steps: readonly number[], loud = 1): [number, Float32Array][] =>
  steps.flatMap((step, n) =>
    step
      ? [
          [n * beat, chime(293.7 * 2 ** ((step - 1) / 5), 1.4, wood).map(value => value * loud)] as [
            number,
            Float32Array,
          ],
        ]
      : [],
  );

/**
 * side is the width of the pictures and the height of the square ones. The height a clip draws to
 * must fit the first word of its name: 1920 for upright, 1080 for square, 608 for wide.
 */
const [side, tall, low] = [1080, 1920, 608];

const clips: Record<string, Clip> = {
  'upright-ombak': {
    seconds: 8,
    // Parts added later cover those before them, so the sky comes first and the birds last. The
    // second sheet of water fades in and out over the first every 4 seconds, and the boats rock at
    // the same pace while they drift in opposite directions.
    frame: s =>
      l.air(side, tall, ['#27316b', '#8a4a86', '#ee7a62', '#ffc56e']) +
      moved(l.clouds(1500, 260, 720, 10, '#ffb59a', 6), -210 + s * 12, 0) +
      l.glow(600, 930, 74, '#ffe7a4') +
      l.water(side, 990, tall, ['#d96a5c', '#5b3a6e', '#261f48'], 600, '#ffe2a0') +
      `<g opacity="${(0.5 + swing(s, 4) * 0.5).toFixed(2)}">${l.water(side + 1, 990, tall, ['#d96a5c', '#5b3a6e', '#261f48'], 600, '#ffe2a0')}</g>` +
      moved(boat(0, 0, 2.1, '#3a2440'), 250 + s * 12, 1330 + swing(s, 4) * 9, swing(s, 4, 0.2) * 2.4) +
      moved(boat(0, 0, 1, '#4a2c4c'), 800 - s * 5, 1090 + swing(s, 4, 0.5) * 4, swing(s, 4) * 1.6) +
      moved(l.birds(0, 0, 1.5), 260 + s * 62, 520 - s * 14 + swing(s, 2) * 8),
    // Each pair is a start in seconds and its samples. tune sets its eight steps one second apart
    // to fill the clip, and a 0 starts no note. Step 1 is 293.7 and five steps make an octave, so
    // step 3 is about 387.5 and step 6 would be 587.4.
    sound: () =>
      mix(
        8,
        [0, rush(8, 0.07, s => 1.5 + Math.sin((s / 4) * Math.PI * 2) * 0.9)],
        ...tune(1, [1, 0, 3, 4, 0, 3, 2, 0], 0.3),
      ),
  },
  'upright-hujan': {
    seconds: 6,
    // Each drop draws its random numbers anew in every frame, from a start fixed by n, so it keeps
    // its place and speed only while the calls of next stay in the same order. Speeds are whole, 1
    // to 3, so after 6 seconds each drop is back where it began. With from 500 and speed 2, second
    // 3 gives 2500 % 2000 - 100 = 400.
    frame: s =>
      l.air(side, tall, ['#31465c', '#51677a', '#2a3b4d']) +
      bokeh(side, tall, ['#ffcf7a', '#ff8a6b', '#8fd0ff', '#fff'], 36, 80) +
      `<g stroke="#fff" stroke-width="4" stroke-linecap="round">${many(60, n => {
        const next = chance(n + 3);
        const [x, from, speed] = [next() * side, next() * 2000, 1 + Math.floor(next() * 3)];
        return `<path opacity="${(0.12 + next() * 0.3).toFixed(2)}" d="M${x.toFixed(0)} ${((from + (s / 6) * 2000 * speed) % 2000) - 100}v${(40 + next() * 70).toFixed(0)}"/>`;
      })}</g>` +
      `<path d="M0 1600H1080V1920H0Z" fill="#5b4030"/><path d="M0 1600H1080V1618H0Z" fill="#fff" opacity=".2"/>` +
      `<g transform="translate(560 1680) scale(1.5)"><ellipse cy="18" rx="210" ry="34" fill="#1a0f08" opacity=".4"/><ellipse rx="200" ry="32" fill="#f4efe6"/><path d="M118-160Q200-160 190-96T96-50" fill="none" stroke="#fff" stroke-width="20"/><path d="M-120-190H120L98-18Q0 14-98-18Z" fill="#fff"/><path d="M40-190H120L98-18Q70-4 40 0Z" fill="#000" opacity=".08"/><ellipse cy="-190" rx="120" ry="22" fill="#e9e2d6"/><ellipse cy="-187" rx="106" ry="17" fill="#8a5226"/>${soft(
        many(
          3,
          n =>
            `<path d="M${-46 + n * 46}-215q${(swing(s, 3, n / 3) * 50).toFixed(0)}-70 0-140t${(swing(s, 3, n / 3 + 0.3) * 40).toFixed(0)}-140" fill="none" stroke="#fff" stroke-width="20" opacity=".42"/>`,
        ),
        11,
      )}</g>`,
    sound: () => mix(6, [0, rush(6, 0.6, () => 0.42)], ...tune(0.75, [3, 0, 2, 0, 1, 0, 2, 0], 0.3)),
  },
  'square-kucing': {
    seconds: 5,
    frame: s => {
      // y swings twice as fast as x, so the butterfly flies a figure of eight, between 320 and 920
      // across and 200 and 460 down.
      const [x, y] = [620 + swing(s, 5) * 300, 330 + swing(s, 2.5) * 130];
      const blink = s % 2.5 > 2.3;
      // Squeezing the wings sideways looks like beating. The absolute value doubles the pace to
      // four beats a second, and the 0.35 keeps the wings from vanishing.
      const wing = 0.35 + Math.abs(swing(s, 0.5)) * 0.65;
      return (
        h.wall(side, side, ['#ffdcb0', '#f6b884'], 800, '#d0a070') +
        h.plant(890, 880, 1.3, 'bunga', ['#5f9ea0', '#2f6568']) +
        `<ellipse cx="440" cy="900" rx="340" ry="74" fill="#4f8f9a"/><ellipse cx="440" cy="880" rx="320" ry="58" fill="#7cc0c4"/>` +
        moved(
          h.cat(0, 0, 1.75) +
            (blink
              ? '<g fill="#f0a055"><circle cx="-59" cy="-410" r="27"/><circle cx="59" cy="-410" r="27"/></g><path d="M-84-404q25 16 50 0M34-404q25 16 50 0" fill="none" stroke="#7a4a30" stroke-width="7" stroke-linecap="round"/>'
              : ''),
          440,
          890,
          swing(s, 5, 0.05) * 2,
          1 + swing(s, 2.5) * 0.008,
        ) +
        `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${(swing(s, 2.5) * 14).toFixed(1)})"><g transform="scale(${wing.toFixed(2)} 1)"><path d="M0 0C-30-84-112-84-96-22C-86 14-40 16 0 0C-40 16-74 54-40 74C-14 84 0 40 0 0Z" fill="#7a63d2"/><path d="M0 0C30-84 112-84 96-22C86 14 40 16 0 0C40 16 74 54 40 74C14 84 0 40 0 0Z" fill="#9a86ec"/><circle cx="-62" cy="-34" r="13" fill="#ffd98a"/><circle cx="62" cy="-34" r="13" fill="#ffd98a"/></g><path d="M0-26V40" stroke="#2b2340" stroke-width="10" stroke-linecap="round"/></g>`
      );
    },
    sound: () => mix(5, ...tune(0.3125, [1, 0, 3, 5, 4, 0, 3, 0, 2, 0, 4, 3, 1, 0, 0, 0], 0.8)),
  },
  'wide-kereta': {
    seconds: 7,
    frame: s => {
      // A power above 1 makes the train creep and then rush: halfway through, near is about 0.19
      // and the scale 0.30; at the end they are 1 and 1.21. The same number moves it down the
      // track and strengthens its shaking.
      const near = (s / 7) ** 2.4;
      return (
        l.air(side, low, ['#8fb6d6', '#f7dcb8']) +
        l.glow(760, 150, 34) +
        l.ridge(side, 150, 290, ['#8fa58f', '#6d8a74'], { seed: 13 }) +
        `<path d="M0 280H1080V608H0Z" fill="#7a9a56"/><path d="M500 280H580L980 608H100Z" fill="#a39888"/>${many(
          11,
          n => {
            const along = (n / 10) ** 2;
            return `<rect x="${540 - 25 - along * 330}" y="${284 + along * 310}" width="${50 + along * 660}" height="${4 + along * 20}" fill="#5c4433"/>`;
          },
        )}<path d="M522 280L220 608H262L530 280ZM558 280L860 608H818L550 280Z" fill="#dfe4ea"/>` +
        moved(h.train(0, 0, 1), 540 + swing(s, 0.4) * near * 3, 286 + near * 330, 0, 0.09 + near * 1.12) +
        l.grass(side, low, '#4f7a3a', 54, 11)
      );
    },
    // The rumble grows with the train, from 0.4 to 7.4, and the twelve beats from 0.15 to 0.70,
    // the last one starting at 6.38. The horn is two pitches at once, sounded at 2.4 and again at
    // 3.3.
    sound: () =>
      mix(
        7,
        [0, rush(7, 0.04, s => 0.4 + (s / 7) ** 2 * 7)],
        ...Array.from({ length: 12 }, (_, n): [number, Float32Array] => [
          n * 0.58,
          chime(82, 0.4, drum).map(value => value * (0.15 + n * 0.05)),
        ]),
        ...[
          [2.4, 311],
          [2.4, 392],
          [3.3, 311],
          [3.3, 392],
        ].map(([from = 0, pitch = 0]): [number, Float32Array] => [
          from,
          chime(pitch, 0.75, [
            [1, 0.5, 0.8],
            [2, 0.3, 1],
            [3, 0.16, 1.2],
          ]),
        ]),
      ),
  },
  /** Taking a sample: the swab turns, goes into its tube, and the lid is closed. */
  'wide-usap': {
    seconds: 8,
    frame: s => {
      // Rises from 0 to 1 between seconds 2.5 and 4 and is held at both ends. It lowers the swab
      // from 190 to 370, while 1 - down calms its movement: at 3.25 it stands at 280 with half the
      // swing.
      const down = Math.min(1, Math.max(0, (s - 2.5) / 1.5));
      // Rises from 0 to 1 between seconds 5 and 6, after the swab is down. It brings the lid to
      // the tube, and at 1 the swab is no longer drawn.
      const closed = Math.min(1, Math.max(0, (s - 5) / 1));
      return (
        h.wall(side, low, ['#eaf6fb', '#cfe6f2']) +
        `<path d="M0 500H1080V608H0Z" fill="#9fc3d6"/><path d="M0 500H1080V512H0Z" fill="#fff" opacity=".5"/>` +
        moved(person(0, 0, 2.1, people.ratna), 250, 600, swing(s, 4) * 1.5) +
        (closed < 1
          ? moved(
              `<path d="M0-170V40" stroke="#f4f1ea" stroke-width="12" stroke-linecap="round"/><ellipse cy="58" rx="15" ry="30" fill="#fff"/>`,
              760 + swing(s, 0.8) * 8 * (1 - down),
              190 + down * 180,
              swing(s, 1.6) * 9 * (1 - down),
            )
          : '') +
        `<path d="M712 300H808V470Q808 520 760 520T712 470Z" fill="#e3f6ff" opacity=".82" stroke="#5f8ea6" stroke-width="6"/>` +
        `<path d="M718 410H802V470Q802 514 760 514T718 470Z" fill="#8fd0e8" opacity=".8"/>` +
        moved(
          `<rect x="-58" y="-46" width="116" height="50" rx="12" fill="#1f7a8c"/>`,
          760 + (1 - closed) * 190,
          300 + (1 - closed) * 196,
        )
      );
    },
    sound: () => mix(8, ...tune(0.5, [1, 0, 3, 0, 5, 0, 3, 0, 4, 0, 3, 0, 1, 0, 0, 0], 0.4)),
  },
  'wide-pawai': {
    seconds: 8,
    frame: s =>
      l.air(side, low, ['#10163c', '#3b2f66', '#a8566f']) +
      stars(side, 300, 70) +
      far(mosque(540, 430, 1.25, { wall: '#2c2650', dome: '#3f3568', light: '#ffd98a' }), 2) +
      moved(bokeh(1400, 340, ['#ffb45c', '#ff7a5c', '#ffd98a'], 26, 34), -s * 20, 60) +
      (['fitri', 'eko', 'ratna', 'rizky', 'anisa', 'joko', 'indah', 'wahyu', 'sari'] as const)
        .map((who, n) => {
          // Nine people 170 apart make 1530, the same as the wrap, so whoever leaves on the right
          // comes in on the left without a gap. Another person would need a larger wrap. Taking
          // off 200 puts the jump outside the picture: n 8 at second 5 gives 1635 % 1530 - 200 =
          // -95.
          const x = ((n * 170 + s * 55) % 1530) - 200;
          const step = Math.abs(swing(s, 1, n * 0.37)) * 12;
          return (
            moved(
              `<path d="M62-120L74-330" stroke="#6b4528" stroke-width="12" stroke-linecap="round"/>`,
              x,
              620 - step,
            ) +
            moved(
              `<circle r="110" fill="#ffb45c" opacity=".22"/><path d="M0 30C-44 4-30-44-8-62C-10-38 14-40 12-${(78 + swing(s, 0.5, n * 0.3) * 12).toFixed(0)}C48-44 42 6 0 30Z" fill="#ff8a2c"/><path d="M0 24C-22 8-16-16-2-34C18-16 22 8 0 24Z" fill="#ffe28a"/>`,
              x + 76,
              620 - step - 350,
              swing(s, 1, n * 0.3) * 5,
            ) +
            person(x, 620 - step, 1.35, people[who])
          );
        })
        .join(''),
    sound: () =>
      mix(
        8,
        ...Array.from({ length: 32 }, (_, n): [number, Float32Array] => {
          // Eight loudnesses for a bar of 2 seconds; 32 beats of 0.25 make four bars. The fifth
          // beat of each bar also sounds higher, 168 instead of 118.
          const loud = [1, 0, 0.45, 0.45, 0.9, 0, 0.7, 0.4][n % 8] ?? 0;
          return [n * 0.25, chime(n % 8 === 4 ? 168 : 118, 0.4, drum).map(value => value * loud)];
        }),
        ...tune(0.5, [1, 0, 1, 2, 3, 0, 2, 1, 4, 0, 3, 2, 1, 0, 0, 0], 0.28),
      ),
  },
  'square-lilin': {
    seconds: 6,
    frame: s =>
      h.wall(side, side, ['#33528f', '#7a63b8']) +
      bokeh(side, 760, ['#ffd98a', '#ffb0c4', '#fff', '#9fd8ff'], 40, 46) +
      `<path d="M0 820H1080V1080H0Z" fill="#f4e6d4"/><path d="M0 820H1080V842H0Z" fill="#fff" opacity=".8"/>` +
      h.cake(540, 930, 1.35, ['#ffe9c4', '#f2bf7a'], 5) +
      soft(
        `<circle cx="540" cy="360" r="${(190 + swing(s, 0.75) * 16 + swing(s, 0.4) * 9).toFixed(0)}" fill="#ffdf8a" opacity=".26"/>`,
        26,
      ) +
      many(46, n => {
        const next = chance(n + 11);
        const [x, from, speed, turn] = [next() * side, next() * 1200, 1 + Math.floor(next() * 2), next() * 360];
        const colour = ['#ff6f91', '#ffd34d', '#5cc8e8', '#8fd16a', '#fff'][n % 5];
        // As with the rain, whole speeds bring each piece back to its start after 6 seconds. Its
        // turn, 720 degrees times the speed by then, also ends where it began.
        const y = ((from + (s / 6) * 1200 * speed) % 1200) - 60;
        return `<rect x="-11" y="-6" width="22" height="12" rx="2" fill="${colour}" transform="translate(${(x + swing(s, 3, n / 9) * 26).toFixed(0)} ${y.toFixed(0)}) rotate(${(turn + s * 120 * speed).toFixed(0)}) scale(1 ${(0.25 + Math.abs(swing(s, 1.5, n / 7)) * 0.75).toFixed(2)})"/>`;
      }),
    sound: () => mix(6, ...tune(0.25, [1, 3, 4, 6, 0, 4, 6, 8, 0, 0, 6, 0, 8, 0, 9, 0, 8, 6, 4, 3, 4, 0, 6, 0], 0.7)),
  },
  'upright-layangan': {
    seconds: 8,
    frame: s =>
      l.air(side, tall, ['#2f8ad6', '#8fd0f2', '#eaf7f2']) +
      moved(l.clouds(1700, 160, 1400, 15, '#fff', 12), -300 + s * 26, 0) +
      moved(
        h.kite(0, 0, 1.9, 20, ['#ef4f4a', '#ffc93c']),
        640 + swing(s, 4) * 60,
        640 + swing(s, 8) * 70,
        swing(s, 4, 0.2) * 9,
      ) +
      moved(
        h.kite(0, 0, 0.9, -10, ['#7a5fd0', '#ff9ac0']),
        260 + swing(s, 8, 0.3) * 50,
        380 + swing(s, 4, 0.4) * 30,
        swing(s, 4) * 12,
      ) +
      moved(
        h.kite(0, 0, 0.6, 6, ['#2f9e8f', '#fff']),
        240 + swing(s, 8) * 40,
        1080 + swing(s, 4) * 24,
        swing(s, 2.667) * 10,
      ) +
      l.ridge(side, 1640, tall, ['#6db35c', '#3f8a48'], { seed: 4, steep: 0.4 }) +
      person(760, tall, 1.9, people.rizky) +
      person(470, tall, 1.7, people.sari),
    sound: () =>
      mix(
        8,
        [0, rush(8, 0.05, s => 1 + Math.sin((s / 4) * Math.PI * 2) * 0.6)],
        ...tune(0.5, [5, 0, 6, 0, 8, 0, 6, 5, 0, 0, 4, 0, 5, 0, 3, 0], 0.34),
      ),
  },
  'square-bola': {
    seconds: 5,
    frame: s => {
      // 0 on each whole second, when the ball is on the ground, and 1 halfway between. With it the
      // ball rises from 910 to 350, and its shadow shrinks and grows fainter.
      const up = Math.abs(Math.sin(s * Math.PI));
      return (
        l.air(side, side, ['#ff9f6b', '#ffd59a', '#fff0cf']) +
        l.glow(820, 240, 50) +
        far(l.ridge(side, 420, 620, ['#6d9a5c', '#4d7f48'], { seed: 3, steep: 0.5 }), 4) +
        `<path d="M0 600H1080V1080H0Z" fill="#5fae54"/>${many(6, n => `<path d="M0 ${600 + n * n * 14}H1080V${600 + n * n * 14 + 8 + n * 9}H0Z" fill="#7cc468" opacity=".5"/>`)}` +
        soft(
          `<ellipse cx="600" cy="1010" rx="${(130 - up * 50).toFixed(0)}" ry="24" fill="#173d1a" opacity="${(0.55 - up * 0.3).toFixed(2)}"/>`,
          9,
        ) +
        person(300, side, 2.6, { ...people.budi, top: '#e5484d', collar: '#fff' }) +
        moved(h.football(0, 0, 96), 600, 910 - up * 560, s * 144)
      );
    },
    // The thuds fall on the whole seconds, when up is 0, and the notes on the half seconds, when
    // the ball is highest. A change to the bounce has to move both.
    sound: () =>
      mix(
        5,
        [0, rush(5, 0.04, () => 0.5)],
        ...[0, 1, 2, 3, 4].map((at): [number, Float32Array] => [at, chime(95, 0.4, drum)]),
        ...tune(0.5, [0, 3, 0, 5, 0, 6, 0, 5, 0, 3], 0.25),
      ),
  },
  'upright-masak': {
    seconds: 9,
    // The pot is painted after the spoon and hides its lower end. The spoon's swings across and
    // down are a quarter period apart, so it goes round in a flat ellipse instead of to and fro.
    frame: s =>
      h.wall(side, tall, ['#fff0dc', '#f2cfa4']) +
      `<rect x="70" y="560" width="940" height="34" rx="6" fill="#a8703e"/>` +
      h.plant(220, 560, 0.9, 'lidah') +
      many(
        4,
        n =>
          `<g transform="translate(${430 + n * 150} 560)"><path d="M-52 0V-120Q-52-140-34-140H34Q52-140 52-120V0Z" fill="${['#ffd98a', '#f7b0a0', '#c9e6a0', '#d9c4f0'][n]}"/><rect x="-52" y="-164" width="104" height="28" rx="8" fill="${['#e5484d', '#2f7f95', '#d9822b', '#7a5fd0'][n]}"/></g>`,
      ) +
      moved(person(0, 0, 4.2, people.maya), 540, 1500, swing(s, 3) * 1.2) +
      `<path d="M0 1480H1080V1920H0Z" fill="#8a5a36"/><path d="M0 1480H1080V1504H0Z" fill="#fff" opacity=".35"/>` +
      moved(
        '<path d="M0 60L90-420" stroke="#c98f56" stroke-width="34" stroke-linecap="round"/>',
        560 + swing(s, 1.5) * 110,
        1500 + swing(s, 1.5, 0.25) * 22,
        swing(s, 1.5) * 5,
      ) +
      `<g transform="translate(540 1760)"><path d="M-420-190H-300V-150H-420ZM300-190H420V-150H300Z" fill="#2b313b"/><path d="M-310-250H310L270 0Q0 60-270 0Z" fill="#d9423a"/><path d="M90-250H310L270 0Q180 28 90 38Z" fill="#000" opacity=".13"/><ellipse cy="-250" rx="310" ry="54" fill="#a82a24"/><ellipse cy="-244" rx="282" ry="42" fill="#f2b04a"/>${many(7, n => `<circle cx="${-190 + n * 64 + swing(s, 1.5, n / 7) * 16}" cy="${-246 + swing(s, 1.5, n / 5) * 12}" r="19" fill="${['#5fae4f', '#ee5a41', '#fff'][n % 3]}"/>`)}</g>` +
      soft(
        many(
          4,
          n =>
            `<path d="M${330 + n * 140} 1450q${(swing(s, 3, n / 4) * 80).toFixed(0)}-120 0-240t${(swing(s, 3, n / 4 + 0.3) * 70).toFixed(0)}-240" fill="none" stroke="#fff" stroke-width="40" opacity=".3"/>`,
        ),
        20,
      ),
    sound: () =>
      mix(
        9,
        [0, rush(9, 0.75, s => 0.16 + Math.sin(s * 9) * 0.05)],
        ...tune(0.375, [1, 0, 3, 0, 5, 4, 3, 0, 2, 0, 4, 0, 3, 2, 1, 0, 1, 3, 5, 6, 5, 0, 3, 0], 0.5),
      ),
  },
};

/**
 * Looks at own keys, so a first word such as toString, which objects inherit, does not pass.
 * Afterwards the compiler knows the word as a key of clipShapes.
 */
const isShape = (shape: string): shape is keyof typeof clipShapes => Object.hasOwn(clipShapes, shape);

async function film({ seconds, frame, sound }: Clip, [width, height]: readonly [number, number]): Promise<Uint8Array> {
  const work = await mkdtemp(join(tmpdir(), 'clip-'));
  const [music, ready] = [join(work, 'music.pcm'), join(work, 'ready.mp4')];
  // Writes the bytes behind the samples as they are; giving the samples themselves to Uint8Array
  // would squeeze each into one byte. The whole buffer goes out, so finish has to return an array
  // that fills its buffer. The sound needs a file because the pictures take up ffmpeg's standard
  // input.
  await writeFile(music, new Uint8Array(finish(inRoom(sound(), 0.18, 0.4), 0.7, 0.6).buffer));
  // Raw pixels carry no header, so size, pixel order and rate are stated before the input and must
  // match what frames delivers. -t ends the film at the clip's length, even where a note rings on
  // beyond it.
  const ffmpeg = spawn(
    'ffmpeg',
    [
      ...['-y', '-loglevel', 'error'],
      ...['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${width}x${height}`, '-r', String(framesPerSecond), '-i', '-'],
      ...['-f', 'f32le', '-ar', String(rate), '-ac', '1', '-i', music, '-t', String(seconds)],
      ...['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '27', '-pix_fmt', 'yuv420p', '-profile:v', 'main'],
      ...['-c:a', 'aac', '-b:a', '48k', '-movflags', '+faststart', ready],
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // Listens before the first picture is sent, so that the end of ffmpeg, or a failure to start it,
  // is not missed while the pipeline runs.
  const ended = new Promise<void>((resolve, reject) =>
    ffmpeg
      .once('error', reject)
      .once('exit', code => (code ? reject(new Error(`ffmpeg ended with ${code}`)) : resolve())),
  );
  // Draws a picture when the stream asks for more, so the film is not held in memory as a whole.
  // Without the alpha channel a pixel is three bytes, as rgb24 expects: 6,220,800 for 1080 by
  // 1920.
  const frames = async function* () {
    // 8 seconds make 192 pictures, the last at about 7.958. Second 8 is left out, since it would
    // repeat the first picture in a clip that returns to its start.
    for (let n = 0; n < seconds * framesPerSecond; n++)
      yield await photograph(frame(n / framesPerSecond), [width, height])
        .removeAlpha()
        .raw()
        .toBuffer();
  };
  // The end of the pipeline closes ffmpeg's input, which tells it that the pictures are over. It
  // then still has to finish the file, so the read comes after ended.
  await pipeline(Readable.from(frames()), ffmpeg.stdin);
  await ended;
  const bytes = await readFile(ready);
  await rm(work, { recursive: true });
  return bytes;
}

/** The videos that the sandbox's people post, and those of what they sell; each with its still. */
export function drawClips(): void {
  for (const [name, clip] of Object.entries<Clip>({ ...clips, ...goodsFilms })) {
    const shape = name.split('-')[0] ?? '';
    if (!isShape(shape)) throw new Error(`${name} begins with no shape`);
    const size = clipShapes[shape];
    // Taken a third of the way in, when the movement is under way: second 2 of a clip of 6
    // seconds.
    const still = () => photograph(clip.frame(clip.seconds / 3), size).jpeg({ quality: 82, mozjpeg: true });
    write(`${folder}/${name}.mp4`, () => film(clip, size), ['ffmpeg']);
    write(`${folder}/${name}.jpeg`, () => still().toBuffer());
  }
}
