/** What skills sound like: longer and louder than blows, so that they stand out of a melee. */
import { sound } from "#content/art/api";
import type { SoundRecipe } from "#content/sounds/synth";
import { clip, type Stroke } from "../../objects/art/sounds";

const thrice = (stroke: (at: number, i: number) => Stroke[]): Stroke[] => [0, 1, 2].flatMap((i) => stroke(0.15 + i * 0.1, i));

const clips: Record<string, SoundRecipe> = {
  yx_jn_roar: clip(0.55, ["drum", 0, 62, 0.4], ["drum", 0.16, 62, 0.5], ["gong", 0.18, 150, 0.9, 0.7]),
  yx_jn_smash: clip(0.55, ["swoosh", 0, 600, 0.22, 0.6], ["drum", 0.2, 50, 0.6], ["rustle", 0.22, 380, 0.45, 0.6]),
  yx_jn_blade: clip(0.5, ["swoosh", 0, 1100, 0.4], ["cymbal", 0.2, 2600, 0.35, 0.6], ["drum", 0.2, 95, 0.25, 0.7]),
  yx_jn_stabs: clip(
    0.45,
    ...thrice((at, i) => [
      ["swoosh", at, 2000 + i * 400, 0.12],
      ["cymbal", at + 0.04, 3400, 0.1, 0.5],
    ]),
  ),
  yx_jn_arrow: clip(0.45, ["pluck", 0.05, 110, 0.35], ["swoosh", 0.08, 2400, 0.45, 0.8]),
  yx_jn_arrows: clip(
    0.45,
    ...thrice((at, i) => [
      ["pluck", at, 150 + i * 20, 0.14],
      ["swoosh", at + 0.02, 3000, 0.22, 0.6],
    ]),
  ),
  yx_jn_blessing: clip(0.4, ...thrice((at, i) => [["bell", at, [784, 988, 1319][i]!, 0.6]])),
  yx_jn_spell: clip(0.42, ["swoosh", 0, 1300, 0.5, 0.6], ...thrice((at, i) => [["bell", at, [1245, 932, 880][i]!, 0.5, 0.7]])),
  yx_jn_fire: clip(0.5, ["swoosh", 0.05, 500, 0.5], ["rustle", 0.2, 450, 0.8], ["drum", 0.22, 60, 0.4, 0.6]),
  yx_jn_thunder: clip(0.55, ["cymbal", 0.2, 2000, 0.3], ["rustle", 0.24, 240, 0.9, 0.9], ["drum", 0.25, 44, 0.7]),
};

export default Object.entries(clips).map(([name, recipe]) => sound(name, recipe));
