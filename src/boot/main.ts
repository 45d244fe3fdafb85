import "#engine/scene/metadata";
import "#engine/text/label";
import "#engine/drawing/progress_bar";
import "#engine/drawing/sprite";
import "#engine/layout/widget";
import { app, AppEvent } from "#engine/scene/app";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { scheduler } from "#engine/time/scheduler";
import { startStage } from "#host/browser_stage";
import "./splash";

/** The page's own few words, in index.html. */
declare const offerRetry: (text: string) => void;

/** Fetches the splash; until it stands the page shows its own few words. */
async function loadSplash(): Promise<PrefabAsset> {
  for (;;) {
    try {
      return await (await loadBundle("main")).load<PrefabAsset>("scene_splash", "scene");
    } catch (error) {
      console.warn("The splash is tried again:", error);
      await new Promise<void>((next) => scheduler.schedule(() => next(), {}, { repeat: 0, delay: 1 }));
    }
  }
}

async function start(): Promise<void> {
  await startStage().catch((error: unknown) => {
    offerRetry("浏览器无法显示画面，请开启硬件加速，再点击重试");
    throw error;
  });
  // Those who build screens see the kit and the core at work under this address; a build for players has none of it.
  if (import.meta.env.MODE !== "release" && location.search.startsWith("?showroom")) void import("#showroom/main");
  else app.runScene(instantiate((await loadSplash()).addRef()));
  app.events.on(AppEvent.AFTER_DRAW, () => document.getElementById("loading")?.remove(), undefined, true);
}

void start();
