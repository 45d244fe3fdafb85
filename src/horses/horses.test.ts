import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Sprite } from "#engine/drawing/sprite";
import { makeHorse } from "#server/features/horses/breeding";
import { useGame } from "#tests/game";
import { bagSlots } from "./bag/bag_slots";
import { TEAM_SLOTS } from "./horse_const";
import { slotDot } from "./horse_dots";
import { drawHorseStars } from "./horse_look";
import { HorsePto } from "./horse_pto";
import { refundOf } from "./horse_rules";
import { horseCalls } from "./schema";

const game = useGame({ player: "veteran" });

const lit = (leaf: Parameters<typeof slotDot>[1]): number[] =>
  TEAM_SLOTS.filter((slot) => RedDotManager.Instance.isRedDot(slotDot(slot, leaf)));
const change = (hid: string, fields: object): void => HorsePto.rpc_client_horse_update([{ ...HorsePto.getHorseItem(hid)!, ...fields }], "");

test("the team's dots follow free slots, feed and doubles", async () => {
  expect([lit("apply"), lit("lvup"), lit("fusion")]).toEqual([[4], [], [1, 3]]);
  await game.command("$give 106000 100000");
  await game.until(() => lit("lvup").length === 3);
  change("h1", { stars: 40 });
  HorsePto.rpc_client_horse_delete(["h5", "h6", "h7", "h8", "h9", "nobody"]);
  change("h2", { lv: 200 });
  expect([lit("apply"), lit("lvup"), lit("fusion")]).toEqual([[], [1, 3], []]);
});

test("effects are ordered by the number of their uid, open slots last", () => {
  change("h4", { passiveSkills: ["", "10", "2"].map((uid) => ({ uid, id: "", qua: 0, lv: 0, args: [] })) });
  expect(HorsePto.getHorseItem("h4")!.passiveSkills.map(({ uid }) => uid)).toEqual(["2", "10", ""]);
});

test.each([
  [0, [0, 0, 0, 0, 0]],
  [3, [1, 1, 1, 0, 0]],
  [5, [1, 1, 1, 1, 1]],
  [11, [3, 2, 2, 2, 2]],
  [40, [8, 8, 8, 8, 8]],
])("%i stars have the colours of the tiers %j", async (stars, tiers) => {
  const row = (await game.open(ViewConfig.HORSE)).find("starNode")!;
  drawHorseStars(row, stars);
  const colors = row.children.map(({ children: [, star] }) => (star!.active ? star!.getComponent(Sprite)!.color : undefined));
  expect(colors).toEqual(tiers.map(Tools.getStarColor));
});

test.each([
  { horses: 0, bought: 0, columns: 4, cells: 0, sells: -1 },
  { horses: 5, bought: 0, columns: 4, cells: 16, sells: 12 },
  { horses: 14, bought: 0, columns: 4, cells: 16, sells: -1 },
  { horses: 12, bought: 0, columns: 5, cells: 15, sells: 12 },
  { horses: 1, bought: 85, columns: 4, cells: 100, sells: 97 },
  { horses: 1, bought: 88, columns: 4, cells: 100, sells: -1 },
])("$horses horses and $bought bought slots are $cells cells", ({ horses, bought, columns, cells, sells }) => {
  HorsePto.extSize = bought;
  const slots = bagSlots(Array(horses).fill(makeHorse(250201)), columns);
  expect([slots.length, slots.findIndex(({ showCost }) => showCost)]).toEqual([cells, sells]);
});

test("a release returns what the levels have cost", () => {
  expect([1, 3, 200].map((lv) => refundOf(makeHorse(250201, { lv })))).toEqual([50, 80, 199050]);
});

test("two previews in a row each show their own horse, also after a lost answer", async () => {
  game.net.lose(horseCalls, "rpc_client_horse_preview");
  await game.open(ViewConfig.HORSE_DESC, { hid: 250502, star: 0, lv: 1 });
  await game.toMain();
  const answer = game.net.delay(horseCalls, "rpc_client_horse_preview");
  let first = 0;
  HorsePto.getHorseInfo(250501, null, 0, 1, ({ tmpId }) => (first = tmpId));
  const view = await game.open(ViewConfig.HORSE_DESC, { itemId: 230504, star: 0, lv: 1 });
  answer();
  await game.play(0.3);
  expect([first, game.text(view)]).toEqual([250501, expect.stringContaining("爪黄飞电")]);
});

test("an answer that nobody waits for any more is not taken for another horse's", () => {
  const shown: number[] = [];
  const ask = (tmpId: number) => HorsePto.getHorseInfo(tmpId, null, 0, 1, (horse) => shown.push(horse.tmpId));
  for (const tmpId of [250501, 250501, 250502]) ask(tmpId);
  for (const tmpId of [250501, 250501, 250502]) HorsePto.rpc_client_horse_preview(makeHorse(tmpId));
  expect(shown).toEqual([250501, 250501, 250502]);
});

test("an offer's dot needs a team horse of its kind and room in the bag", async () => {
  const offers = () => [0, 1, 2].filter((i) => RedDotManager.Instance.isRedDot(`Main|horse|catch|${i}`));
  await game.until(() => HorsePto.catchInfo);
  expect(offers()).toEqual([1]);
  for (let i = 0; i < 3; i++) HorsePto.rpc_server_horse_catch(1);
  await game.until(() => HorsePto.isBagFulled());
  await game.play(0.3);
  expect(offers()).toEqual([]);
});

test("a horse out of a box goes into the stable and the history", async () => {
  await game.command("$give 230512 1");
  await game.until(() => HorsePto.getHistoryHorse(250512));
  expect(HorsePto.getListByTmpId(250512)).toHaveLength(1);
});
