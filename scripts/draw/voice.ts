/** A small synthesiser: one soft singing voice, and the echo of a room. */

export const rate = 22050;

/** The steps of some maqams, in cents above the root. */
const maqams = {
  rast: [0, 200, 350, 500, 700, 900, 1050, 1200],
  bayati: [0, 150, 300, 500, 700, 800, 1000, 1200],
  hijaz: [0, 100, 400, 500, 700, 800, 1000, 1200],
  saba: [0, 150, 300, 400, 700, 800, 1000, 1200],
  nahawand: [0, 200, 300, 500, 700, 800, 1000, 1200],
  kurd: [0, 100, 300, 500, 700, 800, 1000, 1200],
  ajam: [0, 200, 400, 500, 700, 900, 1100, 1200],
};

export type Song = {
  maqam: keyof typeof maqams;
  /** Frequency of the first step. */
  root: number;
  /** Seconds of one beat. */
  beat: number;
  /** Steps 1 to 8; each "-" holds one for a beat longer, "~" lets it turn around its neighbour, "," takes breath. */
  tune: string;
};

/**
 * Times are in seconds from the start of the song. `cents` counts from the root, but `neighbour`
 * is the distance from this note up to the next step.
 */
type Note = { from: number; until: number; cents: number; neighbour: number; turns: boolean };

function read({ maqam, beat, tune }: Song): { notes: Note[]; breaths: number[]; length: number } {
  const steps = maqams[maqam];
  const notes: Note[] = [];
  const breaths: number[] = [];
  let time = 0.05;
  // Spaces, "|" and anything else that does not match are skipped without taking time.
  for (const [token, step, hold = ''] of tune.matchAll(/([1-8])([-~]*)|,/g)) {
    if (token === ',') {
      breaths.push(time);
      time += beat * 0.9;
    } else if (step) {
      const place = Number(step) - 1;
      // A plain step lasts one beat, so "5---~" lasts four: 1.68 seconds at a beat of 0.42. The
      // "~" adds no time.
      const until = time + beat * (1 + (hold.match(/-/g)?.length ?? 0));
      const cents = steps[place] ?? 0;
      // Step 8 has no step above it in the table, so 1350 stands in and its neighbour is 150 cents
      // higher.
      notes.push({
        from: time,
        until,
        cents,
        neighbour: (steps[place + 1] ?? 1350) - cents,
        turns: hold.includes('~'),
      });
      time = until;
    }
  }
  // The end counts as a breath too, so that the voice starts to fade shortly before it.
  return { notes, breaths: [...breaths, time], length: time };
}

/** The strength of a frequency in a voice that sings "a". */
const throat = (frequency: number) =>
  [
    [650, 110, 1],
    [1080, 130, 0.55],
    [2500, 260, 0.2],
  ].reduce(
    (sum, [centre = 0, width = 1, strength = 0]) => sum + strength / (1 + ((frequency - centre) / width) ** 2),
    0.05,
  );

export function sing(song: Song): Float32Array {
  const { notes, breaths, length } = read(song);
  // The extra 0.4 seconds give the last note room to die away.
  const out = new Float32Array(Math.ceil((length + 0.4) * rate));
  // The second voice is 0.25% higher, so the two drift slowly in and out of step: about once in
  // two seconds at 200 Hz.
  const voices = [
    { phase: 0, detune: 1 },
    { phase: 1, detune: 1.0025 },
  ];
  // These carry over from sample to sample. Starting on the first note's pitch avoids a slide into
  // it, and starting silent avoids a click.
  let [index, cents, loudness] = [0, notes[0]?.cents ?? 0, 0];
  let gains: number[] = [];
  for (let n = 0; n < out.length; n++) {
    const time = n / rate;
    while (notes[index + 1] && time >= (notes[index + 1]?.from ?? 0)) index++;
    const note = notes[index];
    if (!note) break;
    const age = time - note.from;
    // A trembling of 22 cents either way, which sets in 0.35 seconds into a note and is full at
    // 0.75, so short notes stay plain.
    const wave = Math.sin(2 * Math.PI * 5.3 * time) * 22 * Math.min(1, Math.max(0, age - 0.35) * 2.5);
    const turning =
      note.turns && age > 0.25 && age < (note.until - note.from) * 0.7 && Math.sin(2 * Math.PI * 2.9 * age) > 0.15;
    // The pitch glides instead of jumping: each sample closes 0.14% of the gap, so about a third
    // of it is left after 32 milliseconds. The factor, like those for loudness, depends on `rate`.
    cents += (note.cents + (turning ? note.neighbour : 0) - cents) * 0.0014;
    const silent =
      time > note.until || breaths.some(breath => time > breath - 0.12 && time < breath + song.beat * 0.75);
    loudness +=
      ((silent ? 0 : 0.82 + 0.18 * Math.sin(Math.min(1, age) * Math.PI)) - loudness) * (silent ? 0.0005 : 0.0007);
    const pitch = song.root * 2 ** ((cents + wave) / 1200);
    // The throat's shape changes slowly, so its gains are good for a while.
    if (n % 128 === 0)
      gains = Array.from(
        { length: Math.min(28, Math.floor(5200 / pitch)) },
        (_, k) => throat(pitch * (k + 1)) / (k + 1) ** 0.85,
      );
    let sum = 0;
    for (const voice of voices) {
      // The phase is added up rather than worked out from the time, so a change of pitch bends the
      // wave without a jump.
      voice.phase += (2 * Math.PI * pitch * voice.detune) / rate;
      for (let k = 0; k < gains.length; k++) sum += (gains[k] ?? 0) * Math.sin(voice.phase * (k + 1));
    }
    out[n] = sum * loudness;
  }
  return out;
}

