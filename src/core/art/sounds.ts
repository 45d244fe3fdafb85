/** The clips of the bundle "audio": clicks and chimes of the interface, and the music. */
import { sound } from "#content/art/api";
import { play, strokes } from "#content/sounds/score";
import type { Note, SoundRecipe } from "#content/sounds/synth";
import type { Voice } from "#content/sounds/voices";

/** "1" of the scale: D4. */
const home = 293.66;

function clip(seconds: number, notes: Note[], options: Partial<SoundRecipe> = {}): SoundRecipe {
  return { seconds, rate: 22050, notes, ...options };
}

const note = (voice: Voice, at: number, pitch: number, length: number, volume = 1): Note => ({ voice, at, pitch, length, volume });

/** A quick run of plucked strings or bells. */
const run = (figures: string, beat: number, voice: Voice = "pluck", volume = 0.8, ring = 0.9) =>
  play(figures, { voice, home: home * 2, beat, volume, ring });

const effects: Record<string, SoundRecipe> = {
  // The interface
  yx9001: clip(0.14, [note("block", 0, 880, 0.1)], { room: 0.05, level: 0.5 }),
  yx9004: clip(0.55, [note("block", 0, 420, 0.12, 0.8), note("bell", 0.04, 1480, 0.45, 0.6), note("rustle", 0, 2600, 0.16, 0.5)]),
  yx9016: clip(0.75, run("5 1' 3'", 0.07, "bell", 0.6, 0.5), { level: 0.65 }),
  yx9018: clip(
    0.7,
    [0, 0.07, 0.15, 0.26].map((at, i) => note("bell", at, 2350 + (i % 2) * 420, 0.28, 1 - i * 0.18)),
    { level: 0.65 },
  ),
  yx9043: clip(0.3, [note("block", 0, 620, 0.12), note("pluck", 0.02, home * 2, 0.25, 0.5)], { level: 0.6 }),
  yx9043_down: clip(0.34, [note("swoosh", 0, 1500, 0.2, 0.7), note("block", 0.17, 300, 0.15)], { level: 0.6 }),
  yx9043_turn: clip(0.38, [note("swoosh", 0, 2400, 0.32)], { level: 0.6 }),
  yx5015: clip(0.4, [note("block", 0, 700, 0.1, 0.6), note("pluck", 0.03, home * 3, 0.35)], { level: 0.6 }),
  yx_dj: clip(0.3, [note("block", 0, 1050, 0.09), note("block", 0.08, 1400, 0.09, 0.8)], { level: 0.55 }),

  // Chests, finds, draws
  yx9006: clip(1.1, [note("block", 0, 260, 0.2), note("rustle", 0.04, 900, 0.3, 0.6), ...run(". . . 1 3 5 1'", 0.07, "bell", 0.45, 0.7)]),
  yx9061: clip(1.2, [note("gong", 0, 330, 1.1, 0.5), ...run("1 3 5 1' 3'", 0.08, "bell", 0.4, 0.8)]),
  yx9068: clip(1.3, [note("swoosh", 0, 1300, 0.7, 0.8), ...run(". . . . 1 2 3 5 6 1'", 0.07, "pluck", 0.6, 0.8)]),
  "yx9068-end": clip(1.4, [note("drum", 0, 80, 0.5), note("gong", 0.02, 392, 1.3, 0.6), ...run("1'+3'+5'", 0.1, "bell", 0.4, 1.2)]),
  yx9007: clip(1.5, [note("gong", 0, 294, 1.4, 0.6), ...run("5 6 1' 2' 3' 5'", 0.09, "pluck", 0.8, 1)]),
  yx9070: clip(1.2, [note("drum", 0, 90, 0.35), note("drum", 0.16, 90, 0.35, 0.7), ...run(". . . . 3 5 6 1'", 0.08, "pluck", 0.8, 0.7)]),
  yx1041: clip(1.1, [...run("6 1' 3' 6'", 0.07, "bell", 0.5, 0.9), note("swoosh", 0, 3000, 0.5, 0.4)]),
  yx_2024chou: clip(1.2, [
    note("drum", 0, 75, 0.4),
    note("swoosh", 0.05, 1600, 0.5, 0.7),
    ...run(". . . . . 1 3 5 1'", 0.07, "bell", 0.45, 0.6),
  ]),
  yx1019: clip(1.2, [note("rustle", 0, 1800, 0.5, 0.8), ...run(". . . . 3 5 6", 0.09, "pluck", 0.8, 0.7)]),
  yx5003: clip(1.3, [note("swoosh", 0, 900, 0.8, 0.9), note("bell", 0.5, 880, 0.8, 0.5), note("bell", 0.62, 1318, 0.7, 0.4)]),

  // Growth
  yx9057: clip(1.2, run("1 2 3 5 6 1'", 0.075, "pluck", 0.9, 0.8)),
  yx1035: clip(1.2, [note("bell", 0, 740, 0.9, 0.5), ...run("3 5 6 1' 3'", 0.08, "bell", 0.45, 0.7)]),
  yx9058: clip(1.2, [note("swoosh", 0, 2000, 0.4, 0.5), ...run("6, 1 3 6 1'", 0.09, "pluck", 0.9, 0.8)]),
  yx1022: clip(0.7, [note("rustle", 0, 2200, 0.25, 0.7), note("bell", 0.16, 1760, 0.5, 0.5), note("bell", 0.24, 2217, 0.4, 0.4)]),
  yx9079: clip(1.4, [note("gong", 0, 440, 1.2, 0.4), ...run("1 5 1' 5' 1''", 0.09, "bell", 0.5, 0.9)]),
  yx1070: clip(1.5, [
    note("drum", 0, 70, 0.5),
    note("drum", 0.2, 70, 0.5),
    note("gong", 0.4, 262, 1.1, 0.8),
    ...run(". . . . 1+3+5", 0.1, "pluck", 0.5, 1),
  ]),
  yx_jinsheng: clip(1.7, [
    note("drum", 0, 80, 0.4),
    note("drum", 0.15, 80, 0.4),
    note("drum", 0.3, 80, 0.5),
    ...run(". . . . 5 1' 2' 3' 5'", 0.09, "flute", 0.6, 0.3),
  ]),
  yx_tfsj: clip(1.2, run("3 6 1' 3' 6'", 0.085, "pluck", 0.9, 0.8)),
  yx_bw01: clip(1.2, [
    note("block", 0, 340, 0.15),
    note("block", 0.16, 340, 0.15),
    note("bell", 0.34, 988, 0.8, 0.7),
    note("bell", 0.34, 1480, 0.7, 0.4),
  ]),
  yx_bw02: clip(1.2, [note("block", 0, 300, 0.12, 0.7), ...run(". 5 6 1' 2' 5'", 0.08, "bell", 0.5, 0.8)]),
  yx_qifu: clip(2, [note("gong", 0, 196, 1.9), note("bell", 0.35, 784, 1.4, 0.35), note("bell", 0.7, 1175, 1.2, 0.25)], { room: 0.5 }),
  yx_msxf: clip(1.5, [note("swoosh", 0, 700, 0.6, 0.8), note("drum", 0.42, 65, 0.7), note("gong", 0.44, 220, 1, 0.6)]),
  yx_pjzj: clip(1.3, [note("cymbal", 0, 3400, 0.6, 0.4), ...run("1' 6 5 3 5 6 1'", 0.08, "pluck", 0.9, 0.6)]),

  // Battle results
  yy2060: clip(
    1,
    [0, 0.06, 0.13, 0.19, 0.28, 0.38, 0.5].map((at, i) => note("bell", at, 2000 + ((i * 530) % 1100), 0.3, 0.9 - i * 0.09)),
    { level: 0.65 },
  ),
  yx9034: clip(2, [
    note("drum", 0, 75, 0.5),
    note("gong", 0.02, 294, 1.8, 0.7),
    ...run("1+5 . 1+5 1+5 3+1' . 5+3'", 0.12, "flute", 0.5, 0.3),
  ]),
};

