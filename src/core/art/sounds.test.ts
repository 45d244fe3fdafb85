import { expect, test } from "vitest";
import { synthesise } from "#content/sounds/synth";
import { AudioConfig } from "../audio/audio_config";
import sounds from "./sounds";

test("every clip of the catalogue exists", () => {
  const made = new Set(sounds.map(({ path }) => path));
  expect(Object.values(AudioConfig).filter((clip) => !made.has(String(clip)))).toEqual([]);
});

test("a loop carries its last note over the seam", () => {
  const notes = [{ voice: "pluck" as const, at: 0.45, pitch: 294, length: 1 }];
  const start = (loop: boolean) =>
    synthesise({ seconds: 0.5, rate: 8000, notes, loop })
      .slice(0, 400)
      .some((value) => Math.abs(value) > 0.05);
  expect([start(false), start(true)]).toEqual([false, true]);
});
