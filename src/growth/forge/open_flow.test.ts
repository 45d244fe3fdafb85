import { expect, test, vi } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ItemPto } from "#items/item_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { loginCalls, userCmdCalls } from "#login/schema";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { followStep, playGuide } from "#tests/guides";
import { BadLine } from "#tests/playing/bad_line";
import { BasicPto } from "#player/basic_pto";
import forge from "#server/features/growth/forge";
import { GameForcePto } from "#player/power/game_force_pto";
import { carriedId } from "../weapons/carried";
import { MagicalPto } from "../weapons/magical_pto";
import { magicalCalls } from "../weapons/schema";
import { isWorthKeeping, type Ticks } from "./keep_filter";
import { MagicBoxPto, OpenBoxState } from "./magic_box_pto";
import { magicBoxCalls } from "./schema";

const game = useGame({ player: "veteran" });
const STEEL = 103000;
const NONE_KEPT = 13;

const opens = () => game.net.sent(magicBoxCalls, "rpc_server_mbox_open");
const sales = () => game.net.sent(magicBoxCalls, "rpc_server_mbox_sell");

function commission(qua: number, ticks: Partial<Ticks> = {}, openAmount = 1): void {
  MagicBoxPto.sendSetting({ qua, openAmount, extra: JSON.stringify(ticks) });
  game.step(0.1);
}

async function forgeOne(): Promise<void> {
  game.tap("btnBox");
  await game.see("新神兵");
  await game.play(0.3);
}

test("a thousand rounds by themselves, with refusals and a cut line, spend and sell each weapon once", { timeout: 900_000 }, async () => {
  for (const card of [1, 2, 3]) await game.command(`$card ${card}`);
  await game.toMain();
  const before = ItemPto.getItemCounts(STEEL);
  const mishaps: Record<number, () => unknown> = {
    200: () => game.net.refuse(magicBoxCalls, "rpc_server_mbox_open", "rpc_client_mbox_open", 1, 0),
    400: () => game.net.refuse(magicBoxCalls, "rpc_server_mbox_open"),
    600: () => game.reconnect(),
    800: () => game.net.refuse(magicBoxCalls, "rpc_server_mbox_sell", "rpc_client_mbox_info", { mis: MagicBoxPto.mInfo }),
  };
  let starts = 0;
  for (let round = 1; round <= 1000; round++) {
    for (let waited = 0; before - ItemPto.getItemCounts(STEEL) < round; waited++) {
      expect(waited, `round ${round} sticks in state ${MagicBoxPto.state}`).toBeLessThan(80);
      if (MagicBoxPto.isRepeat) await game.play(0.25);
      else if (MagicBoxPto.getBoxId()) {
        MagicBoxPto.sellBox(MagicBoxPto.mInfo.map(({ index }) => index));
        game.step(0.1);
      } else {
        expect(game.find("btnBox")).toBeTruthy();
        commission(NONE_KEPT, { js: ["1"] });
        starts++;
      }
    }
    await mishaps[round]?.();
    if (round % 50 === 0) await game.toMain();
  }
  await game.until(() => !MagicBoxPto.mInfo.length);
  MagicBoxPto.isRepeat = false;
  expect([starts, opens().length, new Set(sales().flat(2)).size]).toEqual([4, 1002, 1000]);
});

test("a commission sells what fails, pauses for what passes, goes on after the decision and stops for the tickets", async () => {
  commission(6, { dz: ["1"] }, 6);
  await game.see("新神兵");
  expect(game.toasts).toContain("满足条件，锻造委托已暂停");
  const [failed] = game.net.sent(magicBoxCalls, "rpc_server_mbox_uncondition_sell")[0]!;
  expect(failed.length + MagicBoxPto.mInfo.length).toBe(6);
  expect(MagicBoxPto.mInfo.every(({ openId }) => MagicalPto.getMagicalById(openId)!.qua >= 6)).toBe(true);
  // A task that asks for more weapons leads back to the decision.
  await game.toMain();
  GuideManager.ins.startTaskGuide([14]);
  await followStep(game);
  await game.see("新神兵");

  game.net.push(magicBoxCalls, "rpc_client_mbox_setting", { qua: 0, openAmount: 1, extra: '{"tzj":["1"]}' });
  MagicBoxPto.sellBox(MagicBoxPto.mInfo.map(({ index }) => index));
  await game.until(() => !MagicBoxPto.isRepeat);
  expect(game.toasts).toContain("战书已满，委托停止");
  expect([MagicBoxPto.boxSetting!.qua, !!game.find("btnBox")]).toEqual([2, true]);
});

