/*
 * Makes the app's sounds from the synthesiser in `voice.ts`. Each song becomes a long MP3 of the
 * whole tune and a short WAV of its opening, and the message sounds and a silent pair take the
 * same way out. Samples travel as floating-point arrays at `rate` until `mp3` or `wav` encodes
 * them. The work sits in callbacks handed to `write`, so nothing is sung or encoded until `write`
 * calls them. The MP3s need the `lame` command.
 */
import { execFileSync } from 'node:child_process';
import { write } from './kit.ts';
import { chime, finish, inRoom, mix, rate, type Song, sing } from './voice.ts';

const folder = 'src/resource/sounds';

/** A call for each tone that users can choose. Notifications play the part before "|". */
const calls: Record<string, Song> = {
  azan: {
    maqam: 'rast',
    root: 164.8,
    beat: 0.42,
    tune: '1 1 5---~ 4 5--, 1 3 5 6 5~--- 4 3 4-- | , 5 5 8---~ 7 6 5--, 5 6 5 4 3 2 1----',
  },
  pelloran: {
    maqam: 'hijaz',
    root: 155.6,
    beat: 0.46,
    tune: '1 2 3--- 4 3~-- 2 1--, 4 5 6 5 4~--- 3 4-- | , 5 8---~ 7 6 5-- 4 3 2 1----',
  },
  adzanSubuh: {
    maqam: 'nahawand',
    root: 146.8,
    beat: 0.5,
    tune: '5--- 4 3 2~--, 3 4 5---- 6 5-- | , 5 7 8---~ 7 5 4 3 2 1----',
  },
  quistel: {
    maqam: 'bayati',
    root: 174.6,
    beat: 0.38,
    tune: '4 4 5 4 3~--- 2 1--, 1 3 4 5~--- 4 3 4--- | , 4 5 7 8---~ 7 5 4-- 3 2 1----',
  },
  dubaisOne: {
    maqam: 'ajam',
    root: 164.8,
    beat: 0.4,
    tune: '1 3 5--- 5 6 5~--, 5 4 3 4 5---- 3-- | , 5 6 8---~ 6 5 4 3 2 1----',
  },
  bremoti: {
    maqam: 'saba',
    root: 174.6,
    beat: 0.46,
    tune: '3 4 3~--- 2 1--, 3 4 5 4 3---~ 2 3-- | , 4 6 5 4 3---~ 4 3 2 1----',
  },
  sovadine: {
    maqam: 'kurd',
    root: 155.6,
    beat: 0.44,
    tune: '8--- 7 6 5~---, 6 5 4 5---~ 4 3-- | , 4 5 6 5 4 3~--- 2 1----',
  },
  madinaAdzanSubuh: {
    maqam: 'hijaz',
    root: 138.6,
    beat: 0.52,
    tune: '1--- 5---~ 4 5--, 5 6 7 6 5---- | , 8---~ 7 6 5 4 3 2 1----',
  },
  masjidAlHaram: {
    maqam: 'rast',
    root: 146.8,
    beat: 0.5,
    tune: '5 5 8----~ 7 8--, 8 7 6 5~--- 6 5-- | , 5 4 5 6 5~--- 3 2 1----',
  },
  torvelinUvesk: {
    maqam: 'nahawand',
    root: 174.6,
    beat: 0.4,
    tune: '1 5 5---~ 6 5 4 3--, 3 4 5 6~--- 5 4 5-- | , 5 8 7 8---~ 5 4 3 2 1----',
  },
  torvelinUveskAdhan: {
    maqam: 'kurd',
    root: 164.8,
    beat: 0.42,
    tune: '1 1 4---~ 5 4--, 4 5 6 7 6~--- 5 4-- | , 5 7 8---~ 6 5 4 2 1----',
  },
  wendrolo: {
    maqam: 'ajam',
    root: 138.6,
    beat: 0.48,
    tune: '8 7 8---~ 5--, 6 5 4 3~--- 4 5-- | , 5 6 7 8---~ 5 3 2 1----',
  },
  fintorva: {
    maqam: 'bayati',
    root: 146.8,
    beat: 0.46,
    tune: '1 4--- 5 4~--, 5 7 6 5 4---~ 3 4-- | , 4 3 4 5~--- 4 3 2 1----',
  },
  lirabent: {
    maqam: 'saba',
    root: 146.8,
    beat: 0.42,
    tune: '1 2 3 4 3~----, 5 6 5---~ 4 3 4-- | , 5 8---~ 6 5 4 3 2 1----',
  },
};

/**
 * Samples must lie between -1 and 1, which `finish` sees to: 0.5 becomes 16384, but 1.1 would wrap
 * round to a negative number.
 */
const pcm = (sound: Float32Array) => Buffer.from(Int16Array.from(sound, value => Math.round(value * 32767)).buffer);

