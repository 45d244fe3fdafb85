import { expect, test } from "vitest";
import { synthesise } from "#content/sounds/synth";
import { type Voice, voices } from "#content/sounds/voices";
import { AudioConfig } from "../audio/audio_config";
import music from "./music";
import sounds from "./sounds";

test("every clip of the catalogue exists", () => {
  const made = new Set([...music, ...sounds].map(({ path }) => path));
  expect(Object.values(AudioConfig).filter((clip) => !made.has(String(clip)))).toEqual([]);
});

test("a loop carries its last note over the seam", () => {
  const notes = [{ voice: "zheng" as const, at: 0.45, pitch: 294, length: 1 }];
  const start = (loop: boolean) =>
    synthesise({ seconds: 0.5, rate: 8000, notes, loop })
      .slice(0, 400)
      .some((value) => Math.abs(value) > 0.05);
  expect([start(false), start(true)]).toEqual([false, true]);
});

test.each(Object.keys(voices) as Voice[])("a clip of the voice %s begins and ends in silence, around zero, below full scale", (voice) => {
  const clip = synthesise({ seconds: 0.5, rate: 22050, loudness: -12, notes: [{ voice, at: 0, pitch: 440, length: 1 }] });
  const peak = Math.max(...clip.map(Math.abs));
  expect(peak).toBeGreaterThan(0.1);
  expect(peak).toBeLessThan(0.86);
  for (const end of [clip.at(0)!, clip.at(-1)!]) expect(Math.abs(end)).toBeLessThan(0.01);
  expect(Math.abs(clip.reduce((sum, value) => sum + value, 0) / clip.length)).toBeLessThan(0.002);
});

test.each(["drum", "tom"] as const)("a low %s is loud enough for a phone's loudspeaker without filling all the room", (voice) => {
  const clip = synthesise({ seconds: 0.6, rate: 22050, loudness: -25, notes: [{ voice, at: 0, pitch: 80, length: 0.6 }] });
  expect(Math.max(...clip.map(Math.abs))).toBeLessThan(0.75);
});
