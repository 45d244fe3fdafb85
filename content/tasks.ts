/** What runs in processes of its own; workers.ts hands out the work. */
import { readFile } from "node:fs/promises";
import { withComposed } from "./fonts/composed";
import { encodeMp3 } from "./sounds/mp3";
import { type SoundRecipe, synthesise } from "./sounds/synth";

const fonts = new Map<string, Promise<Buffer>>();

const tasks = {
  /** The part of a font file that has these letters, as WOFF2. */
  async font(
    file: string,
    letters: string,
    { noLayoutClosure, composes }: { noLayoutClosure: boolean; composes: boolean },
  ): Promise<Uint8Array> {
    const { default: subsetFont } = await import("subset-font");
    if (!fonts.has(file)) fonts.set(file, readFile(file));
    const font = await fonts.get(file)!;
    return subsetFont(composes ? withComposed(font) : font, letters, { targetFormat: "woff2", noLayoutClosure });
  },
  async sound(recipe: SoundRecipe): Promise<Uint8Array> {
    return encodeMp3(synthesise(recipe), recipe);
  },
  /** The samples as they are, 32-bit floats. */
  async samples(recipe: SoundRecipe): Promise<Uint8Array> {
    return new Uint8Array(synthesise(recipe).buffer);
  },
};
export type Tasks = typeof tasks;
export type Task = keyof Tasks;

process.on("message", async ({ task, values }: { task: Task; values: never[] }) => {
  try {
    process.send!({ data: await (tasks[task] as (...values: never[]) => Promise<Uint8Array>)(...values) });
  } catch (error) {
    process.send!({ problem: String(error) });
  }
});
