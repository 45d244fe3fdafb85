import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { getInt64 } from "#core/text/number_text";
import { input } from "#engine/input/input";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { HorsePto } from "../horse_pto";
import { horseCalls } from "../schema";

const game = useGame({ player: "veteran" });

const FEED = 106000;
const power = (slot: number): number => getInt64(GeneralPto.teamGenerals[slot - 1]!.force);
const openSlot = (fightType: number) => game.open(ViewConfig.GENERAL, { selectType: 1, fightType });
const upgrades = () => game.net.sent(horseCalls, "rpc_server_horse_upgrade");

async function press(button: string): Promise<void> {
  game.tap(button);
  await game.play(0.6);
}

test("a horse in a slot raises the power, and so does its level; a reset returns the feed", async () => {
  await openSlot(4);
  await game.see("暂未佩戴坐骑");
  const before = power(4);
  await press("btnChange");
  // The team's three come first; the doubles of their kinds are not offered.
  game.tap(game.cell("list", 3));
  await press("btnSure");
  expect([HorsePto.getFormationHid(4), game.find("horse_apply_view"), game.find("btnLvReset")]).toEqual(["h6", null, null]);
  const ridden = power(4);
  await press("btnStrength");
  await game.see("880/40");
  expect([ridden > before, power(4) > ridden]).toEqual([true, true]);
  await press("btnLvReset");
  await press("btnSure");
  expect([ItemPto.getItemCounts(FEED), power(4)]).toEqual([900, ridden]);
});

test("taking a horse from another slot asks first, and a refusal keeps the dialog", async () => {
  await game.open(ViewConfig.HORSE_APPLY, { fightType: 1 });
  await game.see("更 换");
  game.tap(game.cell("list", 0));
  await press("btnSure");
  await press("btnCancel");
  expect(game.net.sent(horseCalls, "rpc_server_horse_apply")).toEqual([]);
  game.net.refuse(horseCalls, "rpc_server_horse_apply", "rpc_client_horse_apply", 0, 1, "h2");
  for (const open of [true, false]) {
    await press("btnSure");
    game.tap(game.get("sure_tip_view").find("btnSure")!);
    await game.play(0.6);
    expect(!!game.find("horse_apply_view")).toBe(open);
  }
  expect(HorsePto.getFormation()).toEqual(["h2", "h1", "h3", ""]);
});

test("a late answer for another slot leaves the assignment open", async () => {
  await game.open(ViewConfig.HORSE_APPLY, { fightType: 4 });
  HorsePto.rpc_client_horse_apply(1, 1, "h4");
  await game.play(0.6);
  expect(game.find("horse_apply_view")).toBeTruthy();
});

test("a horse with too few stars is not washed, and only legendary ones awaken", async () => {
  await openSlot(3);
  await press("btnSkillReset");
  expect([game.toasts.at(-1), game.find("btnAwaken")]).toEqual(["再融合2次后解锁", null]);
});

test("the held button buys levels until the feed runs out", async () => {
  await game.command("$give 106000 2100");
  await game.toMain();
  await game.open(ViewConfig.HORSE_MENU, { fightType: 3 });
  await game.see("Lv.48");
  const { x, y } = middleOf(game.get("btnStrength"));
  input.touchStart(0, x, y);
  await game.play(2);
  input.touchEnd(0, x, y);
  expect([upgrades().length, HorsePto.getHorseItem("h3")!.lv]).toEqual([3, 51]);
});

test("the strength page goes round the slots, and offers a tapped horse for the shown one", async () => {
  await game.open(ViewConfig.HORSE_MENU, { fightType: 1 });
  await game.see("Lv.46");
  await press("btnLeft");
  await game.see("暂未佩戴坐骑");
  game.tap(game.cell("list", 4));
  await game.play(0.6);
  await press("btnSure");
  expect(HorsePto.getFormationHid(4)).toBe("h6");
});

test("a horse tamed on the menu's second page stands in the bag of the first", async () => {
  await game.open(ViewConfig.HORSE_MENU, { fightType: 1 });
  await game.see("Lv.46");
  const inBag = (): number => game.text("horse_strength_view/list").match(/#\d+/g)!.length;
  const before = inBag();
  game.tap(game.cell("bgMenu/itemTap", 1));
  await game.see("枣红马");
  await press("item1/btnCatch");
  await press("lblTips");
  game.tap(game.cell("bgMenu/itemTap", 0));
  await game.see("Lv.46");
  expect(inBag()).toBe(before + 1);
});

test("the guides tame the first horse, put it into the team, raise its level and send it on patrol", async () => {
  await game.beginAs("newcomer");
  for (const line of ["$open", "$give 106001 300", "$give 106000 50"]) await game.command(line);
  await game.toMain();
  await playGuide(game, 19);
  const hid = HorsePto.getFormationHid(1);
  expect([HorsePto.getHorseItem(hid)?.lv, HorsePto.hookIds]).toEqual([2, [hid]]);
});
