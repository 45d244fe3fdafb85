/** What units and towers sound like. Many sound at once, so they are short and quiet. */
import { sound } from "#content/art/api";
import type { Note, SoundRecipe } from "#content/sounds/synth";
import type { Voice } from "#content/sounds/voices";

type Stroke = [voice: Voice, at: number, pitch: number, length: number, volume?: number];

function clip(level: number, ...strokes: Stroke[]): SoundRecipe {
  const notes = strokes.map(([voice, at, pitch, length, volume = 1]): Note => ({ voice, at, pitch, length, volume }));
  return { seconds: Math.max(...notes.map(({ at, length }) => at + length)) + 0.05, rate: 22050, room: 0.1, level, notes };
}

/** A beam's hum: the same sound over and over, each blending into the next. */
function hum(voice: Voice, pitches: number[]): SoundRecipe {
  const step = 0.3;
  return {
    ...clip(0.2, ...pitches.map((pitch, i): Stroke => [voice, i * step, pitch, 3 * step])),
    seconds: pitches.length * step,
    loop: true,
  };
}

const clips: Record<string, SoundRecipe> = {
  yx_born_soldier: clip(0.4, ["swoosh", 0, 1200, 0.18, 0.5], ["drum", 0.17, 130, 0.2]),
  yx_born_general: clip(0.6, ["swoosh", 0, 900, 0.2, 0.6], ["drum", 0.18, 70, 0.45], ["gong", 0.2, 260, 0.7, 0.4]),
  yx_die_general: clip(0.55, ["drum", 0, 58, 0.5], ["gong", 0.05, 130, 1, 0.6]),
  yx_atk_blunt: clip(0.3, ["swoosh", 0.08, 800, 0.16, 0.5], ["drum", 0.24, 150, 0.16], ["block", 0.24, 320, 0.08, 0.6]),
  yx_atk_blade: clip(0.28, ["swoosh", 0.08, 2200, 0.18, 0.7], ["cymbal", 0.24, 3200, 0.14, 0.6], ["bell", 0.24, 2100, 0.14, 0.4]),
  yx_atk_bow: clip(0.26, ["pluck", 0.18, 180, 0.14], ["swoosh", 0.2, 3000, 0.18, 0.6]),
  yx_atk_spell: clip(0.26, ["swoosh", 0.1, 1500, 0.28, 0.6], ["bell", 0.2, 1320, 0.3, 0.6]),
  yx1005: clip(0.28, ["pluck", 0, 150, 0.14], ["swoosh", 0.02, 2700, 0.2, 0.7]),
  yx1030: clip(0.55, ["drum", 0, 48, 0.6], ["rustle", 0, 500, 0.35, 0.7]),
  yx1017: hum("bell", [1760, 2350, 1980, 2640]),
  yx_lyt: hum("rustle", [420, 520, 380, 480]),
  yx_wlfz: clip(0.45, ["cymbal", 0, 2400, 0.25], ["rustle", 0.04, 300, 0.6, 0.8], ["drum", 0.05, 55, 0.5, 0.7]),
  yx1033: clip(0.3, ["bell", 0, 1175, 0.5], ["bell", 0.1, 1480, 0.5, 0.8], ["bell", 0.2, 1760, 0.6, 0.7]),
};

export default Object.entries(clips).map(([name, recipe]) => sound(name, recipe));
