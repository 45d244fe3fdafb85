import { expect, test, vi } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { ScrollView } from "#engine/lists/scroll_view";
import { LoginHandler } from "#login/flow/login_handler";
import { kinds } from "#net/decorators";
import { useGame } from "./game";
import { disagreements, whatClientHolds } from "./playing/agreement";
import { BadLine } from "./playing/bad_line";
import { Monkey, pathOf } from "./playing/monkey";
import { difference, openScreens, textsOf } from "./playing/screens";

const game = useGame({ player: "veteran" });

/** For all requests that a monkey finds: `MENDED=400 npm test -- mended`. */
const seed = Number(process.env["MENDED_SEED"] ?? 1);
const wanted = Number(process.env["MENDED"] ?? 8);
/** Taps without a new request after which there is none left to find. */
const MOST_TAPS = 1500;

/** What a broken line leaves in the log. */
const RIGHTLY_LOGGED = /socket on(Close|Error)|websocket is not opening/;
/** They keep the line, or tell where the player is. */
const OF_THE_LINE =
  /_(version|login|roll_login\w*|heartbeat|fightd_reserve|enter_scene|mine_enter|mine_leave|horse_op_notice|fight_alien_room|view_info|visit|execute|set_setting\w*|guide_\w+|common_tips_click)$/;

/** Opened afresh they begin at their first page, which no list chooses. */
const OWN_PAGES: readonly ViewEntry[] = [ViewConfig.SEAL_VIEW, ViewConfig.MILITARY_VIEW];

/** A screen, and how far the player was in it. */
interface Place {
  entry: ViewEntry;
  params: unknown;
  lists: { path: string; index: number; x: number; y: number }[];
  texts: string[];
}

const places = (): Place[] =>
  openScreens().flatMap(({ node, viewInfo, viewParams }) => {
    if (!viewInfo || viewInfo === ViewConfig.MAIN) return [];
    const lists: Place["lists"] = [];
    node.walk((inner) => {
      const list = inner.activeInHierarchy && inner.getComponent(ScrollView);
      const index = inner.getComponent(List)?.selectedIndex ?? -1;
      if (list) lists.push({ path: pathOf(inner), index, x: list.scrollX, y: list.scrollY });
      return inner.activeInHierarchy;
    });
    return { entry: viewInfo, params: viewParams, lists, texts: textsOf(node) };
  });

/** What these screens say when they are opened now. */
async function openAfresh(screens: Place[]): Promise<string[][]> {
  await game.toMain();
  const texts: string[][] = [];
  for (const { entry, params, lists } of screens) {
    const node = await ViewManager.Instance.showView(entry, params).catch(() => undefined);
    await game.play(0.5);
    for (const { path, index, x, y } of lists) {
      node?.walk((inner) => {
        if (pathOf(inner) !== path) return true;
        const [list, view] = [inner.getComponent(List), inner.getComponent(ScrollView)];
        if (list && index >= 0 && list.selectedIndex >= 0 && list.selectedIndex !== index) list.selectedIndex = index;
        if (view && x) view.scrollX = x;
        if (view && y) view.scrollY = y;
        return true;
      });
    }
    await game.play(0.2);
    texts.push(node?.isValid ? textsOf(node) : []);
  }
  return texts;
}

test("whatever answer is lost with the line, the game then says and holds what it would after a new login", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const log = console.error;
  vi.spyOn(console, "error").mockImplementation((...parts: unknown[]) => RIGHTLY_LOGGED.test(String(parts[0])) || log(...parts));
  const { Instance: views } = ViewManager;
  const line = new BadLine(game.server);
  const monkey = new Monkey(game, seed);
  const tried = new Set<string>();
  const faults: string[] = [];
  /** The request whose answer has been lost. */
  let lost = "";
  let armed = true;
  /** What it has won, and what of that was shown. */
  let won = "";
  const unseen: string[] = [];
  const handle = game.server.handle.bind(game.server);
  game.server.handle = (from, name, values) => {
    if (armed && from.network === "default" && kinds.get(name) === "command" && !OF_THE_LINE.test(name) && !tried.has(name)) {
      tried.add(name);
      lost = `${name}(${JSON.stringify(values).slice(1, -1)})`;
      armed = false;
      line.cut({ at: "request", carriedOut: true }, 0);
      const send = from.send.bind(from);
      from.send = (what, how) => {
        if (what === "rpc_client_item_tips") won = JSON.stringify(how.slice(0, 2));
        send(what, how);
      };
    }
    handle(from, name, values);
  };

  async function compare(): Promise<void> {
    const isBack = (): boolean => LoginHandler.ins.userNetworkConnect && !views.isOpen(ViewConfig.RECONNECT_VIEW.viewName);
    await game.until(isBack, "The client never came back", 90);
    await game.play(1);
    if (won && !views.isOpen(ViewConfig.ITEM_GET_VIEW.viewName)) unseen.push(`${lost}: ${won}`);
    won = "";
    await game.play(5);
    const before = places();
    const again = await openAfresh(before);
    const twice = await openAfresh(before);
    await game.toMain();
    const held = whatClientHolds(game);
    await game.restart();
    const differing = disagreements(held, whatClientHolds(game));
    if (differing.length) faults.push(`${lost}: ${differing.slice(0, 6).join("; ")}`);
    for (const [i, { entry, texts }] of before.entries()) {
      const byItself = difference(again[i]!, twice[i]!).map((one) => one.slice(1));
      const stale = difference(texts, again[i]!).filter((one) => !byItself.includes(one.slice(1)));
      if (stale.length && !OWN_PAGES.includes(entry)) faults.push(`${lost}, on ${entry.viewName}: ${stale.slice(0, 6).join(" ")}`);
    }
  }

  for (let taps = 1, found = 0; tried.size < wanted && taps - found < MOST_TAPS; taps++) {
    try {
      await monkey.explore(1);
      if (taps % 25 === 0 && !lost) await monkey.goHome();
      if (!lost) continue;
      found = taps;
      await compare();
    } catch (error) {
      faults.push(`${lost}: ${(error as Error).message.slice(0, 400)}`);
      game.errors.length = 0;
      await game.restart();
    }
    lost = "";
    armed = true;
  }
  if (wanted > 50) process.stdout.write(`\n${tried.size} answers were lost: ${[...tried].join(" ")}\nnever seen:\n${unseen.join("\n")}\n`);
  expect(faults, `With the seed ${seed}`).toEqual([]);
}, 3_600_000);
