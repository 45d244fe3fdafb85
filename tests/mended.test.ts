import { expect, test, vi } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { ScrollView } from "#engine/lists/scroll_view";
import type { Node } from "#engine/scene/node";
import { ItemId } from "#items/item_const";
import { LegionBargainingPto } from "#legion/bargain/legion_bargaining_pto";
import { LoginHandler } from "#login/flow/login_handler";
import { kindOf } from "#net/decorators";
import items from "#server/features/items/items";
import { homeOf } from "#server/features/mines/areas";
import { DAY, HOUR } from "#server/world/time";
import { useGame } from "./game";
import { disagreements, whatClientHolds } from "./playing/agreement";
import { BadLine } from "./playing/bad_line";
import { startFinds } from "./playing/finds";
import { Monkey, pathOf } from "./playing/monkey";
import { difference, openScreens, textsOf } from "./playing/screens";
import { stock } from "./walking/champion";

const game = useGame({ player: "veteran" });

/** For all requests that a monkey finds: `MENDED=400 npm test -- mended`. */
const seed = Number(process.env["MENDED_SEED"] ?? 1);
const wanted = Number(process.env["MENDED"] ?? 8);
/** A monkey that taps from the main screen on takes long to find these. */
const FAR_ROOMS: readonly ViewEntry[] = [
  ...[ViewConfig.TREASURE_MENU, ViewConfig.MILITARY_VIEW, ViewConfig.TALENT, ViewConfig.MAGIC, ViewConfig.SEAL_VIEW],
  ...[ViewConfig.TRIAL, ViewConfig.DEFENSE_PAVILION_VIEW, ViewConfig.PVP_MATCH, ViewConfig.CAPTURE, ViewConfig.MANEUVER_VIEW],
  ...[ViewConfig.GENERAL, ViewConfig.GEN_RECM, ViewConfig.RECRUIT_VIEW, ViewConfig.GENERAL_CONVER],
  ...[ViewConfig.HORSE_MENU, ViewConfig.MINE_VIEW, ViewConfig.ALIEN_INVADE, ViewConfig.PASS, ViewConfig.DEFENCE_FORMAT_EDITOR],
  ...[ViewConfig.LEGION, ViewConfig.LEGION_BOSS, ViewConfig.LEGION_HELP, ViewConfig.LEGION_BARGAINING, ViewConfig.LEGION_MANAGER],
  ...[ViewConfig.ACT_TALENT_MENU, ViewConfig.ACT_HORSE_MENU, ViewConfig.GUY_HUNT_MENU, ViewConfig.TREA_HUNT_MENU],
  ...[ViewConfig.WAR_SIMULATE_MENU, ViewConfig.MILLION_FORGE_MENU, ViewConfig.ACT_PJZJ, ViewConfig.ACT_TKT_MENU, ViewConfig.FENGJIN],
  ...[ViewConfig.ACT_COMPLIANCE, ViewConfig.GIFT_OPTIONAL, ViewConfig.ACT_DISCOUNT, ViewConfig.WELFARE, ViewConfig.START_UP],
  ...[ViewConfig.CZ_GIFT, ViewConfig.YZ_PASS, ViewConfig.YIZHU, ViewConfig.ADVENTURE_VIEW],
  ...[ViewConfig.FRIEND, ViewConfig.SET_UP, ViewConfig.SELF_INFO, ViewConfig.PLAYER_UP, ViewConfig.MAIL, ViewConfig.BAG],
  ...[ViewConfig.NEW_PEOPLE, ViewConfig.FL, ViewConfig.DRAW, ViewConfig.LINGDI, ViewConfig.CAPTURE_OFFICIAL, ViewConfig.YIZHU_CJ],
  ...[ViewConfig.LEGION_BOSS_REWARD, ViewConfig.LEGION_BRAWL_REWARD, ViewConfig.LEGION_BHHM_CJ],
];
/** These offer something else in each phase of their event. */
const PHASES: readonly (readonly [ViewEntry, phase: string])[] = [
  [ViewConfig.DUNGEON_VIEW, "dungeon team"],
  [ViewConfig.LEGION_BATTLE_MAIN, "contest fight1"],
  [ViewConfig.LEGION_BRAWL, "brawl fight"],
  [ViewConfig.LEGION_BHHM, "alliance open"],
  [ViewConfig.DUNGEON_VIEW, "dungeon play"],
  [ViewConfig.LEGION_BATTLE_MAIN, "contest over"],
  [ViewConfig.LEGION_BRAWL, "brawl settle"],
  [ViewConfig.GUY_HUNT_MENU, "guyHunt over"],
  [ViewConfig.DUNGEON_VIEW, "dungeon play"],
  [ViewConfig.DUNGEON_VIEW, "dungeon reward"],
];
/** Taps without a new request after which there is none left to find. */
const MOST_TAPS = 2500;

