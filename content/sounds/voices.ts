/** The instruments. Each gives the samples of one note, at most about 1 loud, that begin and end in silence. */

export type Voice =
  | "zheng"
  | "pipa"
  | "xiao"
  | "dizi"
  | "erhu"
  | "chime"
  | "bell"
  | "coin"
  | "blade"
  | "gong"
  | "drum"
  | "tom"
  | "block"
  | "cymbal"
  | "swoosh"
  | "paper"
  | "rumble";

interface Tone {
  /** Hz. */
  pitch: number;
  /** Hz that it slides from. */
  from?: number;
  length: number;
  rate: number;
  /** Makes the noise of every note its own, yet the same in every build. */
  seed: number;
}

function noise(seed: number): () => number {
  let state = (seed * 2654435761) >>> 0 || 1;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2147483648 - 1;
  };
}

const turn = 2 * Math.PI;
/** 0 to 1 and level at both ends. */
const smooth = (part: number): number => (part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part));

/** Sample by sample; the last fifth goes to silence. */
function render({ length, rate }: Tone, sample: (time: number) => number): Float32Array {
  const out = new Float32Array(Math.ceil(length * rate));
  for (let i = 0; i < out.length; i++) out[i] = sample(i / rate) * smooth((5 * (out.length - i)) / out.length);
  return out;
}

/** [ratio to the pitch, loudness, share of the length until it is 60 dB quieter] */
type Partial = readonly [ratio: number, loud: number, lasting: number];

/** What is struck or plucked: partials that fade by themselves, and rise in `bloom` seconds, so that nothing clicks. */
function struck(tone: Tone, partials: readonly Partial[], bloom: number): Float32Array {
  const { pitch, length, rate } = tone;
  const out = new Float32Array(Math.ceil(length * rate));
  for (const [ratio, loud, lasting] of partials) {
    const step = (turn * pitch * ratio) / rate;
    if (step > 0.9 * Math.PI) continue;
    // A resonator: two multiplications a sample, until nobody hears it.
    const keep = 10 ** (-3 / (lasting * length * rate));
    const [first, second] = [2 * keep * Math.cos(step), keep * keep];
    let [before, now] = [0, loud * keep * Math.sin(step)];
    const end = Math.min(out.length, lasting * out.length * 1.3);
    for (let i = 0; i < end; i++) {
      out[i]! += before;
      const next = first * now - second * before;
      before = now;
      now = next;
    }
  }
  return render(tone, (time) => out[Math.round(time * rate)]! * smooth(time / bloom));
}

/** A string: where it is plucked decides which partials are missing; high ones fade first, each in two paces. */
function string(tone: Tone, place: number, bright: number): Float32Array {
  const partials = Array.from({ length: 26 }, (_, i): Partial[] => {
    const n = i + 1;
    const ratio = n * Math.sqrt(1 + 0.00012 * n * n);
    const loud = (Math.abs(Math.sin(n * Math.PI * place)) * 0.9) / n ** bright;
    const lasting = 1 / (1 + 0.09 * n ** 1.35);
    if (n > 8) return [[ratio, loud, lasting * 0.9]];
    return [
      [ratio, loud * 0.6, lasting * 0.7],
      [ratio * 1.0006, loud * 0.4, lasting * 1.8],
    ];
  }).flat();
  const out = struck(tone, partials, 0.002);
  return tone.from ? bent(out, tone) : out;
}

/** A string that is pressed after it was plucked: the note is read slower at first. */
function bent(straight: Float32Array, { pitch, from = pitch, rate }: Tone): Float32Array {
  let at = 0;
  return straight.map((_, i) => {
    const [whole, part] = [Math.floor(at), at % 1];
    at += (from / pitch) ** (1 - smooth((i / rate - 0.07) / 0.13));
    return (straight[whole] ?? 0) * (1 - part) + (straight[whole + 1] ?? 0) * part;
  });
}

/** What is blown or bowed: harmonics that swell, slide into their pitch, and tremble when the note lasts. */
function held(
  tone: Tone,
  harmonics: readonly number[],
  { tremble, swell, breath }: { tremble: number; swell: number; breath: number },
): Float32Array {
  const { pitch, from = pitch * 0.985, length, rate, seed } = tone;
  const random = noise(seed);
  const glide = tone.from ? 0.16 : 0.05;
  const heard = harmonics.filter((_, i) => pitch * (i + 1) < rate * 0.42);
  let [phase, air] = [0, 0];
  return render(tone, (time) => {
    const shake = smooth((time - 0.22) / 0.5) * Math.sin(turn * 5.3 * time);
    phase += (turn / rate) * pitch * (from / pitch) ** (1 - smooth(time / glide)) * (1 + tremble * shake);
    air += 0.3 * (random() - air);
    // sin(n x) from the two before it
    const twice = 2 * Math.cos(phase);
    let [before, now, sum] = [0, Math.sin(phase), 0];
    for (const loud of heard) {
      sum += loud * now;
      const next = twice * now - before;
      before = now;
      now = next;
    }
    const arch = 0.8 + 0.2 * Math.sin(Math.PI * Math.min(1, time / length));
    return smooth(time / swell) * arch * (1 + 8 * tremble * shake) * (sum + breath * air);
  });
}

/**
 * A skin over a barrel: its partials are no harmonics, and its pitch drops as the blow dies away. A hard blow strains it:
 * the overtones of that are what a phone's loudspeaker can play of a low drum.
 */
