import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { GameForcePto } from "#player/power/game_force_pto";
import lineup from "#server/features/generals/lineup";
import { generalOf } from "#server/features/generals/owned";
import { strengthOf } from "#server/features/generals/strength";
import weapons from "#server/features/growth/weapons";
import { useGame } from "#tests/game";
import { carriedBy } from "./carried";
import { magicalCalls } from "./schema";

const game = useGame({ player: "veteran" });

test("somebody else's weapons are shown without the way to the armoury", async () => {
  await game.open(ViewConfig.MAGIC_DESC, { decInfo: carriedBy(3)[2] });
  expect([game.find("ackItem"), game.find("btnMagic"), game.text("magic_desc_view/lblTitle")]).toEqual([null, null, "弓类神兵"]);
});

test("refining opens the slots, and a roll waits in its slot until it is accepted", async () => {
  const power = GameForcePto.total;
  await game.open(ViewConfig.MAGIC, 1);
  game.tap(game.cell("itemTap", 2));
  game.tap("slot1");
  expect(game.toasts).toContain("当前神兵附加属性未解锁");
  game.tap(game.cell("itemTap", 1));
  for (let step = 0; step < 5; step++) game.tap("btnUp");
  expect([game.text("lblNow"), game.find("btnUp"), GameForcePto.total > power]).toEqual(["精炼5阶", null, true]);

  game.tap(game.cell("itemTap", 2));
  for (const name of ["slot3", "btnDraw", "slot1", "btnSwap"]) game.tap(name);
  expect(game.net.sent(magicalCalls, "rpc_server_magical_xilian_swap")).toEqual([[1, 3]]);
  const props = [
    { id: "WJSX1005", val: 200 },
    { id: "", val: 0 },
    { id: "WJSX1002", val: 300 },
  ];
  game.net.push(magicalCalls, "rpc_client_magical_xilian_update_prop", { fightType: 1, props });
  expect([game.text("slot3"), game.text("lblNow"), game.text("prefixes")]).toEqual(["攻击8%", "攻击 3%(5%)", "2"]);
});

test.each([1, 2])("what the player holds of a price is right when something comes while page %i is open", async (page) => {
  await game.open(ViewConfig.MAGIC, 1);
  const costs = async (): Promise<string> => {
    game.tap(game.cell("itemTap", page));
    if (page === 2) game.tap("slot1");
    await game.play(0.5);
    return game.text("costNode");
  };
  if (page === 2) {
    // Its slots open by refining.
    game.tap(game.cell("itemTap", 1));
    for (let step = 0; step < 5; step++) game.tap("btnUp");
  }
  const before = await costs();
  await game.command("$give 101000 700");
  await game.play(0.5);
  const now = game.text("costNode");
  await game.toMain();
  await game.open(ViewConfig.MAGIC, 1);
  expect([now === before, now]).toEqual([false, await costs()]);
});

test("refining, its achievements and accepted rolls raise the general's own attributes", async () => {
  const { gid } = game.player.of(lineup).team[0]!;
  const attributes = () => strengthOf(game.player, generalOf(game.player, gid)!).attributes;
  const { steps, achievements, rolls } = game.player.of(weapons);
  const gains = [
    () => (steps[0] = 1),
    () => achievements.push(1),
    () => (rolls[0]!.props[0] = { id: "WJSX1002", val: 300 }),
    // Two of a family add to each other.
    () => (rolls[0]!.props[1] = { id: "WJSX1005", val: 200 }),
  ].map((gain) => {
    const before = attributes();
    gain();
    return attributes().attack > before.attack;
  });
  expect(gains).toEqual([true, true, true, true]);
});

test("achievements that all classes have reached are activated, and add up", async () => {
  await game.open(ViewConfig.MAGIC_CJ);
  game.net.push(magicalCalls, "rpc_client_magical_refine_step_info", [4, 5, 4, 5]);
  game.net.push(magicalCalls, "rpc_client_magical_refine_achievement_info", [1]);
  game.net.refuse(magicalCalls, "rpc_server_magical_refine_achievement_act", "rpc_client_magical_refine_achievement_info", [1, 2]);
  game.tap("btnAct");
  expect([game.text("att1"), game.find("btnAct")]).toEqual(["攻击\n2.01%", null]);
});