/** Slow strings over a low drone, a flute in the second half. */
function cityTune(): SoundRecipe {
  const beat = 0.375;
  const strings =
    "5 - 6 1' - 6 5 - | 3 - 5 6 5 3 2 - | 1 - 2 3 - 5 6 - | 5 - - 3 2 1 2 - | 3 - 5 1' - 6 5 3 | 2 - 3 5 - 3 2 1 | 6, - 1 2 3 - 2 1 | 1 - - - 5, - 1 -";
  const low =
    "1, - - - 5, - - - | 6,, - - - 3, - - - | 1, - - - 5, - - - | 5,, - - - 2, - - - | 1, - - - 5, - - - | 2, - - - 6,, - - - | 6,, - - - 5,, - - - | 1, - - - 5, - - -";
  const air = "1' - - - - - 6 - | 5 - - - 6 - - - | 3 - - - 5 - 3 - | 1 - - - - - - .";
  return {
    seconds: 64 * beat,
    rate: 16000,
    loop: true,
    room: 0.45,
    level: 0.7,
    notes: [
      ...play(strings, { voice: "pluck", home, beat, ring: 2.4, volume: 0.9 }),
      ...play(low, { voice: "pluck", home, beat, ring: 3, volume: 0.7 }),
      ...play(air, { voice: "flute", home, beat, at: 32 * beat, volume: 0.28 }),
      note("bell", 0, home * 4, 2.5, 0.12),
      note("bell", 32 * beat, home * 3, 2.5, 0.12),
    ],
  };
}

