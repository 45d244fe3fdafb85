import type { Page } from "playwright-core";
import type { ViewConfig } from "#core/catalogues/view_config";
import type { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { HOSTS, type PlayerKind } from "../playing/hosts";
import { inPage } from "./in_page";

/** What runs inside the page; the development build lays all classes open as `game("core/data/tools")`. */
declare const game: (file: string) => any;

/** Runs in the page: the shown nodes, parents first; with a path only those that it names, or that show it as their text. */
function shownNodes(path?: string): Node[] {
  const below = (top: Node): Node[] => {
    const found: Node[] = [];
    top.walk((node) => {
      if (!node.activeInHierarchy || !node.view.renderable || node.opacity === 0) return false;
      if (node !== top) found.push(node);
      return true;
    });
    return found;
  };
  const root: Node = game("engine/scene/app").app.root;
  if (path === undefined) return below(root);
  const matching = (nodes: Node[], part: string): Node[] => {
    const named = nodes.filter((node) => node.name === part);
    return named.length ? named : nodes.filter((node) => node.components.some((c) => (c as { text?: unknown }).text === part));
  };
  // A text may have a slash of its own.
  const whole = matching(below(root), path);
  if (whole.length) return whole;
  const step = (places: Node[], part: string): Node[] => {
    if (!/^#\d+$/.test(part)) return matching(places.flatMap(below), part);
    return places.flatMap((place) => place.getComponent<List>("List")?.cellAt(Number(part.slice(1))) ?? []);
  };
  return path.split("/").reduce(step, [root]);
}

/** Runs in the page: where to touch the last of these nodes that is in sight, or why that can't be done now. */
function placeOf(nodes: Node[]): number[] | string {
  const { app } = game("engine/scene/app");
  const middle = ({ worldRect: { x, y, width, height } }: Node) => ({ x: x + width / 2, y: y + height / 2 });
  const upFrom = (node: Node | null): Node[] => (node ? [node, ...upFrom(node.parent)] : []);
  const cuts = (around: Node, node: Node) => around.components.some((c) => "inverted" in c && !(c as any).shows(middle(node)));
  const inSight = (node: Node) => app.root.containsWorld(middle(node)) && !upFrom(node.parent).some((around) => cuts(around, node));
  const node = nodes.findLast(inSight);
  if (!node) return nodes.length ? "it is out of sight: scroll to it" : "there is none";
  const point = middle(node);
  const input = game("engine/input/input")?.input;
  const late = game("engine/input/tap_guard")?.tapGuard.surprise.ends;
  if (late > game("engine/time/time")?.clock.elapsed()) return "a popup has just come or gone by itself";
  const above: Node | undefined = input?.receiverAbove(node, point);
  // Within one view a button may lie over the text by which it is known, and a guide hands touches on.
  const viewOf = (inner: Node) => upFrom(inner).find(({ parent }) => parent?.parent?.name === "Canvas");
  if (above && viewOf(above) !== viewOf(node) && viewOf(above)?.parent?.name !== "guide") return `"${above.name}" lies above it`;
  // On a tablet the game lies smaller in the page's middle.
  const { left, bottom, width } = document.querySelector("canvas")!.getBoundingClientRect();
  const scale = width / app.visibleWidth;
  return [left + point.x * scale, bottom - point.y * scale];
}

export interface EnterOptions {
  /** "liubei" by default. An account keeps its state as long as the walk's server runs. */
  account?: string;
  /** "veteran" by default, for whom everything is open; the newcomer has level 1. */
  as?: PlayerKind;
  /** What opens at the login stays open. */
  greeting?: boolean;
  /** The highest, richest veteran, for whom each screen is at its fullest. */
  champion?: boolean;
}

/** Polls of 50 ms in a second; each takes longer on a busy machine, and so the patience grows with the load. */
const POLLS = 20;
const PATIENCE = 30;

/**
 * Plays the built client in a browser by real taps; the page shows one pixel for each design unit. A node is named by its
 * name or its whole text, also from above to below and with a list's cells by number: "btnOk", "确 认", "list/#2/btnGet".
 */
export class PageGame {
  private lastTap = { x: 0, y: 0, time: 0 };

  constructor(readonly page: Page) {}

  /** Runs a function in the page, which reaches every class there: `run((game) => game("items/item_pto").ItemPto.getItemCounts(1))`. */
  run<T, A extends unknown[]>(code: (game: (file: string) => any, ...values: A) => T, ...values: A): Promise<Awaited<T>> {
    return this.page.evaluate(inPage((call, given) => call(game, ...given), code, values));
  }

  /** Runs a function of the nodes that are shown; nothing while the page is starting. */
  private async ask<T>(question: (nodes: Node[]) => T, path?: string): Promise<T | null> {
    const source = inPage((ask, find, name) => (typeof game === "function" ? ask(find(name)) : null), question, shownNodes, path);
    return this.page.evaluate<T | null>(source).catch((error: Error) => {
      if (/context was destroyed|navigat/.test(error.message)) return null;
      throw error;
    });
  }

  // --- looking ------------------------------------------------------------------------------------------------------

  /** Everything that can be read on the screen. */
  async text(): Promise<string> {
    const texts = await this.ask((nodes) =>
      nodes.flatMap((n) => n.components.map((c) => (c as { text?: unknown }).text).filter((t) => typeof t === "string" && t)),
    );
    return (texts ?? []).join("\n");
  }

  /** Is such a node on the screen? */
  async shows(name: string): Promise<boolean> {
    return !!(await this.ask((nodes) => nodes.length, name));
  }

  /** The server's day, as the client knows it. */
  worldDay(): Promise<number> {
    return this.run((game) => game("core/time/server_clock").ServerClock.worldDay as number);
  }

  // --- waiting ------------------------------------------------------------------------------------------------------

  async until<T>(question: () => Promise<T>, wanted: T, seconds = PATIENCE): Promise<void> {
    await this.poll(
      async () => (await question()) === wanted,
      () => `It never became ${wanted}: ${question}`,
      seconds,
    );
  }

  /** Waits until the text can be read, or with `gone` until it can't be any more. */
  see(text: string, { gone = false, seconds = PATIENCE } = {}): Promise<void> {
    const complaint = `"${text}" ${gone ? "is still there" : "never came"}`;
    return this.poll(
      async () => (await this.text()).includes(text) !== gone,
      () => complaint,
      seconds,
    );
  }

  /** Waits until such a node is on the screen. */
  find(name: string): Promise<void> {
    return this.poll(
      () => this.shows(name),
      () => `The node "${name}" never came`,
    );
  }

  /** Waits until no such node is on the screen any more. */
  gone(name: string): Promise<void> {
    return this.poll(
      async () => !(await this.shows(name)),
      () => `The node "${name}" is still there`,
    );
  }

  /** Waits until every picture and figure that was asked for has come, no view is on its way in or out, and no list moves. */
  async atRest(): Promise<void> {
    await this.frames(2);
    const rests = (): boolean => {
      const { app } = game("engine/scene/app");
      let moving = false;
      (app.root as Node).walk((node) => {
        moving ||= node.activeInHierarchy && (game("core/views/view_motion")?.isMoving(node) || node.getComponent<List>("List")?.scrolling);
      });
      return (app.paused || !moving) && !game("engine/assets/assets")?.pendingLoads();
    };
    await this.poll(
      async () => !!(await this.ask(rests)),
      () => "The screen never came to rest",
    );
  }

  /** Waits until the game is entered and the login screen is gone; without `greeting`, what opens at the login is closed. */
  async arrive({ greeting = false } = {}): Promise<void> {
    const there = async () => (await this.shows("main_view")) && !(await this.shows("login_view"));
    await this.poll(there, () => "The main screen never came", 4 * PATIENCE);
    await (greeting ? this.atRest() : this.toMain());
  }

  protected async poll(holds: () => Promise<boolean>, complaint: () => string, seconds = PATIENCE): Promise<void> {
    for (let left = seconds * POLLS; left > 0; left--) {
      if (await holds()) return;
      await this.page.waitForTimeout(1000 / POLLS);
    }
    throw new Error(`${complaint()}; the screen shows:\n${(await this.text()).replaceAll("\n", " | ")}`);
  }

  private async frames(count: number): Promise<void> {
    await this.page.evaluate(
      `new Promise((done) => { let left = ${count}; const next = () => (left-- ? requestAnimationFrame(next) : done()); next(); })`,
    );
  }

  // --- acting -------------------------------------------------------------------------------------------------------

  /** From the login screen into the game, without its taps. */
  async logIn({ account = "liubei", as = "veteran", greeting = false }: EnterOptions = {}): Promise<void> {
    await this.see("本地服务器", { seconds: 120 });
    await this.run(
      (game, accountName, _hostId) => {
        const [server] = game("engine/scene/app").app.root.find("login_view").getComponent("LoginView").serverList;
        Object.assign(game("login/flow/login_handler").LoginHandler.ins, { accountName, _hostId }).connect(server.url);
      },
      account,
      HOSTS[as],
    );
    await this.arrive({ greeting });
  }

  /** Touches the middle of the last such node that is in sight, once it lies still and no other view covers it. */
  async tap(name: string): Promise<void> {
    await this.click(...(await this.place(name)));
  }

  /** What lies where the last tap was gets its own: the game would take a quick one for the second of a double tap. */
  private async click(x: number, y: number): Promise<void> {
    const { lastTap } = this;
    const pause = lastTap.time + 400 - performance.now();
    if (pause > 0 && Math.hypot(x - lastTap.x, y - lastTap.y) < 60) await this.page.waitForTimeout(pause);
    await this.page.mouse.click(x, y);
    this.lastTap = { x, y, time: performance.now() };
  }

  /** Scrolls a list to a cell and touches it, or a node in it: `tapCell("list", 12, "btnGet")`. */
  async tapCell(list: string, index: number, inner?: string): Promise<void> {
    const cell = `${list}/#${index}`;
    await this.find(list);
    await this.atRest();
    if (!Array.isArray(await this.ask(placeOf, cell))) await this.scroll(list, index);
    await this.tap(inner ? `${cell}/${inner}` : cell);
  }

  /** Replaces the text of an edit box by typing; the box keeps the focus. */
  async type(box: string, text: string): Promise<void> {
    await this.tap(box);
    await this.page.keyboard.press("ControlOrMeta+A");
    await this.page.keyboard.type(text);
  }

  /** Brings a list's cell to its start, or a list or any other scrolling view to its end. */
  async scroll(list: string, to: number | "end"): Promise<void> {
    await this.find(list);
    const move = (find: typeof shownNodes, name: string, place: number | "end"): boolean => {
      const view = find(name)
        .flatMap((node) => node.components)
        .findLast((c) => "maxScrollY" in c) as List | undefined;
      if (!view) throw new Error(`"${name}" does not scroll`);
      const { scrollX, scrollY } = view;
      if (place === "end") view.scrollToOffset({ x: view.maxScrollX, y: view.maxScrollY });
      else view.scrollTo(place);
      return Math.hypot(view.scrollX - scrollX, view.scrollY - scrollY) > 1;
    };
    // A list learns the heights of its cells on the way.
    do await this.atRest();
    while (await this.page.evaluate(inPage(move, shownNodes, list, to)));
  }

  /** Moves a finger from a node's middle onto another node, or by a way in design units (y upwards); holds it still and lifts it. */
  async drag(from: string, to: string | { x?: number; y?: number }): Promise<void> {
    const { mouse } = this.page;
    const [x, y] = await this.place(from);
    const [endX, endY] = typeof to === "string" ? await this.place(to) : [x + (to.x ?? 0), y - (to.y ?? 0)];
    await mouse.move(x, y);
    await mouse.down();
    await mouse.move(endX, endY, { steps: 6 });
    await this.frames(20);
    await mouse.up();
  }

  /** Closes the newest view by its button, and waits until it is gone. */
  close(button = "btnClose"): Promise<void> {
    return this.leave(() => this.tap(button));
  }

  /** The same with a touch beside it, which a new dialog doesn't take for the second tap of a double one. */
  dismiss(): Promise<void> {
    return this.leave(async () => {
      await this.page.waitForTimeout(300);
      await this.click(375, this.page.viewportSize()!.height - 12);
    });
  }

  /** Opens a screen by code, for those to which no tap leads, and waits until it stands. */
  async open(view: keyof typeof ViewConfig, params?: unknown): Promise<void> {
    const show = async (game: (file: string) => any, { key, given }: { key: string; given: unknown }): Promise<boolean> =>
      !!(await game("core/views/view_manager").ViewManager.Instance.showView(game("core/catalogues/view_config").ViewConfig[key], given));
    if (!(await this.run(show, { key: view, given: params }))) throw new Error(`${view} did not open: has it got its prefab?`);
    await this.atRest();
  }

  /** Closes all but the main screen, and what opens when that closes. */
  toMain(): Promise<void> {
    const there = async (): Promise<boolean> => {
      await this.atRest();
      await this.run((game) => {
        game("main/preview/missed_features").MissedFeatures.codes = [];
        game("missions/guides/guide_manager").GuideManager.ins.stopGuide();
      });
      if ((await this.openViews()).length <= 1) return true;
      await this.run((game) => game("core/views/view_manager").ViewManager.Instance.closeAllViewExceptMain());
      return false;
    };
    return this.poll(there, () => "The main screen never came free");
  }

  /** Stops the game in the first frame in which something holds, for a picture in the middle of the motion that `start` sets off; `goOn` ends that. */
  async stopWhen(holds: (game: (file: string) => any) => unknown, start?: () => Promise<void>): Promise<void> {
    await this.page.evaluate(
      inPage((stop) => {
        const { app, AppEvent } = game("engine/scene/app");
        const look = (): void => {
          if (!stop(game)) return;
          app.paused = true;
          app.events.off(AppEvent.AFTER_DRAW, look);
        };
        app.events.on(AppEvent.AFTER_DRAW, look);
      }, holds),
    );
    await start?.();
    await this.until(() => this.run((game) => game("engine/scene/app").app.paused), true);
  }

  async goOn(): Promise<void> {
    await this.run((game) => (game("engine/scene/app").app.paused = false));
  }

  /** The ids of the open views' nodes, the topmost last. */
  private async openViews(): Promise<string[]> {
    const ids = await this.ask(() => {
      const views = new Set<Node>(game("core/views/view_manager").ViewManager.Instance.viewCache.values());
      const found: string[] = [];
      (game("engine/scene/app").app.root as Node).walk((node) => void (views.has(node) && node.active && found.push(node.uuid)));
      return found;
    });
    return ids ?? [];
  }

  private async leave(act: () => Promise<void>): Promise<void> {
    await this.atRest();
    const top = (await this.openViews()).at(-1)!;
    await act();
    await this.poll(
      async () => !(await this.openViews()).includes(top),
      () => "The newest view did not close",
    );
  }

  /** The middle of the last such node that is in sight, on the page, once it can be tapped. */
  async place(name: string): Promise<[number, number]> {
    let at: number[] | string | null = null;
    const liesStill = async (): Promise<boolean> => {
      const before = await this.ask(placeOf, name);
      if (Array.isArray(before)) await this.frames(3);
      at = await this.ask(placeOf, name);
      return Array.isArray(at) && Array.isArray(before) && Math.hypot(at[0]! - before[0]!, at[1]! - before[1]!) < 0.5;
    };
    await this.poll(liesStill, () => `"${name}" can't be tapped: ${typeof at === "string" ? at : "it never lies still"}`);
    return at as unknown as [number, number];
  }
}
