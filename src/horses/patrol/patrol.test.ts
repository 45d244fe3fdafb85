import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { scheduler } from "#engine/time/scheduler";
import { ItemPto } from "#items/item_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { HorsePto } from "../horse_pto";
import { patrolCalls } from "./schema";

const game = useGame({ player: "veteran" });
const stall = (stable: number, slot: number) => game.cell("list", stable).find("horseList")!.children[slot]!;
const marks = () =>
  game
    .get("itemNode")
    .children.flatMap((node) => (node.active ? (["getNode", "getAward"].find((name) => node.childByName(name)!.active) ?? "") : []));

async function tap(...targets: Parameters<typeof game.tap>[0][]): Promise<void> {
  for (const target of targets) {
    game.tap(target);
    await game.play(0.6);
  }
}

test("drawn feed reaches a milestone, and the week takes both back", async () => {
  await game.open(ViewConfig.HORSE_ONHOOK);
  expect([game.text("lblBar"), game.text("lblMinPro"), marks()]).toEqual(["2400/10000", "37/5分钟", ["getNode", "", "", ""]]);
  const [feed, lassos] = [ItemPto.getItemCounts(106000), ItemPto.getItemCounts(106001)];
  await tap("btnGet");
  await game.toMain();
  await game.open(ViewConfig.HORSE_ONHOOK);
  await tap("btnGet");
  expect([ItemPto.getItemCounts(106000) - feed, game.toasts, marks()]).toEqual([2400, ["当前暂无收益"], ["getNode", "getAward", "", ""]]);
  await tap("getAward");
  expect([ItemPto.getItemCounts(106001) - lassos, isLit(RedDotConfig.HORSE_ONHOOK_REWARD_ALL)]).toEqual([120, false]);
  await game.jump({ days: 7 });
  await game.until(() => HorsePto.curGot === 0);
  expect([HorsePto.curHad, HorsePto.accDrawed]).toEqual([10000, []]);
});

test("the picker lists matching horses first and stays until the horse is placed", async () => {
  await game.open(ViewConfig.HORSE_ONHOOK);
  await tap(stall(2, 1));
  const cell = (i: number) => game.cell("horse_onhook_add_view/list", i);
  expect([0, 1, 2, 3].map((i) => /6\s*倍/.test(game.text(cell(i))))).toEqual([true, true, false, false]);
  expect(game.find("btnSure")).toBeNull();
  game.net.refuse(patrolCalls, "rpc_server_horse_hook_up", "rpc_client_horse_hook_up", 0);
  await tap(cell(0));
  ViewManager.Instance.refill();
  await tap("btnSure");
  expect(HorsePto.getFusionList("h3")).toHaveLength(1);
  await tap("btnSure");
  expect([game.find("horse_onhook_add_view"), game.text("lblMinPro"), HorsePto.getFusionList("h3")]).toEqual([null, "43/5分钟", []]);
  expect(isLit(RedDotConfig.HORSE_FUSION_3)).toBe(false);
  await tap(stall(2, 1), "btnSure");
  expect([game.text("lblMinPro"), isLit(RedDotConfig.HORSE_FUSION_3)]).toEqual(["37/5分钟", true]);
});

test("whichever locked slot is tapped, the first is sold", async () => {
  await game.command("$give 101000 5000");
  await game.open(ViewConfig.HORSE_ONHOOK);
  const ingots = ItemPto.getItemCounts(101000);
  await tap(stall(0, 3), "btnSure");
  expect([ingots - ItemPto.getItemCounts(101000), HorsePto.hookList![0]!.hidList]).toEqual([5000, ["", "h8", "", "NIL"]]);
});

test("whoever goes on tapping where he has sent a horse away doesn't pay for the stall that lies there", async () => {
  await game.command("$give 101000 50000");
  await game.open(ViewConfig.HORSE_ONHOOK);
  await tap(stall(1, 0));
  const place = middleOf(game.get("btnSure"));
  await game.tapOn(place, 12);
  expect(game.text("sure_tip_view")).toContain("永久开启巡视位置");
  expect(game.net.sent(patrolCalls, "rpc_server_horse_hook_extend")).toEqual([]);
  await tap("btnSure");
  expect(game.net.sent(patrolCalls, "rpc_server_horse_hook_extend")).toHaveLength(1);
});

test("stables are sorted, and a horse that is gone counts nowhere", async () => {
  await game.open(ViewConfig.HORSE_ONHOOK);
  game.net.push(patrolCalls, "rpc_client_horse_hook_list", [
    { slotType: 5, hidList: ["h1", "h8", "NIL", "NIL"] },
    { slotType: 2, hidList: ["gone", "", "NIL", "NIL"] },
  ]);
  await game.play(0.1);
  expect([HorsePto.hookIds, game.text("lblMinPro"), game.text(stall(0, 0))]).toEqual([["gone", "h1", "h8"], "11/5分钟", ""]);
});

test("the income is polled once a period until it is worth fetching", async () => {
  await game.command("$patrol 2950 0");
  const asked = (): number => game.net.sent(patrolCalls, "rpc_server_horse_hook_info").length;
  const before = asked();
  for (let i = 0; i < 4; i++) {
    await game.jump({ seconds: 300 });
    scheduler.update(299);
    await game.settle();
  }
  expect([asked() - before, isLit(RedDotConfig.HORSE_ONHOOK_REWARD), HorsePto.isRedFlag]).toEqual([2, true, false]);
});
