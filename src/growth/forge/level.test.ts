import { expect, onTestFinished, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { SDK } from "#sdk/sdk";
import { useGame } from "#tests/game";
import { deliverPurchase } from "#server/deliveries";
import { imperialSealCalls } from "../merit/schema";
import { MagicBoxPto, UpType } from "./magic_box_pto";
import { magicBoxCalls } from "./schema";

const game = useGame({ player: "veteran" });

async function press(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

test("a speed-up is a success only when the server says so, and the last one brings the level", async () => {
  await press("btnLvUp", "btnSpeed");
  game.net.refuse(magicBoxCalls, "rpc_server_mbox_upgrade_accelerate", "rpc_client_mbox_upgrade_accelerate", 0);
  await press("btnSure");
  expect([game.toasts, game.text("lblNum")]).toEqual([["加速失败"], "11/11"]);
  await game.command("$give 108003 30");
  await game.toMain();
  await press("btnLvUp", "btnSpeed", "btnPlus");
  expect(game.text("lblNum")).toBe("18/18");
  await press("btnMinus");
  await game.reconnect();
  expect(game.text("lblNum")).toBe("17/18");
  await press("btnPlus", "btnSure");
  expect(game.toasts).toContain("加速成功");
  expect([MagicBoxPto.boxGrade!.grade, MagicBoxPto.boxType, game.find("box_lv_view")]).toEqual([25, UpType.STAGE, null]);
});

test("ingots and the legion shorten an upgrade, and time ends it", async () => {
  const { endTime } = MagicBoxPto.boxGrade!;
  await press("btnLvUp", "btnHelp", "btnHelp");
  await game.open(ViewConfig.BOX_AD_TIME);
  await press("btnPay", "btnSure");
  expect([endTime - MagicBoxPto.boxGrade!.endTime, RewardAdHandler.getAdCdWithSec(1) > 0]).toEqual([2400, true]);
  await game.jump({ hours: 1 });
  await game.play(3);
  expect([MagicBoxPto.boxGrade!.grade, game.find("box_lv_view")]).toEqual([25, null]);
  await game.command("$forge 50");
  await press("btnLvUp");
  expect([game.text("lblNow"), game.find("btnBuy"), game.find("lblTime")]).toEqual(["当前等级:50(已满级)", null, null]);
});

test("the settings go out as they are shown, without what the player hasn't earned", async () => {
  game.net.push(magicBoxCalls, "rpc_client_mbox_setting", { qua: 1, openAmount: 1, extra: '{"js":["1"]}' });
  await press("btnSetUp", "btnTickJ", "btnNumTick", "select3/btnClick", "闪 避");
  // A look at another app breaks the line, and undoes nothing.
  await game.reconnect();
  game.net.refuse(magicBoxCalls, "rpc_server_mbox_setting", "rpc_client_mbox_setting_ret", 0);
  await press("btnStart");
  const extra = JSON.stringify({
    type: ["", "1", "", ""],
    tapIdx: ["", "", "WJSX1008", "", "", "", "", ""],
    zl: [],
    dz: ["1"],
    js: [],
    tzj: [],
  });
  expect(game.net.sent(magicBoxCalls, "rpc_server_mbox_setting")).toEqual([[{ qua: 4, openAmount: 2, extra }]]);
  expect([MagicBoxPto.isRepeat, !!game.find("box_setting_view")]).toEqual([false, true]);
});

test("the bonus on merit is bought once, and its track fills with what is spent", async () => {
  const isNew = (): boolean => RedDotManager.Instance.isRedDot(RedDotConfig.ACTIVITY_CGYX);
  expect(isNew()).toBe(true);
  await game.open(ViewConfig.BOX_EXP_UP);
  await game.reconnect();
  expect(isNew()).toBe(false);
  expect([game.text("money"), game.text("useNum")]).toEqual(["￥6", "(今日已获得0/0)"]);
  deliverPurchase(game.player, "cgyx_1", {});
  await game.see("已解锁");
  await game.command("$merit 5500");
  expect([game.find("btnBuy"), game.cell("list", 3).find("pro1")!.height, game.cell("list", 4).find("pro0")!.height]).toEqual([
    null,
    73,
    36.5,
  ]);
  await game.command("$merit 32000");
  await game.see("当前已达最大等级");
});

test("whoever has the bonus on merit isn't offered it again by a server that tells of it only when asked", async () => {
  await game.command("$merit 32000");
  game.net.lose(imperialSealCalls, "rpc_client_imperial_seal_main");
  await game.restart();
  const arrive = game.net.delay(imperialSealCalls, "rpc_server_imperial_seal_main");
  await game.open(ViewConfig.BOX_EXP_UP);
  expect(game.find("btnBuy")).toBeNull();
  arrive();
  expect([game.find("btnBuy"), game.text("max"), game.text("list")]).toEqual([null, "当前已达最大等级", expect.stringContaining("10级")]);
});

test("an advert shortens the upgrade only when it was watched to its end", async () => {
  const showAd = vi.spyOn(SDK, "showAd").mockImplementation(() => {});
  // Only the stores' builds have placements.
  const placement = vi.spyOn(RewardAdHandler as unknown as { getPlacement(): string }, "getPlacement").mockReturnValue("forge");
  onTestFinished(() => [showAd, placement].forEach((spy) => spy.mockRestore()));
  const { endTime } = MagicBoxPto.boxGrade!;
  await press("btnLvUp", "btnAd");
  for (const finished of [false, true]) {
    await press("btnFree");
    showAd.mock.lastCall![1](true, finished);
    await game.play(1);
    expect([endTime - MagicBoxPto.boxGrade!.endTime, !game.find("box_ad_time_view")]).toEqual([finished ? 1800 : 0, finished]);
  }
});