/** What a broken line leaves in the log. */
const RIGHTLY_LOGGED = /socket on(Close|Error)|websocket is not opening/;
/** They keep the line, or tell where the player is. */
const OF_THE_LINE =
  /_(version|login|roll_login\w*|heartbeat|fightd_reserve|enter_scene|mine_enter|mine_leave|horse_op_notice|fight_alien_room|view_info|visit|execute|set_setting\w*|guide_\w+|common_tips_click)$/;

/** Opened afresh they begin at their first page, which no list chooses, without the layout that was being edited, or in a new order. */
const OWN_PAGES: readonly ViewEntry[] = [
  ViewConfig.SEAL_VIEW,
  ViewConfig.MILITARY_VIEW,
  ViewConfig.HORSE_BREAK,
  ViewConfig.DEFENCE_FORMAT_EDITOR,
  ViewConfig.LEGION_BATTLE_RESULT,
  ViewConfig.LEGION_BATTLE_REPORT,
  ViewConfig.GENERAL_BAG,
];
/** Opened afresh from the record that they were given, they show it as it was then. */
const OF_A_RECORD: readonly ViewEntry[] = [ViewConfig.HORSE_DETAILS, ViewConfig.GIFT_OPTIONAL_SELECT, ViewConfig.MINE_COLLECT];
/** Opened afresh they hide again what a draw has brought, and reveal it after a show. */
const REVEALING: readonly ViewEntry[] = [
  ...[ViewConfig.RECRUIT_RESULT_VIEW, ViewConfig.TREASURE_RECRUIT_RESULT, ViewConfig.WAR_GET],
  ...[ViewConfig.HORSE_GET, ViewConfig.WEEKLY_RESULT],
];
/**
 * What else a screen says otherwise each time: how many of an item and which horses to release the player has chosen, what
 * the horses on patrol have earned by now, and the pedlar's greeting.
 */
const isPassing = (line: string): boolean =>
  /^(数量：\d+|普通|..及以下|\d+\/10000)$/.test(line) ||
  LegionBargainingPto.getMisc().desc.some((greeting) => greeting.split("\n").includes(line));
/** Strength for travels and for the dungeon also comes back by itself, so nobody is told of it. */
const IS_STRENGTH = new RegExp(`"id":(${ItemId.STRENGTH}|250018)\\b`);
/** What changes when miners come home; a task of the day counts that, too. */
const COUNTS_MINES = /^((Item|Mission|MineReward)Pto|dot Main\|((play|res)\|mine|Task)\|)/i;
/** Who has been asked becomes a friend by and by, and is suggested no more. */
const isSuggesting = ({ entry, lists }: Place): boolean => entry === ViewConfig.FRIEND && lists.some(({ index }) => index === 1);

/** A screen, and how far the player was in it. */
interface Place {
  entry: ViewEntry;
  params: unknown;
  lists: { path: string; index: number; x: number; y: number }[];
  said: Said;
}

/** What a screen says, and what of that stands in fields to type in: a typed text stays, and an empty field may stand for 0. */
interface Said {
  texts: string[];
  typed: string[];
}

const saidBy = (node: Node): Said => ({ texts: textsOf(node), typed: node.getComponentsInChildren(EditBox).map(({ text }) => text) });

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
    return { entry: viewInfo, params: viewParams, lists, said: saidBy(node) };
  });

/** What these screens say when they are opened now. */
async function openAfresh(screens: Place[]): Promise<Said[]> {
  await game.toMain();
  const said: Said[] = [];
  for (const { entry, params, lists } of screens) {
    const node = await ViewManager.Instance.showView(entry, params).catch(() => undefined);
    await game.play(0.5);
    for (const { path, index, x, y } of lists) {
      let hasTurned = false;
      node?.walk((inner) => {
        if (pathOf(inner) !== path) return true;
        const [list, view] = [inner.getComponent(List), inner.getComponent(ScrollView)];
        if (list && index >= 0 && list.selectedIndex >= 0 && list.selectedIndex !== index) {
          list.selectedIndex = index;
          hasTurned = true;
        }
        if (view && view.scrollX !== x) view.scrollX = x;
        if (view && view.scrollY !== y) view.scrollY = y;
        return true;
      });
      // The page of a tab brings lists of its own.
      if (hasTurned) await game.play(0.3);
    }
    await game.play(0.2);
    said.push(node?.isValid ? saidBy(node) : { texts: [], typed: [] });
  }
  return said;
}

