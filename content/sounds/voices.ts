/** The instruments. Each gives the samples of one note, at most about 1 loud. */

export type Voice = "pluck" | "flute" | "bell" | "gong" | "drum" | "block" | "cymbal" | "swoosh" | "rustle";

interface Tone {
  pitch: number;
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

/** How far a note has faded, in powers of e, when its length is over; the rest goes in a short ramp. */
const fading = 3.4;

function render({ length, rate }: Tone, sample: (time: number) => number): Float32Array {
  const out = new Float32Array(Math.ceil(length * rate));
  const ramp = out.length * 0.2;
  for (let i = 0; i < out.length; i++) out[i] = sample(i / rate) * Math.min(1, (out.length - i) / ramp);
  return out;
}

const wave = (hertz: number, time: number) => Math.sin(2 * Math.PI * hertz * time);

/** Partials that fade by themselves: [ratio to the pitch, loudness, how much faster than the length they fade]. */
function partials(tone: Tone, list: readonly (readonly [number, number, number])[], attack = 0.001): Float32Array {
  const audible = list.filter(([ratio]) => tone.pitch * ratio < tone.rate * 0.45);
  return render(tone, (t) => {
    let sum = 0;
    for (const [ratio, loud, speed] of audible) sum += loud * wave(tone.pitch * ratio, t) * Math.exp((-fading * speed * t) / tone.length);
    return sum * Math.min(1, t / attack);
  });
}

/** A plucked silk string: a burst of noise that circles in a delay line and grows duller. */
function pluck(tone: Tone): Float32Array {
  const { pitch, rate, length, seed } = tone;
  const period = rate / pitch - 0.5;
  const line = new Float32Array(Math.floor(period) + 1);
  const random = noise(seed);
  let last = 0;
  for (let i = 0; i < line.length; i++) line[i] = last = 0.55 * random() + 0.45 * last;
  const share = period - Math.floor(period);
  const keep = Math.exp(-fading / (length * pitch));
  let [at, before] = [0, 0];
  return render(tone, () => {
    const next = (at + 1) % line.length;
    const value = line[at]! * share + line[next]! * (1 - share);
    line[at] = keep * 0.5 * (value + before);
    before = value;
    at = next;
    return value * 1.6;
  });
}

function flute(tone: Tone): Float32Array {
  const random = noise(tone.seed);
  let [phase, breath] = [0, 0];
  return render(tone, (t) => {
    const vibrato = 1 + 0.006 * Math.min(1, t * 2) * wave(5.2, t);
    phase += (2 * Math.PI * tone.pitch * vibrato) / tone.rate;
    breath = 0.8 * breath + 0.2 * random();
    const swell = Math.min(1, t / 0.07);
    return swell * (0.6 * Math.sin(phase) + 0.16 * Math.sin(2 * phase) + 0.07 * Math.sin(3 * phase) + 0.07 * breath);
  });
}

const bell = (tone: Tone) =>
  partials(tone, [
    [1, 0.5, 1],
    [2.76, 0.3, 1.7],
    [5.4, 0.16, 2.8],
    [8.93, 0.08, 4],
  ]);

const gong = (tone: Tone) =>
  partials(
    tone,
    [
      [1, 0.45, 0.8],
      [1.49, 0.28, 1],
      [2.03, 0.24, 1.2],
      [2.71, 0.18, 1.5],
      [3.37, 0.14, 1.8],
      [4.62, 0.1, 2.4],
      [6.11, 0.07, 3],
    ],
    0.02,
  );

function drum(tone: Tone): Float32Array {
  const random = noise(tone.seed);
  let [phase, skin] = [0, 0];
  return render(tone, (t) => {
    phase += (2 * Math.PI * tone.pitch * (1 + 0.9 * Math.exp(-t * 28))) / tone.rate;
    skin = 0.75 * skin + 0.25 * random();
    return Math.sin(phase) * Math.exp((-fading * t) / tone.length) + 0.9 * skin * Math.exp(-t * 45);
  });
}

function block(tone: Tone): Float32Array {
  const random = noise(tone.seed);
  return render(tone, (t) => {
    const body = wave(tone.pitch, t) + 0.4 * wave(tone.pitch * 1.52, t);
    return 0.6 * body * Math.exp((-6 * t) / tone.length) + 0.3 * random() * Math.exp(-t * 400);
  });
}

/** Noise through a filter that glides; `curve` gives loudness and the filter's pitch factor over the note (0 to 1). */
function filtered(tone: Tone, width: number, curve: (part: number) => readonly [loud: number, factor: number]): Float32Array {
  const random = noise(tone.seed);
  let [low, band] = [0, 0];
  return render(tone, (t) => {
    const [loud, factor] = curve(t / tone.length);
    const step = 2 * Math.sin(Math.PI * Math.min(0.16, (tone.pitch * factor) / tone.rate));
    low += step * band;
    band += step * (random() - low - width * band);
    return loud * band;
  });
}

const cymbal = (tone: Tone) => filtered(tone, 1.2, (part) => [Math.exp(-5 * part), 1]);
const swoosh = (tone: Tone) => filtered(tone, 0.5, (part) => [Math.sin(Math.PI * part) ** 2 * 0.8, 0.4 + 1.4 * part]);
const rustle = (tone: Tone) =>
  filtered(tone, 1, (part) => [(0.4 + 0.6 * Math.abs(Math.sin(part * 19))) * Math.sin(Math.PI * part) * 0.7, 1]);

export const voices: Record<Voice, (tone: Tone) => Float32Array> = { pluck, flute, bell, gong, drum, block, cymbal, swoosh, rustle };
