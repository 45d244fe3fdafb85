import { inWorker } from "#content/workers";
import music from "#core/art/music";
import type { BrowserTests } from "../../scripts/browser";
import { PageGame } from "../page";

const RATE = 48_000;
/** Seconds that are listened to on each side of the seam. */
const AROUND = 1;

/** The page's loudspeaker becomes a recorder. */
const record = (seconds: number): string => `globalThis.AudioContext = class extends OfflineAudioContext {
  constructor() { super(1, ${Math.ceil(seconds * RATE)}, ${RATE}); globalThis.recorder = this; }
  async resume() {}
  async suspend() {}
}`;

/** How much what is heard differs from what is meant, as a share of its loudness. */
const noise = (heard: number[], meant: number[]): number =>
  Math.hypot(...meant.map((value, i) => value - heard[i]!)) / Math.hypot(...meant);

export default {
  "music goes round without a gap or a click": async ({ page, open }) => {
    const { path, recipe } = music.flatMap((source) => (source.kind === "sound" && source.recipe.loop ? [source] : []))[0]!;
    await page.addInitScript(record(recipe.seconds + AROUND));
    await open();
    const game = new PageGame(page);
    await game.see("本地服务器");
    // Before the main screen stands its music would wait.
    await page.evaluate(`game("core/audio/audio_manager").AudioManager.ins.holdMainMusic(Promise.resolve())`);
    await page.evaluate(`game("core/audio/audio_manager").AudioManager.ins.playMusic("${path}", true)`);
    await game.atRest();
    const [seam, length] = [recipe.seconds * RATE, AROUND * RATE];
    const [before, after] = (await page.evaluate(`recorder.startRendering().then((all) =>
      [${seam - length}, ${seam}].map((at) => [...all.getChannelData(0).slice(at, at + ${length})]))`)) as [number[], number[]];

    // The tune's first sample follows its last. One sample more or less between them shows as more noise than MP3 makes.
    // Composing it takes seconds, for which the other walks would stand still here.
    const tune = [...new Float32Array(Uint8Array.from(await inWorker("samples", recipe)).buffer)];
    const atItsRate = (heard: number[]): number[] => heard.filter((_, i) => i % (RATE / recipe.rate) === 0);
    const count = AROUND * recipe.rate;
    const shares = [noise(atItsRate(before), tune.slice(-count)), noise(atItsRate(after), tune.slice(0, count))];
    if (!shares.every((share) => share < 0.25)) throw new Error(`Before and after the seam of ${path} the noise is ${shares} of the tune`);
    const step = Math.abs(after[0]! - before.at(-1)!);
    const usual = Math.max(...after.slice(1, 100).map((value, i) => Math.abs(value - after[i]!)));
    if (step > usual) throw new Error(`${path} clicks at its seam: a step of ${step}, beside it at most ${usual}`);
  },
} satisfies BrowserTests;
