import { expect, test } from "vitest";
import { play } from "#content/sounds/score";
import { synthesise } from "#content/sounds/synth";
import { encodeWav } from "#content/sounds/wav";
import { AudioConfig } from "../audio/audio_config";
import sounds from "./sounds";

test("every clip of the catalogue exists", () => {
  const made = new Set(sounds.map(({ path }) => path));
  expect(Object.values(AudioConfig).filter((clip) => !made.has(String(clip)))).toEqual([]);
});

test("a clip lasts as long as its header says", () => {
  const notes = play("1 5", { voice: "pluck", home: 294, beat: 0.2 });
  const wav = encodeWav(synthesise({ seconds: 0.5, rate: 8000, notes }), 8000);
  expect(wav.length).toBe(44 + 0.5 * 8000 * 2);
  expect(wav.readUInt32LE(4)).toBe(wav.length - 8);
  expect(wav.readUInt32LE(40) / wav.readUInt32LE(28)).toBe(0.5);
});

test("a loop carries its last note over the seam", () => {
  const notes = [{ voice: "pluck" as const, at: 0.45, pitch: 294, length: 1 }];
  const start = (loop: boolean) =>
    synthesise({ seconds: 0.5, rate: 8000, notes, loop })
      .slice(0, 400)
      .some((value) => Math.abs(value) > 0.05);
  expect([start(false), start(true)]).toEqual([false, true]);
});
