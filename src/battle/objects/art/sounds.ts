/** What units and towers sound like. Many sound at once, so they are short and quiet. */
import { sound } from "#content/art/api";
import { note } from "#content/sounds/score";
import type { SoundRecipe } from "#content/sounds/synth";
import type { Voice } from "#content/sounds/voices";

type Stroke = Parameters<typeof note>;

function clip(loudness: number, ...strokes: Stroke[]): SoundRecipe {
  const notes = strokes.map((stroke) => note(...stroke));
  return { seconds: Math.max(...notes.map(({ at, length }) => at + length)) + 0.05, rate: 22050, room: 0.1, loudness, notes };
}
const strike = (...strokes: Stroke[]): SoundRecipe => clip(-29, ...strokes);
const event = (...strokes: Stroke[]): SoundRecipe => clip(-25, ...strokes);

/** A beam's hum: the same sound over and over, each blending into the next. */
function hum(voice: Voice, pitches: number[]): SoundRecipe {
  const step = 0.3;
  return {
    ...clip(-34, ...pitches.map((pitch, i): Stroke => [voice, i * step, pitch, 3 * step])),
    seconds: pitches.length * step,
    loop: true,
  };
}

/** Drums and a gong for every general; what is heard with them tells his kind. */
const entrance = (...own: Stroke[]): SoundRecipe =>
  event(["drum", 0, 92, 0.4, 0.8], ["drum", 0.16, 92, 0.45], ["gong", 0.17, 247, 0.9, 0.4], ...own);
const fall = (...own: Stroke[]): SoundRecipe => event(...own, ["drum", 0.05, 76, 0.6, 0.8], ["gong", 0.08, 147, 1.1, 0.5]);

const clips: Record<string, SoundRecipe> = {
  yx_born_soldier: strike(["swoosh", 0, 900, 0.18, 0.3], ["tom", 0.15, 140, 0.22]),
  yx_born_general: entrance(["blade", 0.3, 1500, 0.6, 0.6], ["swoosh", 0.2, 2000, 0.2, 0.1]),
  yx_born_archer: entrance(["pipa", 0.3, 294, 0.4, 0.9], ["pipa", 0.39, 440, 0.6, 0.9]),
  yx_born_sage: entrance(["chime", 0.3, 988, 0.6, 0.6], ["chime", 0.4, 1480, 0.7, 0.5]),
  yx_die_general: fall(["blade", 0, 900, 0.6, 0.7]),
  yx_die_archer: fall(["pipa", 0, 440, 0.3, 0.8], ["pipa", 0.12, 294, 0.6, 0.8]),
  yx_die_sage: fall(["chime", 0, 1480, 0.5, 0.5], ["chime", 0.12, 988, 0.8, 0.6]),
  yx_atk_blunt: strike(["swoosh", 0.08, 700, 0.16, 0.3], ["tom", 0.22, 150, 0.2], ["block", 0.22, 300, 0.1, 0.5]),
  yx_atk_blade: strike(["swoosh", 0.06, 2000, 0.2, 0.12], ["blade", 0.21, 1700, 0.35]),
  yx_atk_bow: strike(["pipa", 0.16, 165, 0.16, 0.8], ["swoosh", 0.18, 2400, 0.2, 0.18]),
  yx_atk_spell: strike(["swoosh", 0.06, 1300, 0.3, 0.25], ["chime", 0.18, 1175, 0.36, 0.6], ["chime", 0.22, 1760, 0.32, 0.3]),
  yx1005: strike(["pipa", 0, 147, 0.16, 0.9], ["swoosh", 0.02, 2200, 0.2, 0.18]),
  yx1030: event(["drum", 0, 66, 0.6, 0.6], ["tom", 0, 105, 0.3, 0.6], ["cymbal", 0, 900, 0.3, 0.5], ["rumble", 0.01, 700, 0.45, 0.8]),
  yx1017: hum("chime", [1175, 1760, 1320, 1980]),
  yx_lyt: hum("rumble", [420, 520, 380, 480]),
  yx_wlfz: event(["cymbal", 0, 2000, 0.2, 0.5], ["rumble", 0.03, 300, 0.6, 0.8], ["drum", 0.04, 66, 0.5, 0.8]),
  yx1033: strike(["chime", 0, 1175, 0.5], ["chime", 0.1, 1480, 0.5, 0.8], ["chime", 0.2, 1760, 0.6, 0.7]),
};

export default Object.entries(clips).map(([name, recipe]) => sound(name, recipe));
