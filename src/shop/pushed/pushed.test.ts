import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { GameConst } from "#core/settings/game_const";
import { GuideManager } from "#missions/guides/guide_manager";
import { gainMerit } from "#server/features/player/lord";
import { serverTable } from "#server/tables";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit } from "#tests/shopping";
import { GiftRcmdPto } from "./gift_rcmd_pto";
import { giftRcmdCalls } from "./schema";

const game = useGame({ player: "veteran" });

async function isShown(): Promise<boolean> {
  await game.play(1);
  return !!game.find("gift_rec_view");
}

test("a new gift opens its window once other windows and the guide are through", async () => {
  await game.open(ViewConfig.GIFT_FEEDBACK);
  await game.command("$gift 5");
  expect([await isShown(), isLit(RedDotConfig.ACTIVITY_REC)]).toEqual([false, true]);
  GameConst.IS_SYS_GUIDING = true;
  game.tap("btnClose");
  expect(await isShown()).toBe(false);
  GameConst.IS_SYS_GUIDING = false;
  EventManager.Instance.emit(EventConfig.GUIDE_SYS_OVER);
  expect([await isShown(), isLit(RedDotConfig.ACTIVITY_REC)]).toEqual([true, false]);
  game.tap("btnClose");
  expect(await isShown()).toBe(false);
});

test("the page stays while its offers are bought one by one; the window ends with the last gift", async () => {
  await game.command("$gift 24");
  await isShown();
  game.tap("btnRight");
  for (const price of ["￥6", "￥30", "￥68"]) {
    expect(game.text("btnSure")).toBe(price);
    await buyWithVouchers(game, "btnSure");
  }
  expect([game.text("btnSure"), game.find("arrow")]).toEqual(["￥30", null]);
  await game.jump({ hours: 2 });
  await game.play(1);
  expect([await isShown(), GiftRcmdPto.isOpen]).toEqual([false, false]);
});

test("an offer for items is only asked for by who can pay", async () => {
  const row = GiftRcmdPto.getRcmdDescTabel(11)!;
  const { productId } = row;
  Object.assign(row, { productId: undefined, cost_rsrc: { 101000: 100 } });
  await game.open(ViewConfig.RCMD_VIEW);
  game.tap("btnSure");
  await game.play(6);
  row.cost_rsrc = { 101000: 99999 };
  game.tap("btnSure");
  Object.assign(row, { productId, cost_rsrc: undefined });
  await game.see("元宝不足");
  expect(game.net.sent(giftRcmdCalls, "rpc_server_gift_rcmd_buy_with_rsrc")).toEqual([[11]]);
});

test("a newcomer is offered a gift for reaching level 20", async () => {
  await game.beginAs("newcomer");
  for (const level of [18, 19]) {
    await game.command(`$level ${level}`);
    expect(GiftRcmdPto.isOpen).toBe(false);
    gainMerit(game.player, serverTable("info_player_lv")[level]!.exp);
    await game.play(0.1);
  }
  expect(GiftRcmdPto.active.map(({ rcmdId }) => GiftRcmdPto.getGiftRcmdTabel(rcmdId)!.name)).toEqual(["等级礼包_20级"]);
});

test("on a slow device, too, a gift waits for the guide to what opens with the same level", async () => {
  await game.beginAs("newcomer");
  await game.command("$level 49");
  await game.toMain();
  await game.open(ViewConfig.PASS);
  gainMerit(game.player, serverTable("info_player_lv")[49]!.exp);
  await game.see("蛮族入侵，率军迎击");
  await game.play(1.1);
  game.tap("func_open_tips_view/tempMask");
  for (let frames = 10; frames > 0; frames--) await game.play(0.1);
  expect([GuideManager.ins.guiding, game.find("gift_rec_view")]).toEqual([true, null]);
});