/** War drums under a driving string figure in the darker mode of the same scale. */
function battleTune(): SoundRecipe {
  const beat = 0.15;
  const figure = "6, 6, 1 6, 2 6, 3 2 | 6, 6, 1 6, 3 5 3 2 | 6, 6, 1 6, 2 6, 3 5 | 6 5 3 5 3 2 1 2";
  const call = "6 - - - 5 - 6 - | 1' - - - 6 - 5 - | 3 - - - 5 - 3 - | 6 - - - - - - -";
  const length = 32 * beat;
  return {
    seconds: 4 * length,
    rate: 16000,
    loop: true,
    room: 0.25,
    level: 0.75,
    notes: [0, 1, 2, 3].flatMap((turn) => [
      ...play(figure, { voice: "pluck", home, beat, at: turn * length, ring: 0.7, volume: 0.7 }),
      ...strokes("X..xX.x. X..xX.xx X..xX.x. X.xxX.XX", { voice: "drum", home: 62, beat, at: turn * length, volume: 1 }),
      ...strokes("..x...x. ..x...x. ..x...x. ..x.x.xx", { voice: "block", home: 760, beat, at: turn * length, volume: 0.3, ring: 0.08 }),
      ...(turn % 2
        ? play(call, { voice: "flute", home, beat, at: turn * length, volume: 0.4 })
        : [note("gong", turn * length, 147, 3, 0.6)]),
    ]),
  };
}

const victory = clip(
  3.8,
  [
    ...strokes("X.xxX...X", { voice: "drum", home: 70, beat: 0.16, volume: 1 }),
    note("gong", 1.28, 294, 2.5, 0.7),
    ...play("5 5 5 1' - 2' 3' - 5' - - - - -", { voice: "flute", home, beat: 0.16, volume: 0.6 }),
    ...play("1 3 5 1'+3 - 5 5+1' - 1'+3'+5' - - -", { voice: "pluck", home, beat: 0.16, ring: 2.2, volume: 0.9 }),
  ],
  { room: 0.4 },
);

const defeat = clip(
  4.2,
  [
    ...play("6 - 5 - 3 - 2 - 1 - 6, - - - - -", { voice: "flute", home, beat: 0.22, volume: 0.5 }),
    ...play("6, - - - 3, - - - 2, - 6,, - - -", { voice: "pluck", home, beat: 0.22, ring: 2, volume: 0.9 }),
    note("drum", 0, 55, 0.9, 0.8),
    note("drum", 1.76, 50, 1, 0.7),
    note("gong", 2.2, 110, 2, 0.6),
  ],
  { room: 0.45 },
);

export default [
  sound("bgm10001", cityTune()),
  sound("bgm10002", battleTune()),
  sound("bgm10005", victory),
  sound("bgm10006", defeat),
  ...Object.entries(effects).map(([name, recipe]) => sound(name, recipe)),
];
