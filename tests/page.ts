import type { Page } from "playwright-core";
import type { Game } from "../scripts/browser";
import type { Node } from "#engine/scene/node";

/** What runs inside the page; the development build lays all classes open as `game("core/data/tools")`. */
declare const game: (file: string) => any;

/** All shown nodes, parents first. Sent to the page as text, so it uses nothing from outside. */
const shownNodes = (): Node[] => {
  const found: Node[] = [];
  (game("engine/scene/app").app.root as Node).walk((node) => {
    if (!node.activeInHierarchy || !node.view.renderable || node.opacity === 0) return false;
    found.push(node);
    return true;
  });
  return found;
};

/** Plays the built client in a browser by names and texts; the page shows one pixel for each design unit. */
export class PageGame {
  constructor(private readonly page: Page) {}

  /** Runs a function of the nodes that are shown; `value` travels along. */
  private async ask<T>(question: (nodes: Node[], value: string) => T, value = ""): Promise<T> {
    // The tests' compiler marks functions with a helper that the page lacks.
    const source = `((__name) => typeof game === "function" ? (${question})((${shownNodes})(), ${JSON.stringify(value)}) : null)((f) => f)`;
    // The page may just be starting anew.
    return (await this.page.evaluate(source).catch(() => null)) as T;
  }

  /** Everything that can be read on the screen. */
  async text(): Promise<string> {
    const texts = await this.ask((nodes) =>
      nodes.flatMap((n) => n.components.map((c) => (c as { text?: unknown }).text).filter((t) => typeof t === "string" && t)),
    );
    return (texts ?? []).join("\n");
  }

  /** Waits until the text can be read, or with `gone` until it can't be any more. */
  async see(text: string, { gone = false, seconds = 30 } = {}): Promise<void> {
    for (let left = seconds * 20; left > 0; left--) {
      if ((await this.text()).includes(text) !== gone) return;
      await this.page.waitForTimeout(50);
    }
    throw new Error(`"${text}" ${gone ? "is still there" : "never came"}; the screen shows:\n${await this.text()}`);
  }

  /** Waits until the game is entered and the login screen is gone; without `greeting` the announcement of the day is closed. */
  async arrive({ greeting = false } = {}): Promise<void> {
    const announced = (): Promise<boolean> => this.ask((nodes) => nodes.some((n) => n.name === "notice_view"));
    await this.until(
      () => this.ask((nodes) => nodes.some((n) => n.name === "main_view") && !nodes.some((n) => n.name === "login_view")),
      true,
    );
    await this.until(announced, true);
    if (greeting) return;
    await this.ask(() =>
      game("core/views/view_manager").ViewManager.Instance.closeView(game("core/catalogues/view_config").ViewConfig.NOTICE),
    );
    await this.until(announced, false);
  }

  /** Opens a screen by its key in the catalogue of views, and waits until it stands. */
  async open(view: string, params?: unknown): Promise<void> {
    await this.page.evaluate(
      `void game("core/views/view_manager").ViewManager.Instance.showView(game("core/catalogues/view_config").ViewConfig.${view}, ${JSON.stringify(params)})`,
    );
    await this.atRest();
  }

  /** Waits until every picture and figure that was asked for has come, and no view is on its way in or out. */
  async atRest(): Promise<void> {
    await this.frames(2);
    const busy = () =>
      this.ask(() => {
        let moving = false;
        (game("engine/scene/app").app.root as Node).walk(
          (node) => void (moving ||= node.activeInHierarchy && game("core/views/view_motion").isMoving(node)),
        );
        return moving || game("engine/assets/assets").pendingLoads() > 0;
      });
    await this.until(busy, false);
  }

  /** The server's day, as the client knows it. */
  worldDay(): Promise<number> {
    return this.ask(() => game("core/time/server_clock").ServerClock.worldDay as number);
  }

  /** Is a node of this name on the screen? */
  shows(name: string): Promise<boolean> {
    return this.ask((nodes, wanted) => nodes.some((n) => n.name === wanted), name);
  }

  async until<T>(question: () => Promise<T>, wanted: T, seconds = 30): Promise<void> {
    for (let left = seconds * 20; left > 0; left--) {
      if ((await question()) === wanted) return;
      await this.page.waitForTimeout(50);
    }
    throw new Error(`It never became ${wanted}; the screen shows:
${await this.text()}`);
  }

  /** Touches the middle of the last shown node of this name, or of the one that shows this text, once it lies still. */
  async tap(name: string): Promise<void> {
    let before = "";
    for (let left = 100; left > 0; left--) {
      const at = await this.place(name);
      if (at && `${at}` === before) return this.page.mouse.click(at[0]!, at[1]!);
      before = `${at}`;
      await this.frames(3);
    }
    throw new Error(`There is no "${name}" to tap; the screen shows:\n${await this.text()}`);
  }

  private place(name: string): Promise<number[] | null> {
    return this.ask((nodes, wanted) => {
      const byText = (n: Node) => n.components.some((c) => (c as { text?: unknown }).text === wanted);
      const { x, y, width, height } = (nodes.findLast((n) => n.name === wanted) ?? nodes.findLast(byText))?.worldRect ?? {
        x: 0,
        y: 0,
        width: 0,
        height: 0,
      };
      return width ? [x + width / 2, game("engine/scene/app").app.visibleHeight - y - height / 2] : null;
    }, name);
  }

  private frames(count: number): Promise<void> {
    return this.page.evaluate(
      `new Promise((done) => { let left = ${count}; const next = () => (left-- ? requestAnimationFrame(next) : done()); next(); })`,
    ) as Promise<void>;
  }
}

/** Through the login to the main screen; an account keeps its state as long as the test's server runs. */
export async function enterGame(
  { page, open }: Pick<Game, "page" | "open">,
  { account = "liubei", greeting = false } = {},
): Promise<PageGame> {
  const game = new PageGame(page);
  await open();
  await game.see("本地服务器");
  await game.tap("edUser");
  await page.keyboard.type(account);
  await game.tap("本地服务器");
  await game.see("选择服务器");
  await game.tap("赤壁鏖兵");
  await game.see("9服 柴桑");
  await game.tap("9服 柴桑");
  await game.arrive({ greeting });
  return game;
}
