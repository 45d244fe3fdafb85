/** Where the game gets its time and its chance from; the host installs the real sources, tests step their own. */
export interface TimeSource {
  /** Wall-clock time in milliseconds since 1970-01-01 UTC. */
  now(): number;
  /** Real milliseconds since the start; keeps counting in the background. */
  elapsed(): number;
  /** A random number from 0 (included) to 1 (excluded). */
  random(): number;
}

const started = Date.now();
const real: TimeSource = {
  now: () => Date.now(),
  elapsed: () => Date.now() - started,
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