test("where a commission pauses, the tap that was on its way to a weapon's slot doesn't decide on the result", async () => {
  commission(1);
  await game.see("新神兵");
  const swaps: number[] = [];
  for (let taps = 2; taps; taps--) {
    game.tap("btnChange");
    await game.play(0.6);
    swaps.push(game.net.sent(magicBoxCalls, "rpc_server_mbox_swap").length);
  }
  expect(swaps).toEqual([0, 1]);
});

test("a commission outlasts a cut line, and asks again for what was lost with it", async () => {
  game.net.refuse(magicBoxCalls, "rpc_server_mbox_open");
  commission(NONE_KEPT);
  new BadLine(game.server).cut({ at: "now" }, 8);
  await game.until(() => opens().length === 2, "It never asked again");
  expect(MagicBoxPto.isRepeat).toBe(true);
  MagicBoxPto.isRepeat = false;
  await game.until(() => MagicBoxPto.getBoxId());
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket on(Close|Error)|websocket is not opening/.test(error)));
});

test("a commission outlasts a line that breaks again on the way back", async () => {
  commission(NONE_KEPT);
  await game.play(30);
  game.net.lose(loginCalls, "rpc_server_roll_login_select_hostid");
  game.server.control.drop();
  await game.play(4);
  await game.reconnect();
  expect(MagicBoxPto.isRepeat).toBe(true);
  MagicBoxPto.isRepeat = false;
  await game.play(5);
});

test("a commission ends when the player goes on with another device: it sells nothing that he has left there", async () => {
  commission(NONE_KEPT);
  await game.play(30);
  let left: unknown[] = [];
  await game.reconnect((device) => {
    device.send(magicBoxCalls, "rpc_server_mbox_sell", [1]);
    device.send(magicBoxCalls, "rpc_server_mbox_open", 1);
    left = device.received(magicBoxCalls, "rpc_client_mbox_info").at(-1)![0].mis;
  });
  expect(left.length).toBe(1);
  const steel = ItemPto.getItemCounts(STEEL);
  await game.play(10);
  expect([MagicBoxPto.isRepeat, MagicBoxPto.mInfo, ItemPto.getItemCounts(STEEL)]).toEqual([false, left, steel]);
});

test("a commission outlasts a line that has only stalled", async () => {
  const arrive = game.net.delay(magicBoxCalls, "rpc_server_mbox_open");
  const live = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  commission(NONE_KEPT);
  await game.play(9);
  arrive();
  live();
  await game.until(() => opens().length > 1);
  MagicBoxPto.isRepeat = false;
  await game.play(5);
});

test("a commission begins with its own settings, and sells nothing before the server has said what was forged", async () => {
  const arrivals = [game.net.delay(magicBoxCalls, "rpc_client_mbox_setting"), game.net.delay(magicalCalls, "rpc_client_magical_add")];
  commission(NONE_KEPT, { dz: ["1"] }, 2);
  await game.play(3);
  expect([opens(), sales(), MagicBoxPto.state]).toEqual([[[2]], [], OpenBoxState.CLICK]);
  for (const arrive of arrivals) arrive();
  await game.until(() => sales().length);
  MagicBoxPto.isRepeat = false;
  await game.play(2);
});

test("a weapon of which the server tells only in the list of all is offered as well", async () => {
  game.net.lose(magicalCalls, "rpc_client_magical_add");
  game.tap("btnBox");
  await game.play(0.1);
  game.net.push(magicalCalls, "rpc_client_magical_list", [...game.player.of(forge).magicals.values()]);
  await game.play(3);
  expect(game.find("box_ma_vs_view")).toBeTruthy();
});

test("a weapon that the list of all tells after the drum was given back can be decided on", async () => {
  game.net.lose(magicalCalls, "rpc_client_magical_add");
  const arrive = game.net.delay(magicBoxCalls, "rpc_client_mbox_info");
  game.tap("btnBox");
  await game.play(9);
  arrive();
  await game.play(0.1);
  game.net.push(magicalCalls, "rpc_client_magical_list", [...game.player.of(forge).magicals.values()]);
  await game.play(0.1);
  expect(game.find("btnBoxItem")).toBeTruthy();
});

test("results that come after the drum was given back are shown", async () => {
  const arrive = game.net.delay(magicBoxCalls, "rpc_server_mbox_open");
  game.tap("btnBox");
  expect(MagicBoxPto.clickBox()).toBeUndefined();
  await game.until(() => game.find("btnBox"));
  arrive();
  expect([!!game.find("btnBox"), !!game.find("btnBoxItem"), MagicBoxPto.state]).toEqual([false, true, OpenBoxState.WAIT]);
});

