/**
 * The music. All of it keeps to the five steps 1 2 3 5 6, in phrases of four bars; a line is a phrase, eight figures a bar.
 * Listened to for hours: one voice leads at a time, and the accompaniment stays below it.
 */
import { sound } from "#content/art/api";
import { note, play, strokes } from "#content/sounds/score";
import type { Note, SoundRecipe } from "#content/sounds/synth";
import type { Voice } from "#content/sounds/voices";

/** "1" of the scale: D4. */
const home = 293.66;
const tune = { rate: 24000, loop: true, loudness: -18 };

/** Broken chords by their lowest step; open fifths and fourths, which rub against nothing above them. */
const chords: Record<string, string> = {
  1: "1, 3, 5, 1 5, 3, 5, 1",
  2: "2, 5, 6, 2 6, 5, 6, 2",
  5: "5,, 2, 5, 2 5, 2, 5, 2",
  6: "6,, 3, 6, 1 6, 3, 6, 1",
};

/** One chord a bar, every other one upside down; `every` 2 leaves out each second string. */
function broken(basses: string, every = 1): string {
  const bars = [...basses].map((bass, bar) => {
    const [lowest, ...others] = chords[bass]!.split(" ");
    return [lowest, ...(bar % 2 ? others.reverse() : others)].map((figure, i) => (i % every ? "-" : figure));
  });
  return bars.flat().join(" ");
}

/** The main screen: zither, end-blown flute, fiddle, and a quiet bridge back to the beginning. */
function cityTune(): SoundRecipe {
  const beat = 0.375;
  const bar = 8 * beat;
  const zither = `
    5 - - 6 1' - 6 - | 5 - 6 5 3 - - - | 2 - - 3 5 - 3 - | 2 - - - - - 1 2
    3 - - 5 6 - 5 - | 6 - 1' 6 5 - 3 - | 2 - 3 5 3 - 2 - | 1 - - - 5, - 1 -`;
  const flute = `
    6 - - 5 3 - 5 - | 6 - 1' - 5/6 - - . | 5 - - 6 1' - 2' - | 1' - 6 - 5 - - .
    3 - - 5 6 - 1' - | 2' - 1' 6 1' - - . | 6 - 5 3 5 - 6 - | 5 - - - - - . .`;
  const fiddle = "5 - - 6 1' - 6 1' | 5 - 6 5 2/3 - - . | 2 - - 3 5 - 6 5 | 2 - - - - . 3 5";
  const climax = "6 - - 1' 1'/2' - 1' 2' | 2'/3' - - - 2' - 1' 6 | 5 - 6 5 3 - 2 3 | 1 - - - - - - .";
  const bridge = "3 - - - 5 - 6 - | 3 - - - - - - . | 2 - - - 3 - 5 - | 2 - - - - - - .";
  const harmonics = "6' . . 3' . . 1' . | 3' . . 6 . . 1' . | 5' . . 2' . . 5 . | 2' . . 5 . 6 1' 2'";
  const part = (figures: string, voice: Voice, from: number, volume: number, ring?: number, speed = 1): Note[] =>
    play(figures, { voice, home, beat: beat / speed, at: from * bar, volume, ring });
  return {
    ...tune,
    seconds: 28 * bar,
    room: 0.5,
    notes: [
      part(zither, "zheng", 0, 0.9, 3),
      part(broken("1155", 2), "zheng", 0, 0.5, 3),
      part(broken("1651"), "zheng", 4, 0.42, 3),
      part(flute, "xiao", 8, 0.34),
      part(broken("66116265"), "zheng", 8, 0.45, 2.6),
      part("1 2 3 5 6 1' 2' 3'", "zheng", 15.5, 0.35, 2, 2),
      part(fiddle, "erhu", 16, 0.36),
      part(climax, "erhu", 20, 0.44),
      part(climax, "xiao", 20, 0.16),
      part(broken("11551651"), "zheng", 16, 0.6, 2.6),
      part("3' 2' 1' 6 5 3 2 1", "zheng", 23.5, 0.3, 2, 2),
      part(bridge, "xiao", 24, 0.2),
      part(harmonics, "chime", 24, 0.28, 2.4),
      part(broken("6655", 2), "zheng", 24, 0.5, 3),
    ].flat(),
  };
}

