import { expect, test, vi } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { SentAgain } from "#core/data/sent_again";
import { ViewManager } from "#core/views/view_manager";
import type { Node } from "#engine/scene/node";
import { GeneralPto } from "#generals/general_pto";
import { HorsePto } from "#horses/horse_pto";
import { kindOf, server } from "#net/decorators";
import { GiftOptionalPto } from "#shop/optional/gift_optional_pto";
import { shownBelow, useGame } from "./game";
import { startFinds } from "./playing/finds";
import { Monkey } from "./playing/monkey";
import { choicesOn, difference, openScreens, textsOf } from "./playing/screens";

const game = useGame({ player: "veteran" });

/** For a longer hunt: `REFILL_SEED=7 REFILL=200 npm test -- refill`. */
const seed = Number(process.env["REFILL_SEED"] ?? 1);
const screens = Number(process.env["REFILL"] ?? 25);
/** Taps without a new screen after which there is none left to find. */
const MOST_TAPS = 1500;

/** They tell the server where the player is or what he has read, or only ask as screens put them: they may be said twice. */
const PLACES =
  /_(mine_info|mine_match_info|mine_log|set_setting_extra|mine_enter|mine_leave|horse_op_notice|fight_alien_room|view_info|visit)$|heartbeat/;
/** A battle and the overseer of the mines go on by themselves. */
const BY_ITSELF = /_(sfight_user_\w+|mine_match_refresh|mine_multi_dispatch)$/;

const saysAndHolds = (top: Node): string[] => [...textsOf(top), ...choicesOn(top)];

test("a refill changes nothing on a screen that is up to date, and buys nothing", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const monkey = new Monkey(game, seed);
  const seen = new Set<string>();
  const faults = startFinds(screens > 50);

  async function refillTop(): Promise<void> {
    const top = openScreens().at(-1)?.node;
    if (!top) return;
    const before = saysAndHolds(top);
    // One screen may have several pages.
    const key = `${top.name} ${before.length >> 3}`;
    if (seen.has(key)) return;
    seen.add(key);
    const open = openScreens().map(({ node }) => node);
    const [sent, toasts] = [game.net.requests.length, game.toasts.length];
    ViewManager.Instance.refill();
    // Later it may change by itself, and some first wait for an answer.
    const changes = difference(before, saysAndHolds(top));
    SentAgain.beginEntry();
    while (SentAgain.askNext(server));
    await game.play(0.6);
    const commands = game.net.requests
      .slice(sent)
      .filter(({ name, values }) => kindOf(name, values) !== "question" && !PLACES.test(name) && !BY_ITSELF.test(name));
    const found = [
      ...openScreens().flatMap(({ node }) => (open.includes(node) ? [] : `opens ${node.name}`)),
      ...commands.map(({ name }) => name),
      ...game.toasts.slice(toasts),
      ...game.errors.splice(0),
      ...(top.isValid ? difference(before, saysAndHolds(top)).filter((line) => changes.includes(line)) : []).slice(0, 6),
    ];
    if (found.length) faults.push(`${top.name}: ${found.join(" ")}`);
  }

  for (let taps = 1, found = 0; seen.size < screens && taps - found < MOST_TAPS; taps++) {
    const known = seen.size;
    try {
      await monkey.explore(1);
      await game.play(1);
      await refillTop();
      if (taps % 15 === 0) await monkey.goHome();
    } catch (error) {
      faults.push((error as Error).message.slice(0, 400));
      game.errors.length = 0;
      await game.restart();
    }
    if (seen.size > known) found = taps;
  }
  if (screens > 50) process.stdout.write(`\n${seen.size} screens and pages were filled anew\n`);
  expect(faults, `With the seed ${seed}`).toEqual([]);
}, 3_600_000);

/** By a node's name, or by a cell of a list: "itemTap[1]". */
async function tap(...places: string[]): Promise<void> {
  for (const place of places) {
    const [, list, index] = /^(.*)\[(\d+)\]$/.exec(place) ?? [];
    game.tap(list ? game.cell(list, Number(index)) : place);
    await game.play(0.6);
  }
}

interface Arranging {
  /** What is done before the screen opens. */
  before?: () => unknown;
  screen: ViewEntry;
  params?: () => unknown;
  /** On the way to where something is chosen. */
  way?: string[];
  choice: string[];
}

const welfare = (selectType: number, ...choice: string[]): Arranging => ({
  screen: ViewConfig.WELFARE,
  params: () => ({ selectType }),
  choice,
});

test.each<[string, Arranging]>([
  [
    "the number of fragments to exchange",
    { screen: ViewConfig.GENERAL_EXCHANGE, params: () => GeneralPto.teamGenerals[1]!.gid, choice: ["btnPlus", "btnPlus"] },
  ],
  ["the number of pills", { before: () => game.command("$give 103017 9"), screen: ViewConfig.ADVENTURE_USE_VIEW, choice: ["btnAdd"] }],
  [
    "what a pack is to hold",
    { screen: ViewConfig.GIFT_OPTIONAL_SELECT, params: () => ({ info: GiftOptionalPto.gos![3], idx: 0 }), choice: ["panel/list[2]"] },
  ],
  ["a tab of a page", { ...welfare(7, "act_tkt_menu_view/itemTap[1]"), way: ["三国令"] }],
  [
    "the class of the generals",
    { screen: ViewConfig.GENERAL, params: () => ({ selectType: 1 }), way: ["武 将"], choice: ["general_team_view/itemTap[2]"] },
  ],
  [
    "the weapon's slot to reforge",
    { screen: ViewConfig.MAGIC, way: ["itemTap[1]", ...Array<string>(5).fill("btnUp"), "itemTap[2]"], choice: ["slot1"] },
  ],
  [
    "a horse whose level was reset",
    {
      screen: ViewConfig.HORSE_DETAILS,
      params: () => ({ horseItem: HorsePto.getHorseList().find(({ lv }) => lv > 1) }),
      choice: ["btnLvReset", "btnSure"],
    },
  ],
  ["the list of the own server's teams", { screen: ViewConfig.DUNGEON_TEAM_LIST, choice: ["btnTick"] }],
  [
    "a legion that is being founded",
    {
      before: () => game.command("$legion leave"),
      screen: ViewConfig.LEGION_CREATE_MENU,
      params: () => ({ selectType: 2 }),
      choice: ["legion_create_view/list[1]", "btnRight"],
    },
  ],
])("%s: stays as the player has left it when the line breaks", async (_, { before, screen, params, way = [], choice }) => {
  await before?.();
  await game.open(screen, params?.());
  await game.play(1);
  await tap(...way);
  const look = (): string[] => {
    const top = openScreens().at(-1)!.node;
    return [top.name, ...saysAndHolds(top), ...shownBelow(top).flatMap(({ name }) => (/tick|choose|select/i.test(name) ? name : []))];
  };
  const untouched = look();
  await tap(...choice);
  // Toasts and rewards go.
  await game.play(4);
  const arranged = look();
  expect(arranged).not.toEqual(untouched);
  await game.reconnect();
  expect(look()).toEqual(arranged);
});