test("the filter asks for quality, power and wished attributes", () => {
  const used = MagicalPto.getMagicalById(carriedId(1, 1))!;
  MagicalPto.rpc_client_magical_add({ ...used, sbid: "twin", isSkills: [{ id: "WJSX1005", args: [100] }] });
  const keeps = (lowest: number, ticks: Partial<Ticks>) =>
    isWorthKeeping({ index: 1, openId: "twin", swapId: "" }, lowest, (key) => ticks[key] ?? []);
  const wishing = (...tapIdx: string[]) => keeps(1, { type: ["1"], tapIdx });
  expect([keeps(used.qua, {}), wishing(), wishing("WJSX1008", "WJSX1005"), keeps(1, { tapIdx: ["WJSX1008"] })]).not.toContain(false);
  expect([keeps(used.qua + 1, {}), keeps(1, { zl: ["1"] }), wishing("WJSX1008")]).not.toContain(true);
});

test("the comparison equips, asks before selling the stronger, sells nothing after a refusal, and else what was replaced", async () => {
  await game.beginAs("newcomer");
  await game.command("$open");
  await game.command(`$give ${STEEL} 5`);
  await game.play(4);
  await game.toMain();
  await forgeOne();
  expect([game.text("btnChange"), game.find("btnOut")]).toEqual(["装 备", null]);
  game.tap("btnChange");
  await game.play(1);
  const power = GameForcePto.total;
  await forgeOne();
  game.tap("btnOut");
  await game.see("当前出售的神兵战力较高，是否确定出售？");
  await game.play(0.5);
  game.tap("btnCancel");
  await game.see("新神兵");
  game.tap("btnTick");
  game.net.refuse(magicBoxCalls, "rpc_server_mbox_swap", "rpc_client_mbox_info", { mis: MagicBoxPto.mInfo });
  game.tap("btnChange");
  await game.play(0.5);
  expect(sales()).toEqual([]);
  game.tap("btnChange");
  await game.play(1);
  expect([sales().length, game.find("box_ma_vs_view"), MagicalPto.getMagicalById(carriedId(2, 1))!.qua]).toEqual([1, null, 2]);
  expect(GameForcePto.total).toBeGreaterThanOrEqual(power);
});

test("a weapon is put to use and the old one sold also when the server tells of the slot after its answer", async () => {
  await forgeOne();
  const forged = MagicBoxPto.mInfo[0]!.openId;
  if (!BasicPto.isTick) game.tap("btnTick");
  const arrive = game.net.delay(magicalCalls, "rpc_client_magical_formation");
  game.tap("btnChange");
  await game.play(0.1);
  arrive();
  await game.until(() => !game.find("box_ma_vs_view"));
  expect([sales().length, !!MagicalPto.getMagicalById(forged)]).toEqual([1, true]);
});

test("whoever taps on after putting a weaker weapon to use doesn't put the former one back, which would sell the new one", async () => {
  for (await forgeOne(); !game.text("lblForce").startsWith("-"); await forgeOne()) {
    MagicBoxPto.sellBox(MagicBoxPto.mInfo.map(({ index }) => index));
    await game.play(2);
  }
  if (!BasicPto.isTick) game.tap("btnTick");
  await game.play(1);
  const before = sales().length;
  await game.tapOn(middleOf(game.get("btnChange")), 5);
  expect([game.net.sent(magicBoxCalls, "rpc_server_mbox_swap").length, sales().length - before]).toEqual([1, 0]);
});

test("whoever taps on at the drum decides nothing in the comparison that opens above it", async () => {
  const place = middleOf(game.get("btnBox"));
  const ticks = new Set<boolean>();
  await game.tapOn(place, 12, () => ticks.add(BasicPto.isTick));
  expect(game.find("btnOut")).toBeTruthy();
  expect([ticks.size, opens().length, sales()]).toEqual([1, 1, []]);
});

test("a sale by hand can be heard", async () => {
  await forgeOne();
  const sound = vi.spyOn(AudioManager.ins, "playSound");
  game.tap("btnOut");
  await game.play(0.5);
  if (game.find("btnSure")) game.tap("btnSure");
  await game.until(() => !game.find("box_ma_vs_view"));
  expect(sound).toHaveBeenCalledWith(AudioConfig.SELL_ITEM);
});

test("the guides lead a newcomer through forging, the first upgrade, the commission and the seal", async () => {
  await game.beginAs("newcomer");
  for (const line of ["$open", `$give ${STEEL} 5`, "$give 101001 200", "$give 104000 1"]) await game.command(line);
  await game.play(3);
  for (const guide of [3, 6, 18, 8]) {
    await game.toMain();
    await playGuide(game, guide);
  }
  expect([MagicBoxPto.boxGrade!.grade, MagicBoxPto.isRepeat, sales().length > 0]).toEqual([2, true, true]);
  MagicBoxPto.isRepeat = false;
  await game.play(5);
});