/** A battle: drums drive, a lute runs along in the darker mode on 6, a flute and then fiddle and flute call over them. */
function battleTune(): SoundRecipe {
  const beat = 0.15;
  const bar = 16 * beat;
  const run = `
    6, . 6, 6, 1 . 6, . 2 . 6, . 3 . 2 1 | 6, . 6, 6, 1 . 6, . 3 . 2 . 1 . 2 1
    6, . 6, 6, 1 . 6, . 2 . 6, . 3 . 5 3 | 5, . 5, 5, 2 . 5, . 3, . 5, . 6, . 1 2`;
  const flute = `
    6 - - 1' 6 - 5 3 | 6 - - - - - 5 6 | 1' - - 2' 1' - 6 5 | 6 - - - - - - .
    3 - - 5 6 - 5 6 | 1' - - 6 5 - 3 - | 5 - 6 5 3 - 2 3 | 6 - - - - - - .`;
  const both = `
    3 - 5 - 6 - - 5 | 6 - 1' - 2' - - - | 2' - - 3' 2' - 1' 6 | 1' - - - 6 - - -
    3' - - - 2' - 1' - | 2' - - 1' 6 - 5 - | 6 - 5 3 5 - 6 1' | 6 - - - - - - .`;
  const drums = "X..xX.x.X..xX.xx X..xX.x.X..xX.x. X..xX.x.X..xX.xx X.xxX.xxX.X.XxXX";
  const answer = "..x...x...x...x. ..x...x...x..xx. ..x...x...x...x. ..x...x...x.x.xx";
  const alone = "X.....X.X....... X.....X.X...X... X.....X.X....... X..X..X.X.X.XxXX";
  const echo = "....x.xx....xxxx ....x.xx....x.x. ....x.xx....xxxx ..x..x..xxxxxxxx";
  const phrases = [0, 4, 8, 12, 16, 20];
  const at = (from: number) => ({ beat, at: from * bar });
  const lead = { home, beat: 2 * beat };
  return {
    ...tune,
    seconds: 24 * bar,
    room: 0.3,
    notes: [
      ...phrases.flatMap((from) => {
        const rests = from === 12;
        return [
          strokes(rests ? alone : drums, { voice: "drum", home: 78, ...at(from), ring: 0.55, volume: 0.7 }),
          strokes(rests ? echo : answer, { voice: "tom", home: 172, ...at(from), ring: 0.3, volume: rests ? 0.75 : 0.55 }),
          play(run, { voice: "pipa", home, ...at(from), ring: 0.7, volume: rests ? 0.45 : 0.8 }),
          note("cymbal", from * bar, 3600, 1.2, 0.2),
        ].flat();
      }),
      ...[0, 8, 16].map((from) => note("gong", from * bar, 147, 4, 0.6)),
      ...play(flute, { voice: "dizi", ...lead, at: 4 * bar, volume: 0.42 }),
      ...play(both, { voice: "erhu", ...lead, at: 16 * bar, volume: 0.42 }),
      ...play(both, { voice: "dizi", ...lead, home: 2 * home, at: 16 * bar, volume: 0.14 }),
    ],
  };
}

/** Short tunes after a battle. */
const ending = { rate: 22050, loudness: -18, room: 0.45 };

const victory: SoundRecipe = {
  ...ending,
  seconds: 3.8,
  notes: [
    ...strokes("X.xxX...X", { voice: "drum", home: 82, beat: 0.16, ring: 0.6, volume: 0.7 }),
    note("gong", 1.28, 220, 2.5, 0.4),
    ...play("5 5 5 1' - 2' 3' - 5' - - - - - - -", { voice: "dizi", home, beat: 0.16, volume: 0.5 }),
    ...play("1 3 5 1'+3 - 5 5+1' - 1+5+3' - - -", { voice: "zheng", home, beat: 0.16, ring: 2.3, volume: 0.7 }),
  ],
};

const defeat: SoundRecipe = {
  ...ending,
  seconds: 4.2,
  notes: [
    ...play("6 - 5 - 3 - 2 - 1 - 2/6, - - - - -", { voice: "erhu", home: 2 * home, beat: 0.22, volume: 0.45 }),
    ...play("6, - - - 3, - - - 6, - 6,,+3, - - -", { voice: "zheng", home, beat: 0.22, ring: 2.2, volume: 0.8 }),
    note("drum", 0, 70, 0.9, 0.5),
    note("drum", 1.76, 66, 1, 0.45),
    note("gong", 2.2, 123.5, 2, 0.4),
  ],
};

export default [sound("bgm10001", cityTune()), sound("bgm10002", battleTune()), sound("bgm10005", victory), sound("bgm10006", defeat)];
