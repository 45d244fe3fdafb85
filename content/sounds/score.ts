/** Writing tunes in figures: 1 2 3 5 6 are the five steps of the scale. */
import type { Note } from "./synth";
import type { Voice } from "./voices";

const steps: Record<string, number> = { "1": 0, "2": 2, "3": 4, "4": 5, "5": 7, "6": 9, "7": 11 };

/** "5" is a step, "5'" an octave higher, "5," an octave lower. `home` is the pitch of "1" in Hz. */
export function pitchOf(figure: string, home: number): number {
  const step = steps[figure[0]!];
  if (step === undefined) throw new Error(`"${figure}" is no step of the scale: write 1 to 7 with ' or , behind it`);
  const octave = (figure.match(/'/g)?.length ?? 0) - (figure.match(/,/g)?.length ?? 0);
  return home * 2 ** (step / 12 + octave);
}

export const note = (voice: Voice, at: number, pitch: number, length: number, volume = 1): Note => ({ voice, at, pitch, length, volume });

export interface Part {
  voice: Voice;
  home: number;
  /** Seconds a figure lasts. */
  beat: number;
  at?: number;
  volume?: number;
  /** Seconds a note rings on; by default it ends with its beats. */
  ring?: number;
}

/**
 * Figures with blanks between them; "-" holds the note before, "." is a rest, "5+1'" is a chord, "2/3" slides from 2 into 3,
 * "|" only helps the eye. Every fourth figure is a little stronger, as hands play it.
 */
export function play(figures: string, { voice, home, beat, at = 0, volume = 1, ring }: Part): Note[] {
  const tokens = figures.split(/\s+/).filter((token) => token && token !== "|");
  return tokens.flatMap((token, index) => {
    if (token === "-" || token === ".") return [];
    let beats = 1;
    while (tokens[index + beats] === "-") beats++;
    return token.split("+").map((figure): Note => {
      const [pitch, from] = figure
        .split("/")
        .map((step) => pitchOf(step, home))
        .reverse();
      return {
        voice,
        at: at + index * beat,
        pitch: pitch!,
        ...(from && { from }),
        // A fifth longer than written: one note fades while the next begins.
        length: ring ?? beats * beat * 1.2,
        volume: index % 4 ? volume * 0.85 : volume,
      };
    });
  });
}

/** A rhythm: "x" a stroke, "X" a strong one, "." a rest. */
export function strokes(pattern: string, { voice, home, beat, at = 0, volume = 1, ring = 0.4 }: Part): Note[] {
  return [...pattern.replace(/[\s|]/g, "")].flatMap((sign, index) =>
    sign === "." ? [] : note(voice, at + index * beat, home, ring, sign === "X" ? volume : volume * 0.55),
  );
}
