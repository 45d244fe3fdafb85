/** A small synthesiser: recipes are lists of notes, each played by one voice. */
import { voices } from "./voices";
import type { Voice } from "./voices";

export interface Note {
  voice: Voice;
  /** Seconds from the start. */
  at: number;
  /** Hz. */
  pitch: number;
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
  /** Loudest sample, 0 to 1. */
  level?: number;
  /** What rings on past the end sounds at the start again, so that a loop has no seam. */
  loop?: boolean;
}

export function synthesise(recipe: SoundRecipe): Float32Array {
  const { seconds, rate, notes, room = 0.2, level = 0.8, loop = false } = recipe;
  const total = Math.round(seconds * rate);
  const out = new Float32Array(total);
  for (const [index, { voice, at, pitch, length, volume = 1 }] of notes.entries()) {
    const samples = voices[voice]({ pitch, length, rate, seed: index + 1 });
    const start = Math.round(at * rate);
    for (let i = 0; i < samples.length; i++) {
      const place = start + i;
      if (place >= total && !loop) break;
      out[place % total]! += samples[i]! * volume;
    }
  }
  const wet = room > 0 ? echo(out, rate, room, loop) : out;
  if (!loop) fadeOut(wet, rate);
  const peak = wet.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  // Rounded peaks: plucked strings would otherwise be quiet for the sake of a few first samples.
  return peak > 0 ? wet.map((value) => (Math.tanh((2 * value) / peak) / Math.tanh(2)) * level) : wet;
}

/** A few early reflections; enough to set a plucked string in a hall. */
function echo(dry: Float32Array, rate: number, share: number, loop: boolean): Float32Array {
  const wet = dry.slice();
  for (const [delay, gain] of [
    [0.031, 0.5],
    [0.067, 0.42],
    [0.113, 0.34],
    [0.179, 0.26],
    [0.271, 0.18],
  ] as const) {
    const shift = Math.round(delay * rate);
    for (let i = loop ? 0 : shift; i < dry.length; i++) {
      wet[i]! += dry[(i - shift + dry.length) % dry.length]! * gain * share;
    }
  }
  return wet;
}

/** The last 30 ms go to silence, or the cut would click. */
function fadeOut(samples: Float32Array, rate: number): void {
  const length = Math.min(samples.length, Math.round(0.03 * rate));
  for (let i = 0; i < length; i++) samples[samples.length - 1 - i]! *= i / length;
}