/** A bell-like note. */
export function chime(
  frequency: number,
  seconds: number,
  partials: [ratio: number, strength: number, fade: number][],
): Float32Array {
  return Float32Array.from({ length: Math.ceil(seconds * rate) }, (_, n) => {
    const time = n / rate;
    // A rise over the first 4 milliseconds, without which a sudden start could click.
    const start = Math.min(1, time / 0.004);
    return (
      start *
      partials.reduce(
        (sum, [ratio, strength, fade]) =>
          sum + strength * Math.sin(2 * Math.PI * frequency * ratio * time) * Math.exp(-time * fade),
        0,
      )
    );
  });
}

/** Adds sounds together; each begins at its own second. */
export function mix(seconds: number, ...parts: [from: number, sound: Float32Array][]): Float32Array {
  // The length is fixed, so whatever runs past it is cut. Sums may go beyond 1, and `finish`
  // brings them back into range.
  const out = new Float32Array(Math.ceil(seconds * rate));
  for (const [from, sound] of parts) {
    const start = Math.round(from * rate);
    for (let n = 0; n < sound.length && start + n < out.length; n++)
      out[start + n] = (out[start + n] ?? 0) + (sound[n] ?? 0);
  }
  return out;
}

/** A sound in a large stone room, whose echo lasts for `tail` seconds. */
export function inRoom(dry: Float32Array, wet: number, tail: number): Float32Array {
  const out = new Float32Array(dry.length + Math.ceil(tail * rate));
  // The five delays are uneven so that their echoes rarely fall together. `back` is set for a loss
  // of 60 decibels in 0.9 of the tail: a tail of 2.2 gives the first line about 0.90. The tail
  // must be above zero.
  const echoes = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533].map(delay => {
    const size = Math.round(delay * rate);
    return { line: new Float32Array(size), at: 0, dull: 0, back: 10 ** ((-3 * delay) / (tail * 0.9)) };
  });
  const smear = [0.005, 0.0017].map(delay => ({ line: new Float32Array(Math.round(delay * rate)), at: 0 }));
  for (let n = 0; n < out.length; n++) {
    const input = dry[n] ?? 0;
    let room = 0;
    for (const echo of echoes) {
      // The old value must be read before the same place is overwritten. The running mean in
      // `dull` lets high tones fade sooner than low ones.
      const heard = echo.line[echo.at] ?? 0;
      room += heard;
      echo.dull += (heard - echo.dull) * 0.55;
      echo.line[echo.at] = input + echo.dull * echo.back;
      echo.at = (echo.at + 1) % echo.line.length;
    }
    room /= echoes.length;
    for (const step of smear) {
      const held = step.line[step.at] ?? 0;
      // Spreads each echo into many close ones while leaving the balance of low and high tones as
      // it is.
      const next = held - 0.6 * room;
      step.line[step.at] = room + 0.6 * next;
      step.at = (step.at + 1) % step.line.length;
      room = next;
    }
    out[n] = input * (1 - wet) + room * wet;
  }
  return out;
}

/** Makes a sound as loud as possible without distortion, and fades it at the end. */
export function finish(sound: Float32Array, peak = 0.8, fade = 0.3): Float32Array {
  // The tiny starting value prevents a division by zero when the sound is silent.
  const loudest = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 1e-6);
  return sound.map((value, n) => (value / loudest) * peak * Math.min(1, (sound.length - n) / (fade * rate)));
}
