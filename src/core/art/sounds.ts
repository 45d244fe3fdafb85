/** The clips of the bundle "audio" for the interface: taps, chimes and what accompanies a find or a success. */
import { sound } from "#content/art/api";
import { note, play } from "#content/sounds/score";
import type { Note, SoundRecipe } from "#content/sounds/synth";
import type { Voice } from "#content/sounds/voices";

/** "1" of the scale: D5, an octave above the music's, so that a chime fits whatever plays. */
const home = 587.33;

/** A quick run. */
const run = (figures: string, beat: number, voice: Voice = "zheng", volume = 0.8, ring = 0.9, at = 0) =>
  play(figures, { voice, home, beat, volume, ring, at });

/** Loudness by how often a sound is heard: taps all day long, a chime with a gain, a feast now and then. */
const group =
  (loudness: number, room: number) =>
  (seconds: number, ...notes: (Note | Note[])[]) =>
    ({ seconds, rate: 22050, loudness, room, notes: notes.flat() }) satisfies SoundRecipe;
const tap = group(-28, 0.08);
const chime = group(-24, 0.25);
const feast = group(-20, 0.35);

const effects: Record<string, SoundRecipe> = {
  // The interface
  yx9001: tap(0.16, note("block", 0, 640, 0.12)),
  yx9043: tap(0.35, note("block", 0, 520, 0.1), note("zheng", 0.02, home, 0.32, 0.4)),
  yx9043_down: tap(0.36, note("paper", 0, 1900, 0.2, 0.8), note("block", 0.16, 290, 0.14)),
  yx9043_turn: tap(0.36, note("paper", 0, 2600, 0.32)),
  yx5015: tap(0.45, note("block", 0, 560, 0.1, 0.5), note("zheng", 0.03, home * 1.5, 0.4, 0.7)),
  yx_dj: tap(0.34, note("block", 0, 560, 0.1), note("block", 0.09, 750, 0.12, 0.8)),

  // Heard with each strike at the forge and each thing it gives: a hammer, a lid, gear put on, coins
  yx9068: tap(0.7, note("block", 0, 240, 0.1, 0.8), note("blade", 0.004, 920, 0.6, 0.4)),
  yx9006: chime(1, note("block", 0, 210, 0.18, 0.7), note("paper", 0.04, 1100, 0.22, 0.3), run("5 1' 3'", 0.08, "chime", 0.4, 0.7, 0.12)),
  yx9004: tap(0.5, note("paper", 0, 1500, 0.16, 0.25), note("block", 0.06, 330, 0.12, 0.7), note("blade", 0.07, 1250, 0.4, 0.3)),
  yx9018: tap(
    0.6,
    [0, 0.06, 0.14, 0.23].map((at, i) => note("coin", at, 3300 + (i % 2) * 520, 0.32, 0.9 - i * 0.17)),
  ),
  yx1022: tap(0.6, note("paper", 0, 2000, 0.2, 0.7), note("coin", 0.14, 3100, 0.4, 0.6), note("coin", 0.21, 3700, 0.36, 0.45)),
  yx9016: chime(0.8, run("5 1' 3'", 0.075, "chime", 0.6, 0.6)),

  // Finds and draws
  yx9061: feast(1.3, note("gong", 0, 330, 1.2, 0.4), run("1 3 5 1' 3'", 0.08, "chime", 0.5, 0.8)),
  "yx9068-end": feast(1.5, note("drum", 0, 90, 0.5, 0.6), note("gong", 0.02, 294, 1.4, 0.4), run("1+3+5", 0.1, "bell", 0.4, 1.3)),
  yx9007: feast(1.5, note("gong", 0, 220, 1.4, 0.5), run("5, 6, 1 2 3 5", 0.085, "zheng", 0.8, 1)),
  yx9070: chime(1.2, note("drum", 0, 95, 0.35, 0.8), note("drum", 0.16, 95, 0.35, 0.6), run("3 5 6 1'", 0.08, "zheng", 0.7, 0.8, 0.3)),
  yx1041: feast(1.2, run("6, 1 3 6", 0.075, "bell", 0.5, 1), note("swoosh", 0, 2400, 0.45, 0.12)),
  yx_2024chou: chime(
    1.4,
    [0, 0.05, 0.1, 0.16, 0.23, 0.32, 0.43, 0.57, 0.74, 0.95].map((at, i) => note("block", at, 620 - i * 12, 0.09, 0.8 - i * 0.04)),
  ),
  yx1019: chime(1.2, note("paper", 0, 1500, 0.45, 0.8), run("3 5 6", 0.09, "zheng", 0.8, 0.7, 0.36)),
  yx5003: chime(
    1.3,
    note("tom", 0, 150, 0.3, 0.7),
    note("tom", 0.14, 150, 0.3),
    note("blade", 0.34, 1250, 0.8, 0.5),
    run("6, 3", 0.12, "zheng", 0.7, 0.8, 0.4),
  ),
  yx_msxf: chime(1.7, note("paper", 0, 1200, 0.5, 0.6), run("2/3 - 5 - 6", 0.14, "xiao", 0.5, 0.6, 0.3)),
  yx_pjzj: chime(0.9, note("swoosh", 0, 2000, 0.2, 0.5), note("paper", 0.12, 900, 0.4, 0.9), note("block", 0.16, 260, 0.14, 0.7)),

  // Growth
  yx9057: chime(1.2, run("1 2 3 5 6 1'", 0.075, "zheng", 0.9, 0.8)),
  yx1035: chime(1.2, run("3 5 6 1' 3'", 0.08, "chime", 0.45, 0.8)),
  yx9058: chime(1.2, note("swoosh", 0, 1700, 0.35, 0.2), run("6, 1 3 6 1'", 0.09, "zheng", 0.9, 0.8)),
  yx9079: feast(1.5, note("gong", 0, 294, 1.3, 0.35), run("1 5 1' 5'", 0.1, "bell", 0.5, 1)),
  yx1070: feast(
    1.7,
    note("drum", 0, 82, 0.5),
    note("drum", 0.2, 82, 0.5),
    note("gong", 0.4, 220, 1.25, 0.7),
    run("1+3+5", 0.1, "zheng", 0.6, 1.1, 0.42),
  ),
  yx_jinsheng: feast(
    1.8,
    [0, 0.15, 0.3].map((at) => note("drum", at, 86, 0.45)),
    play("5 1' 2' 3' 5' - - -", { voice: "dizi", home: home / 2, beat: 0.12, at: 0.42, volume: 0.5 }),
  ),
  yx_tfsj: chime(1.2, run("3, 6, 1 3 6", 0.085, "zheng", 0.9, 0.9)),
  yx_bw01: feast(1.4, note("blade", 0, 980, 0.4, 0.5), note("blade", 0.18, 980, 0.4, 0.6), run("5+1'", 0.1, "bell", 0.5, 1, 0.38)),
  yx_bw02: feast(1.3, note("block", 0, 300, 0.12, 0.6), run("5 6 1' 2' 5'", 0.08, "chime", 0.5, 0.8, 0.08)),
  yx_qifu: feast(2.4, note("gong", 0, 220, 2.2, 0.5), run("5, 2", 0.4, "bell", 0.45, 1.6, 0.35)),

  // After a battle
  yy2060: chime(
    0.9,
    [0, 0.06, 0.13, 0.19, 0.28, 0.38, 0.5].map((at, i) => note("coin", at, 2900 + ((i * 530) % 1100), 0.34, 0.9 - i * 0.09)),
  ),
  // Heard several times over, a fifth of a second apart: whatever sounds together is one chord.
  yx9034: chime(
    2,
    note("drum", 0, 85, 0.5, 0.7),
    note("gong", 0.02, 294, 1.6, 0.3),
    play("1+5 3+1' 5+3' 1'+5' - -", { voice: "dizi", home: home / 2, beat: 0.2, volume: 0.35 }),
    run("1 3 5 1'", 0.2, "zheng", 0.4, 1.2),
  ),
};

export default Object.entries(effects).map(([name, recipe]) => sound(name, recipe));