test("whatever answer is lost with the line, the game then says and holds what it would after a new login", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const log = console.error;
  vi.spyOn(console, "error").mockImplementation((...parts: unknown[]) => RIGHTLY_LOGGED.test(String(parts[0])) || log(...parts));
  const { Instance: views } = ViewManager;
  // The upgrade of the veteran's forge ends now, and not between two looks.
  await game.jump({ hours: 1 });
  stock(game.player, 2000);
  await game.restart();
  const line = new BadLine(game.server);
  const monkey = new Monkey(game, seed);
  const tried = new Set<string>();
  const faults = startFinds(wanted > 50);
  /** The request whose answer has been lost. */
  let lost = "";
  let armed = true;
  /** What it has won, which is to be shown. */
  let won = "";
  let shown = 0;
  const opened = vi.spyOn(views, "showView");
  const handle = game.server.handle.bind(game.server);
  game.server.handle = (from, name, values) => {
    if (armed && from.network === "default" && kindOf(name, values) === "command" && !OF_THE_LINE.test(name) && !tried.has(name)) {
      tried.add(name);
      opened.mockClear();
      lost = `${name}(${JSON.stringify(values).slice(1, -1)})`;
      armed = false;
      line.cut({ at: "request", carriedOut: true }, 0);
      const send = from.send.bind(from);
      from.send = (what, how) => {
        if (what === "rpc_client_item_tips" && !IS_STRENGTH.test(JSON.stringify(how[1]))) won = JSON.stringify(how.slice(0, 2));
        send(what, how);
      };
    }
    handle(from, name, values);
  };

  const minePoints = (): string => JSON.stringify(homeOf(game.player).points);

  async function compare(): Promise<void> {
    // First the client has to notice.
    await game.play(1);
    await game.until(() => !LoginHandler.ins.isCutOff, "The client never came back", 90);
    if (won) {
      // What came before the line broke may have closed by itself meanwhile.
      await game.until(() => opened.mock.calls.some(([entry]) => entry === ViewConfig.ITEM_GET_VIEW), `The player never saw ${won}`, 5);
      shown++;
    }
    // Until others have answered what the player has asked of them, and shows are over. No midnight may lie between two looks.
    const isLate = (game.server.now() + 8 * HOUR) % DAY > DAY - 3 * 60;
    await game.jump({ minutes: isLate ? 4 : 1 });
    await game.play(6);
    const points = minePoints();
    const before = places();
    const again = await openAfresh(before);
    const twice = await openAfresh(before);
    const areMinesStill = minePoints() === points;
    await game.toMain();
    const held = whatClientHolds(game);
    const owned = JSON.stringify([...game.player.of(items)]) + minePoints();
    await game.restart();
    // The mines may have brought something meanwhile.
    const hasGrown = JSON.stringify([...game.player.of(items)]) + minePoints() !== owned;
    const differing = disagreements(held, whatClientHolds(game)).filter((place) => !hasGrown || !COUNTS_MINES.test(place));
    if (differing.length) faults.push(`${lost}: ${differing.slice(0, 6).join("; ")}`);
    for (const [i, place] of before.entries()) {
      const { entry, said } = place;
      if ([...OWN_PAGES, ...OF_A_RECORD, ...REVEALING].includes(entry) || isSuggesting(place)) continue;
      // Robbers come and go when they like, and nobody is told of what happens in others' mines.
      if (entry === ViewConfig.MINE_ROB || (!areMinesStill && entry.path.startsWith("prefab/mine/"))) continue;
      const byItself = new Set([
        ...said.typed,
        ...again[i]!.typed,
        ...difference(again[i]!.texts, twice[i]!.texts).map((one) => one.slice(1)),
      ]);
      const stale = difference(said.texts, again[i]!.texts).filter((one) => !byItself.has(one.slice(1)) && !isPassing(one.slice(1)));
      if (stale.length) faults.push(`${lost}, on ${entry.viewName}: ${stale.slice(0, 6).join(" ")}`);
    }
  }

  async function goFar(turn: number): Promise<void> {
    await monkey.goHome();
    const [view, phase] = turn % 4 ? [FAR_ROOMS[turn % FAR_ROOMS.length]!] : PHASES[(turn / 4) % PHASES.length]!;
    if (phase) await game.command(`$phase ${phase}`);
    await game.open(view);
  }

  for (let taps = 1, found = 0; tried.size < wanted && taps - found < MOST_TAPS; taps++) {
    try {
      await monkey.explore(1);
      if (taps % 25 === 0 && !lost) await goFar(taps / 25);
      if (!lost) continue;
      found = taps;
      await compare();
    } catch (error) {
      faults.push(`${lost}: ${(error as Error).message.slice(0, 400)}`);
      game.errors.length = 0;
      await game.restart();
    }
    lost = won = "";
    armed = true;
  }
  if (wanted > 50) process.stdout.write(`\n${tried.size} answers were lost, ${shown} rewards shown: ${[...tried].join(" ")}\n`);
  expect(faults, `With the seed ${seed}`).toEqual([]);
}, 3_600_000);
