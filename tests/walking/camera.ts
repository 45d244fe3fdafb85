import type { Page } from "playwright-core";
import sharp from "sharp";
import { faintOn } from "./contrast";
import { inPage } from "./in_page";
import { faultsOf } from "./picture_check";
import { describeScreen, type Screen } from "./screen";

/** Without a graphics card drawing takes nearly all of the time, so a page draws only for its pictures. */
export const drawOnDemand = `for (const kind of ["drawElements", "drawArrays", "clear"]) {
  const draw = WebGL2RenderingContext.prototype[kind];
  WebGL2RenderingContext.prototype[kind] = function (...what) {
    if (globalThis.drawing) draw.apply(this, what);
  };
}`;

/** Runs in the page: draws one frame, which the canvas goes on showing, and stops the game at it. */
async function expose(describe: typeof describeScreen) {
  const scope = globalThis as { drawing?: boolean; game?: (file: string) => any };
  const app = scope.game?.("engine/scene/app")?.app;
  if (!app) {
    // The splash, and a build for players, lay nothing open.
    scope.drawing = true;
    await new Promise(requestAnimationFrame);
    scope.drawing = false;
    return null;
  }
  const look = (): Screen => {
    const running: { target: unknown }[] = [...(scope.game!("engine/motion/tween")?.tweens.running ?? [])];
    return describe(
      app.root,
      running.map(({ target }) => target),
    );
  };
  const paused: boolean = app.paused;
  const take = (): { before: Screen; screen: Screen } => {
    const before = look();
    app.paused = false;
    scope.drawing = true;
    // Long enough for all that is on its way to move.
    app.step(1 / 30);
    scope.drawing = false;
    app.paused = true;
    return { before, screen: look() };
  };
  let shot = take();
  const awaits = (): boolean => !!scope.game!("engine/assets/assets")?.pendingLoads();
  // A frame may bring in somebody, like a soldier in a fight, whose picture has yet to come.
  for (let left = 250; left && awaits(); left--) {
    await new Promise((done) => setTimeout(done, 20));
    if (!awaits()) shot = take();
  }
  return { ...shot, paused };
}

/** Checks what a page shows and saves it; a picture with faults is saved too, so that they can be looked at. */
export async function takePicture(page: Page, path: string): Promise<{ faults: string[]; prefabs: string[] }> {
  const shot = await page.evaluate<Awaited<ReturnType<typeof expose>>>(inPage(expose, describeScreen));
  const faults = shot ? faultsOf(shot.screen, shot.before) : [];
  const png = await page.screenshot({ path });
  if (shot) {
    const { data, info } = await sharp(png).raw().toBuffer({ resolveWithObject: true });
    faults.push(...faintOn(shot.screen, shot.before, { ...info, data }));
  }
  if (shot && !shot.paused) await page.evaluate(`game("engine/scene/app").app.paused = false`);
  return { faults, prefabs: shot?.screen.prefabs ?? [] };
}