function skin(tone: Tone, slap: number): Float32Array {
  const { pitch, rate, length, seed } = tone;
  const random = noise(seed);
  const modes = [
    [1, 0.62, 1],
    [1.59, 0.4, 0.7],
    [2.14, 0.3, 0.55],
    [2.65, 0.2, 0.45],
    [3.5, 0.22, 0.34],
    [4.83, 0.2, 0.27],
    [6.4, 0.17, 0.22],
    [8.3, 0.13, 0.18],
  ] as const;
  let [phase, stick, body] = [0, 0, 0];
  return render(tone, (time) => {
    phase += (turn / rate) * pitch * (1 + 0.35 * Math.exp(-time * 32));
    stick += 0.35 * (random() - stick);
    body += 0.3 * (stick - body);
    let sum = slap * body * Math.exp(-time * 55);
    for (const [ratio, loud, lasting] of modes) sum += loud * Math.sin(phase * ratio) * Math.exp((-6 * time) / (length * lasting));
    return 0.75 * smooth(time / 0.003) * Math.tanh(2.2 * sum);
  });
}

/** Noise through a filter that glides; `curve` gives loudness and the filter's pitch factor over the note (0 to 1). */
function filtered(tone: Tone, width: number, curve: (part: number) => readonly [loud: number, factor: number]): Float32Array {
  const random = noise(tone.seed);
  let [low, band] = [0, 0];
  return render(tone, (time) => {
    const [loud, factor] = curve(time / tone.length);
    const step = 2 * Math.sin(Math.PI * Math.min(0.16, (tone.pitch * factor) / tone.rate));
    low += step * band;
    band += step * (random() - low - width * band);
    return smooth(time / 0.004) * loud * band;
  });
}

/** Paper is many small cracks, closer together in the middle of the movement. */
function paper(tone: Tone): Float32Array {
  const random = noise(tone.seed + 77);
  let crack = 0;
  return filtered(tone, 0.9, (part) => {
    const move = Math.sin(Math.PI * part);
    if (Math.abs(random()) < 0.012 * move) crack = 0.5 + Math.abs(random());
    crack *= 0.994;
    return [(0.25 + crack) * move, 0.8 + 0.4 * part];
  });
}

const XIAO = [0.72, 0.12, 0.1, 0.025, 0.015];
const DIZI = [0.5, 0.3, 0.2, 0.1, 0.06, 0.03, 0.02];
const ERHU = [0.42, 0.34, 0.25, 0.2, 0.1, 0.07, 0.05, 0.035, 0.02, 0.012];

/** Bars and bowls. */
const CHIME: Partial[] = [
  [1, 0.6, 1],
  [1.003, 0.12, 1],
  [2.76, 0.2, 0.4],
  [5.4, 0.07, 0.18],
];
const BELL: Partial[] = [
  [0.5, 0.14, 1],
  [1, 0.42, 1],
  [1.004, 0.16, 0.9],
  [1.19, 0.12, 0.7],
  [2, 0.2, 0.5],
  [2.74, 0.13, 0.35],
  [4.07, 0.07, 0.2],
];
const COIN: Partial[] = [
  [1, 0.4, 1],
  [1.012, 0.25, 0.9],
  [1.58, 0.3, 0.7],
  [2.31, 0.16, 0.45],
];
const BLADE: Partial[] = [
  [1, 0.2, 0.7],
  [1.41, 0.26, 1],
  [1.43, 0.2, 0.9],
  [1.93, 0.24, 0.8],
  [2.57, 0.2, 0.6],
  [3.14, 0.16, 0.45],
  [3.81, 0.1, 0.3],
];
/** Two beating partials at each place. */
const GONG = [1, 1.47, 1.93, 2.36, 2.81, 3.43, 4.09, 4.87, 5.71, 6.83, 8.19, 9.77].flatMap((ratio, i): Partial[] => [
  [ratio, 0.2 / (1 + 0.1 * i), 1.1 / (1 + 0.22 * i)],
  [ratio * 1.006, 0.12 / (1 + 0.1 * i), 1 / (1 + 0.22 * i)],
]);
const BLOCK: Partial[] = [
  [1, 0.7, 1],
  [1.52, 0.28, 0.6],
  [2.9, 0.1, 0.3],
];

export const voices: Record<Voice, (tone: Tone) => Float32Array> = {
  zheng: (tone) => string(tone, 0.14, 1.25),
  pipa: (tone) => string(tone, 0.09, 1.05),
  xiao: (tone) => held(tone, XIAO, { tremble: 0.006, swell: 0.09, breath: 0.05 }),
  dizi: (tone) => held(tone, DIZI, { tremble: 0.006, swell: 0.045, breath: 0.07 }),
  erhu: (tone) => held(tone, ERHU, { tremble: 0.011, swell: 0.08, breath: 0.025 }),
  chime: (tone) => struck(tone, CHIME, 0.003),
  bell: (tone) => struck(tone, BELL, 0.003),
  coin: (tone) => struck(tone, COIN, 0.002),
  blade: (tone) => struck(tone, BLADE, 0.001),
  gong: (tone) => struck(tone, GONG, 0.025),
  drum: (tone) => skin(tone, 1.6),
  tom: (tone) => skin(tone, 2.6),
  block: (tone) => struck(tone, BLOCK, 0.004),
  cymbal: (tone) => filtered(tone, 1.2, (part) => [Math.exp(-5 * part), 1]),
  swoosh: (tone) => filtered(tone, 0.7, (part) => [Math.sin(Math.PI * part) ** 2, 0.5 + 1.1 * part]),
  paper,
  rumble: (tone) => filtered(tone, 1, (part) => [Math.sin(Math.PI * part) ** 0.7 * (0.8 + 0.2 * Math.sin(part * 23)), 1]),
};
