/** A small synthesiser: recipes are lists of notes, each played by one voice. */
import { voices } from "./voices";
import type { Voice } from "./voices";

/** Raise it when the same recipe starts to sound different: files are kept by their recipe. */
export const SYNTHESIS = 3;

export interface Note {
  voice: Voice;
  /** Seconds from the start. */
  at: number;
  /** Hz. */
  pitch: number;
  /** Hz that a string or a wind slides from. */
  from?: number;
  /** Seconds until it has faded. */
  length: number;
  /** 0 to 1, 1 by default. */
  volume?: number;
}

/** Plain data, so that a clip is only computed again when its recipe changes. */
export interface SoundRecipe {
  seconds: number;
  /** Samples a second. */
  rate: number;
  notes: Note[];
  /** Share of echo, 0 to 1. */
  room?: number;
  /** How loud its loudest moment is, in dB below full scale; what sounds alike in the game should be alike in this. */
  loudness?: number;
  /** What rings on past the end sounds at the start again, so that a loop has no seam. */
  loop?: boolean;
}

export function synthesise(recipe: SoundRecipe): Float32Array {
  const { seconds, rate, notes, room = 0.2, loudness = -20, loop = false } = recipe;
  const total = Math.round(seconds * rate);
  const dry = new Float32Array(total);
  for (const [index, { volume = 1, at, voice, ...tone }] of notes.entries()) {
    const samples = voices[voice]({ ...tone, rate, seed: index + 1 });
    const start = Math.round(at * rate);
    for (let i = 0; i < samples.length; i++) {
      const place = start + i;
      if (place >= total && !loop) break;
      dry[place % total]! += samples[i]! * volume;
    }
  }
  const out = through(through(dry, loop, hall(rate, room)), loop, above(35, rate));
  if (!loop) fadeOut(out, rate);
  const gain = 10 ** (loudness / 20) / (loudest(out, rate) || 1);
  return out.map((value) => rounded(value * gain));
}

/** Over a loop a filter runs twice, so that it begins as the end left it. */
function through(samples: Float32Array, loop: boolean, filter: (value: number) => number): Float32Array {
  if (loop) for (const value of samples) filter(value);
  return samples.map(filter);
}

/** Takes away what is lower than `pitch`: a constant offset would click at both ends of a clip. */
function above(pitch: number, rate: number): (value: number) => number {
  const step = 1 - Math.exp((-2 * Math.PI * pitch) / rate);
  let low = 0;
  return (value) => value - (low += step * (value - low));
}

/** A small hall: delay lines that feed each other, duller with each round. */
function hall(rate: number, share: number): (value: number) => number {
  const lines = [0.0233, 0.0297, 0.0341, 0.0389, 0.0437, 0.0499].map((seconds) => new Float32Array(Math.round(seconds * rate)));
  const dull = new Float32Array(lines.length);
  let time = 0;
  return (value) => {
    let sum = 0;
    for (let k = 0; k < lines.length; k++) {
      const line = lines[k]!;
      sum += dull[k]! += 0.55 * (line[time % line.length]! - dull[k]!);
    }
    for (let k = 0; k < lines.length; k++) {
      const line = lines[k]!;
      line[time % line.length] = value + 0.78 * (dull[k]! - (2 * sum) / lines.length);
    }
    time++;
    return value + 0.4 * share * sum;
  };
}

/** The loudest fifth of a second, as ears weigh it: a note of 100 Hz counts 19 dB less than one of 1000. */
function loudest(samples: Float32Array, rate: number): number {
  const [low, deaf] = [above(738, rate), above(108, rate)];
  const heard = samples.map((value) => 1.4 * low(deaf(value)));
  const window = Math.round(0.2 * rate);
  let [power, most] = [0, 0];
  for (let i = 0; i < heard.length; i++) {
    power += heard[i]! ** 2 - (heard[i - window] ?? 0) ** 2;
    most = Math.max(most, power);
  }
  return Math.sqrt(most / window);
}

/** Leaves quiet samples as they are and keeps single high peaks below 0.85. */
function rounded(value: number): number {
  const over = Math.abs(value) - 0.5;
  return over > 0 ? Math.sign(value) * (0.5 + 0.35 * Math.tanh(over / 0.35)) : value;
}

/** The end of a clip goes to silence, or the cut would click. */
function fadeOut(samples: Float32Array, rate: number): void {
  const length = Math.min(samples.length / 8, 0.2 * rate);
  for (let i = 0; i < length; i++) samples[samples.length - 1 - i]! *= Math.sin((Math.PI / 2) * (i / length)) ** 2;
}
