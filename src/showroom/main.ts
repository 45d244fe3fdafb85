import "#core/components";
import "#engine/components";
import "#items/icons/item_base";
import "#items/tips/item_tips";
import { AudioManager } from "#core/audio/audio_manager";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule, GlobalScheduleImp } from "#core/time/global_schedule";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { type AssetKinds, ResLoader } from "#core/resources/res_loader";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { app, AppEvent } from "#engine/scene/app";
import { pendingLoads } from "#engine/assets/assets";
import { input, KeyEvent } from "#engine/input/input";
import { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { type Page, pages, pass } from "./pages";

/** The page that is shown, below all views. */
let shown: { page: Page; node: Node } | undefined;
const canvas = new Node("Canvas");

function persistent(name: string): Node {
  const node = new Node(name);
  node.persistent = true;
  return app.root.addChild(node);
}

/** What the game's own start brings up, without a server. */
async function start(): Promise<void> {
  const scene = new Node("scene");
  scene.addChild(canvas);
  const fit = (): void => {
    scene.setPosition(app.visibleWidth / 2, app.visibleHeight / 2);
    canvas.setSize(app.visibleWidth, app.visibleHeight);
  };
  fit();
  app.events.on(AppEvent.RESIZE, fit);
  app.runScene(scene);
  EventManager.Instance.init();
  const timers = persistent("globalSchedule");
  timers.addComponent(GlobalScheduleImp);
  GlobalSchedule.Instance.setScheduleNode(timers);
  ViewManager.Instance.init();
  RedDotManager.Instance.init();
  AudioManager.ins.init(persistent("globaleAudio"));
  await TableManager.Instance.init();
  TipsManager.Instance.init();
  // Pictures are asked for by paths of the game; the showroom's own ones are given beforehand.
  SpriteExtends.atlasCache.set("showroom/atlas/tabs", await load("atlas/tabs", "atlas"));
  await quiet();
}

/** Until nothing is loading any more. */
async function quiet(): Promise<void> {
  do await new Promise<void>((done) => GlobalSchedule.Instance.scheduleOnce(() => done()));
  while (pendingLoads());
}

function load<K extends "prefab" | "atlas">(path: string, type: K): Promise<AssetKinds[K]> {
  return new Promise((resolve, reject) => {
    ResLoader.load("showroom", path, type, (error, asset) => (error ? reject(error) : resolve(asset)));
  });
}

/** Ends the former page with all that it opened, and shows the next; nothing is drawn before it stands. */
async function show(page: Page): Promise<void> {
  delete document.body.dataset.page;
  document.title = page.name;
  const { renderer } = app;
  app.renderer = null;
  try {
    shown?.page.end?.();
    ViewManager.Instance.closeAllViewExceptMain();
    // Until short effects and tips are over, too.
    pass(3);
    shown?.node.destroy();
    const node = instantiate(await load(page.layout ?? "kit", "prefab"));
    shown = { page, node };
    canvas.addChild(node, 0);
    await page.show?.(node);
    await quiet();
    pass(page.wait ?? 0.4);
  } finally {
    app.renderer = renderer;
  }
  app.step(0);
  document.body.dataset.page = page.name;
}

/** One page after the other, with the arrow keys or the address: `?showroom#toasts`. */
async function run(): Promise<void> {
  await start();
  const go = (name: string): void => {
    location.hash = name;
  };
  const asked = (): Page => pages.find((page) => `#${page.name}` === location.hash) ?? pages[0]!;
  input.events.on(KeyEvent.DOWN, (key: string) => {
    const step = { ArrowRight: 1, ArrowLeft: -1 }[key];
    if (step) go(pages.at((pages.indexOf(asked()) + step) % pages.length)!.name);
  });
  let turn = Promise.resolve();
  const follow = (): void => {
    turn = turn.then(() => show(asked())).catch((error: unknown) => console.error("The page can't be shown:", error));
  };
  addEventListener("hashchange", follow);
  follow();
}

// The browser tests find their way by the nodes, as in the game.
Object.assign(globalThis, { game: (file: string) => (file === "engine/scene/app" ? { app } : undefined) });

void run();
