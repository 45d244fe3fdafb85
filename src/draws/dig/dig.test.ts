import { expect, test } from "vitest";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { give } from "#server/features/items/items";
import { useGame } from "#tests/game";
import { enter, isLit, receive } from "#tests/shopping";
import { ringsOf } from "./layers";
import { thornsCalls as calls } from "./schema";
import { ThornsPto } from "./thorns_pto";

const game = useGame({ player: "veteran" });
const standing = (): number => game.get("nodeCells").children.filter(({ active }) => active).length;
const digs = () => game.net.sent(calls, "rpc_server_thorns_draw");
const row = (index: number): string => game.text(game.cell("list", index));

async function open(layer: number): Promise<void> {
  give(game.player, "player.bornReward", { 103022: 40 });
  await game.command(`$dig ${layer}`);
  await enter(game, "披荆斩棘");
}

test("rings run clockwise from their upper left corner", () => {
  expect(ringsOf(3)).toEqual({ 1: [1, 2, 3, 4, 8, 12, 16, 15, 14, 13, 9, 5], 2: [6, 7, 11, 10] });
});

test("a dig locks the field until its cells are uncovered", async () => {
  expect(isLit(RedDotConfig.PJZJ_DRAW_COUNT)).toBe(false);
  await open(51);
  expect([standing(), game.text("nodeStrip"), isLit(RedDotConfig.PJZJ_DRAW_COUNT)]).toEqual([
    36,
    expect.stringMatching(/50层[^]*51层[^]*52层/),
    true,
  ]);
  game.tap("btnDig");
  await game.play(1);
  game.tap("btnDig");
  expect([game.toasts.at(-1), standing(), digs()]).toEqual(["正在开垦", 36, [[0]]]);
  await game.until(() => !game.find("btnBlocker"));
  expect([standing(), game.text("lblCost")]).toEqual([36 - ThornsPto.tlInfo!.gridIdxs.length, "39/1"]);
});

test("one go clears a ring, the innermost the layer, and then the next is built", async () => {
  await open(5);
  game.tap("tgAll");
  game.tap("tgSkip");
  game.tap("btnDig");
  await receive(game);
  await game.until(() => standing() === 4);
  game.tap("btnDig");
  await receive(game);
  await game.see("下一层");
  expect(game.find("btnDig")).toBeNull();
  expect(game.get("nodeStrip").children.map((entry) => entry.find("imgObtained")!.active)).toEqual([false, true, false]);
  game.tap("entry1");
  await game.play(0.2);
  expect([row(4), row(5), row(49)].map((text) => text.includes("已获得"))).toEqual([true, false, false]);
  expect(row(49)).toContain("第50层核心奖励(循环层)");
  game.tap("开 垦");
  game.tap("btnNext");
  await game.see("第7层");
  expect(standing()).toBe(36);
});

test.each(["first", "last"])("the field is drawn when its record comes %s", async (place) => {
  const { tlInfo: layer, tcInfo: count } = ThornsPto;
  ThornsPto.tlInfo = ThornsPto.tcInfo = undefined;
  await enter(game, "披荆斩棘");
  expect(game.find("btnDig")).toBeNull();
  if (place === "last") game.net.push(calls, "rpc_client_thorns_cnt", count!);
  game.net.push(calls, "rpc_client_thorns_layer", layer!);
  await game.play(0.2);
  expect([standing(), !!game.find("btnDig")]).toEqual([16, true]);
});

test("a dig ends well while another tab shows", async () => {
  await open(1);
  expect(game.find("entry0")).toBeNull();
  game.tap("tgAll");
  game.tap("btnDig");
  game.tap("礼 包");
  await receive(game);
  game.tap("开 垦");
  await game.see("下一层");
});

test.each(["refused", "unanswered"])("a dig that is %s unlocks its button", async (fate) => {
  await open(3);
  if (fate === "refused") game.net.refuse(calls, "rpc_server_thorns_draw", "rpc_client_thorns_draw", [], [], 0);
  else game.net.refuse(calls, "rpc_server_thorns_draw");
  game.tap("btnDig");
  await game.play(fate === "refused" ? 0.5 : 6);
  expect(standing()).toBe(16);
  game.tap("btnDig");
  await game.play(0.1);
  expect(digs()).toHaveLength(2);
});

test("the count of digs, a task and the free gift each pay axes", async () => {
  await enter(game, "披荆斩棘");
  game.tap("btnReward");
  await receive(game);
  expect([game.text("lblProgress"), isLit(RedDotConfig.PJZJ_DRAW_GET)]).toEqual([expect.stringContaining("(6/10)"), false]);
  game.tap("任 务");
  await game.play(0.2);
  game.tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect([game.text("lblDone"), row(11)]).toEqual([expect.stringContaining("1</color>/12"), expect.stringContaining("已领取")]);
  game.tap("礼 包");
  await game.play(0.2);
  game.tap(game.cell("list", 0).find("btnClick")!);
  await receive(game);
  expect([ItemPto.getItemCounts(103022), row(0)]).toEqual([6, expect.stringContaining("已售罄")]);
  await game.command("$phase dig over");
  await game.until(() => !game.find("act_pjzj_view"));
});

test("the day's first task has its dot from the login on, and again the next day", async () => {
  expect(isLit(RedDotConfig.PJZJ_MISSION)).toBe(true);
  await enter(game, "披荆斩棘");
  game.tap("任 务");
  await game.play(0.2);
  game.tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect(isLit(RedDotConfig.PJZJ_MISSION)).toBe(false);
  await game.jump({ days: 1 });
  await game.until(() => isLit(RedDotConfig.PJZJ_MISSION) && game.text("lblDone").includes("0</color>/12"));
});

test("who is online when the event begins has its red dots in the first seconds", async () => {
  await game.command("$phase dig before");
  const dots = (): boolean[] => [RedDotConfig.PJZJ_GIFT, RedDotConfig.PJZJ_MISSION].map(isLit);
  expect(dots()).toEqual([false, false]);
  await game.jump({ hours: 12, seconds: -3 });
  game.step(6);
  expect(dots()).toEqual([true, true]);
});

test("who leaves in the middle of a dig is still shown its finds", async () => {
  await open(7);
  game.tap("btnDig");
  await game.until(() => game.find("btnBlocker"));
  game.tap("act_pjzj_view/btnClose");
  await game.until(() => game.find("item_get_view"));
});