/**
 * Raw samples carry no header, so the rate in kilohertz, the sample size and mono must be given
 * here. The sound goes in and comes out through pipes; a failing `lame` or more than 1e8 bytes of
 * output throws.
 */
const mp3 = (sound: Float32Array, kilobits: number) =>
  execFileSync(
    'lame',
    ['--quiet', '-r', '-s', String(rate / 1000), '--bitwidth', '16', '-m', 'm', '-b', String(kilobits), '-', '-'],
    { input: pcm(sound), maxBuffer: 1e8 },
  );

/**
 * A sample in one byte, more exact for quiet sounds. It takes half the size of a plain sample, and iOS can play it for
 * notifications.
 */
function muLaw(sample: number): number {
  // Adding 132 keeps the logarithm at 7 or more, and the limit of 32635 keeps the sum within
  // 32767, so the exponent below always fits in 0 to 7.
  const magnitude = Math.min(32635, Math.abs(Math.round(sample * 32767))) + 132;
  const exponent = Math.floor(Math.log2(magnitude)) - 7;
  // Sign, exponent and the four bits after the leading one are packed and then inverted, as mu-law
  // requires. For 0.1 the magnitude is 3409, the exponent 4 and the four bits 10, which gives 74
  // and, inverted, 181.
  return ~((sample < 0 ? 0x80 : 0) | (exponent << 4) | ((magnitude >> (exponent + 3)) & 0x0f)) & 0xff;
}

function wav(sound: Float32Array): Buffer {
  // Keeps one sample of every two. The weighted mean of three neighbours first weakens the highest
  // frequencies, which would otherwise fold back as false tones at half the rate.
  const half = Uint8Array.from({ length: Math.floor(sound.length / 2) - 1 }, (_, n) => {
    const at = (offset: number) => sound[2 * n + offset] ?? 0;
    return muLaw(at(-1) * 0.25 + at(0) * 0.5 + at(1) * 0.25);
  });
  const head = Buffer.alloc(58);
  head.write('RIFF', 0);
  // This size leaves out the first eight bytes of the file, hence 50 rather than the 58 of the
  // whole header.
  head.writeUInt32LE(50 + half.length, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(18, 16);
  head.writeUInt16LE(7, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(rate / 2, 24);
  // Bytes per second equal samples per second, as each mono sample is one byte. For the same
  // reason `half.length` serves as both the sample count and the data size.
  head.writeUInt32LE(rate / 2, 28);
  head.writeUInt16LE(1, 32);
  head.writeUInt16LE(8, 34);
  head.write('fact', 38);
  head.writeUInt32LE(4, 42);
  head.writeUInt32LE(half.length, 46);
  head.write('data', 50);
  head.writeUInt32LE(half.length, 54);
  return Buffer.concat([head, half]);
}

/**
 * Higher partials are weaker and die away sooner: after 0.1 seconds the first still has about 41%
 * of its strength, the last about 6%.
 */
const bell: [number, number, number][] = [
  [1, 1, 9],
  [2.76, 0.25, 16],
  [5.4, 0.08, 28],
];

/** A sound for notifications, which ships in the app itself. Android allows no capitals in its file name. */
const ringing = (name: string, sound: () => Float32Array) =>
  write(`${folder}/ringing/${name.toLowerCase()}.wav`, () => wav(sound()));

const played = (name: string, kilobits: number, sound: () => Float32Array) =>
  write(`${folder}/${name}.mp3`, () => mp3(sound(), kilobits), ['lame']);

/**
 * The second note ends at 0.66 seconds, inside the 0.7 that `mix` keeps; a longer one would be cut
 * off.
 */
const received = () => mix(0.7, [0, chime(784, 0.5, bell)], [0.11, chime(1174.7, 0.55, bell)]);

const sent = () =>
  mix(
    0.3,
    [0, chime(587.3, 0.2, [[1, 1, 26]])],
    [
      0.05,
      chime(880, 0.25, [
        [1, 0.8, 24],
        [2, 0.15, 40],
      ]),
    ],
  );

export function drawSounds(): void {
  for (const [name, song] of Object.entries(calls)) {
    // A tune without "|" would be used whole for the notification too. The long version can keep
    // the mark, since `read` skips it.
    const [opening = ''] = song.tune.split('|');
    played(name, 32, () => finish(inRoom(sing(song), 0.42, 2.2)));
    ringing(name, () => finish(inRoom(sing({ ...song, tune: opening }), 0.38, 1.2)));
  }
  // Half a second of zeros goes straight to the encoders, as there is nothing to make louder or
  // fade.
  const silence = () => new Float32Array(rate / 2);
  ringing('dummy', silence);
  played('dummy', 8, silence);
  played('msgreceived', 48, () => finish(inRoom(received(), 0.2, 0.3), 0.5));
  played('msgsent', 48, () => finish(sent(), 0.42, 0.08));
}
