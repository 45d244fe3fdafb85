/** Where the game gets its time and its chance from; the host installs the real sources, tests step their own. */
export interface TimeSource {
  /** The device's date in milliseconds since 1970-01-01 UTC; it may be wrong, and jump at any time. */
  now(): number;
  /** Milliseconds since the start, for spans: nobody can set it. It goes on in the background, but may rest while the device sleeps. */
  elapsed(): number;
  /** A random number from 0 (included) to 1 (excluded). */
  random(): number;
}

const real: TimeSource = {
  now: () => Date.now(),
  elapsed: () => performance.now(),
  random: () => Math.random(),
};

let source: TimeSource = real;

/** Replaces the time and random source; without an argument the real one comes back. */
export function setTimeSource(next: TimeSource = real): void {
  source = next;
}

/** The one clock of the game. */
export const clock = {
  now: (): number => source.now(),
  elapsed: (): number => source.elapsed(),
};

/** The one random source of the game: 0 (included) to 1 (excluded). */
export const random = (): number => source.random();
