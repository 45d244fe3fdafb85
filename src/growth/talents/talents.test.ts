import { expect, test, vi } from "vitest";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { SentAgain } from "#core/data/sent_again";
import { getInt64 } from "#core/text/number_text";
import { SureTipView } from "#core/tips/sure_tip_view";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { BasicPto } from "#player/basic_pto";
import talents from "#server/features/growth/talents";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { talentCalls } from "./schema";
import { OpenTalentState, TalentPto } from "./talent_pto";

const game = useGame({ player: "veteran" });

const STONE = 103001;
const power = (): number => GeneralPto.teamGenerals.reduce((sum, { force }) => sum + getInt64(force), 0);
const automate = (qua: number, ticks = {}, amount = 1): void => TalentPto.sendTalentSetting({ qua, amount, extra: JSON.stringify(ticks) });
const draws = () => game.net.sent(talentCalls, "rpc_server_talent_draw").flat();

/** A talent of this quality waits for the first slot, which holds one of quality 6. */
async function offer(qua: number): Promise<void> {
  const state = game.player.of(talents);
  state.owned.set(900, { tid: 900, tfTmpId: 250001, qua, lv: 12, props: [{ id: "TFXM1005", args: [1234] }] });
  state.offers = [{ index: 2, openId: 900, swapId: 0 }];
  await game.reconnect();
  TalentPto.retInfo.unshift({ index: 1, openId: 0, swapId: 0, fmtForce: [0, 5], swapForce: [0, 1] });
  await game.open(ViewConfig.TALENT);
  await game.see("新天赋");
  await game.play(0.5);
}

test("the weights of every score add up, and there are none above the highest", () => {
  const sums = Array.from({ length: 10001 }, (_, score) => Object.values(TalentPto.getTalentQua(score)!).reduce((a, b) => a + b));
  expect([new Set(sums), TalentPto.getTalentQua(10001)]).toEqual([new Set([10000]), undefined]);
});

test("the comparison skips an empty result; a better talent raises the power, and the tick sells the old one", async () => {
  await offer(9);
  expect(game.text("talent_vs_view")).toMatch(/12\.34%[^]*\+4800/);
  const before = power();
  if (!BasicPto.isTalentTick) game.tap("talent_vs_view/btnTick");
  game.tap("talent_vs_view/btnChange");
  await game.until(() => !game.find("talent_vs_view"));
  expect([power() - before, TalentPto.retInfo, TalentPto.getEquipTalents(1)[0]]).toEqual([4800, [], 900]);
});

test("a talent is put on and the old one sold also when the server tells of the slot after its answer", async () => {
  await offer(9);
  if (!BasicPto.isTalentTick) game.tap("talent_vs_view/btnTick");
  const arrive = game.net.delay(talentCalls, "rpc_client_talent_formation");
  game.tap("talent_vs_view/btnChange");
  await game.play(0.1);
  arrive();
  await game.until(() => !game.find("talent_vs_view"));
  expect([TalentPto.retInfo, !!TalentPto.getTalentInfo(900)]).toEqual([[], true]);
});

test.each([
  ["at once", 0.1],
  ["only after the sale was given up", 9],
])("the comparison closes after a sale also when the server tells of the slots before the results, %s", async (_, seconds) => {
  await offer(1);
  const arrive = game.net.delay(talentCalls, "rpc_client_talent_draw_info");
  game.tap("talent_vs_view/btnOut");
  await game.play(seconds);
  const slots = [1, 2, 3, 4].map((fightType) => ({ fightType, tids: TalentPto.getEquipTalents(fightType) }));
  game.net.push(talentCalls, "rpc_client_talent_formation", slots);
  arrive();
  await game.play(1);
  expect(game.find("talent_vs_view")).toBeNull();
});

test("the first list after a broken line needn't name all talents", async () => {
  const worn = TalentPto.getEquipTalents(1);
  SentAgain.beginEntry();
  game.net.push(talentCalls, "rpc_client_talent_list", [{ ...TalentPto.getTalentInfo(worn[0])!, lv: 99 }]);
  expect(worn.map((tid) => TalentPto.getTalentInfo(tid)?.lv)).toEqual([99, 17, 22]);
});

test("the comparison counts what a talent of a lower quality does to the class's skill", async () => {
  const state = game.player.of(talents);
  const [former] = TalentPto.getEquipTalents(2);
  expect([TalentPto.getBuffNum(2), state.owned.get(former!)]).toEqual([8, expect.objectContaining({ qua: 8, lv: 16 })]);
  // By itself it is worth 100 more.
  state.owned.set(900, { tid: 900, tfTmpId: 250004, qua: 7, lv: 19, props: [] });
  state.offers = [{ index: 1, openId: 900, swapId: 0 }];
  await game.reconnect();
  const [{ fmtForce, swapForce }] = TalentPto.retInfo as [(typeof TalentPto.retInfo)[0]];
  const before = power();
  TalentPto.changeTalent(TalentPto.retInfo[0]!);
  await game.play(0.5);
  expect([getInt64(swapForce) - getInt64(fmtForce), power() - before]).toEqual([-483, -483]);
});

test("a double tap puts the better talent on, and not the old one back", async () => {
  await offer(9);
  if (BasicPto.isTalentTick) game.tap("talent_vs_view/btnTick");
  await game.play(1);
  for (let taps = 2; taps; taps--) game.tap("talent_vs_view/btnChange");
  await game.play(1);
  expect(TalentPto.getEquipTalents(1)[0]).toBe(900);
  game.tap("talent_vs_view/btnChange");
  await game.play(0.5);
  expect(TalentPto.getEquipTalents(1)[0]).not.toBe(900);
});

test("whoever taps on after putting on a weaker talent doesn't put the former one back, which would sell the new one", async () => {
  await offer(1);
  if (!BasicPto.isTalentTick) game.tap("talent_vs_view/btnTick");
  await game.play(1);
  await game.tapOn(middleOf(game.get("talent_vs_view/btnChange")), 5);
  expect([TalentPto.getEquipTalents(1)[0], game.net.sent(talentCalls, "rpc_server_talent_sell")]).toEqual([900, []]);
});

test("whoever taps on at the stone decides nothing in the comparison that opens above it", async () => {
  SureTipView.tickMap.set("talent_click", true);
  await game.open(ViewConfig.TALENT);
  const place = middleOf(game.get("btnDraw"));
  const ticks = new Set<boolean>();
  await game.tapOn(place, 7, () => ticks.add(BasicPto.isTalentTick));
  expect(game.find("talent_vs_view")).toBeTruthy();
  expect([ticks.size, draws(), game.net.sent(talentCalls, "rpc_server_talent_sell")]).toEqual([1, [1], []]);
});

test("the chosen number of jades stays after they are spent", async () => {
  await game.command("$give 103005 500");
  await game.open(ViewConfig.TALENT_LEVEL);
  TalentPto.rpc_server_talent_upscore(ItemPto.getItemCounts(103005) - 30);
  await game.see("30/30");
  for (let i = 0; i < 25; i++) game.tap("btnSub");
  for (const left of [25, 20]) {
    game.tap("btnBuy");
    await game.see(`${left}/5`);
  }
});

test("a better talent is sold only after a question, and the sale can be heard", async () => {
  await offer(9);
  const sound = vi.spyOn(AudioManager.ins, "playSound");
  for (const answer of ["btnCancel", "btnSure"]) {
    await game.see("新天赋");
    game.tap("talent_vs_view/btnOut");
    await game.see("当前出售的天赋战力较高");
    await game.play(0.5);
    expect(game.net.sent(talentCalls, "rpc_server_talent_sell")).toEqual([]);
    game.tap(answer);
    await game.play(0.5);
  }
  expect(game.find("talent_vs_view")).toBeNull();
  expect(sound).toHaveBeenCalledWith(AudioConfig.TALENT_SELL);
});

test("the automatic mode comprehends several at once, and pauses on a result that qualifies", async () => {
  automate(5, { dz: ["1"] }, 5);
  await game.until(() => TalentPto.isEought);
  expect([draws(), game.toasts.at(-1), TalentPto.state]).toEqual([[5], "满足条件，自动领悟已暂停", OpenTalentState.END]);
});

test("a thousand automatic rounds outlast refusals, lost requests and cut lines", { timeout: 900_000 }, async () => {
  const state = game.player.of(talents);
  state.worn.set(250012, 11);
  await game.command(`$give ${STONE} ${1000 - ItemPto.getItemCounts(STONE)}`);
  const before = state.info.totalDrawCnt;
  const mishaps = [
    () => game.net.refuse(talentCalls, "rpc_server_talent_draw", "rpc_client_talent_draw", 1, 0),
    () => game.net.refuse(talentCalls, "rpc_server_talent_draw"),
    () => game.net.refuse(talentCalls, "rpc_server_talent_sell"),
  ];
  automate(13);
  for (const [i, mishap] of mishaps.entries()) {
    await game.play(3 + i * 0.8);
    await game.reconnect();
    expect(TalentPto.isRepeat).toBe(true);
    mishap();
    await game.until(() => !TalentPto.isRepeat);
    expect(TalentPto.state).toBe(OpenTalentState.WAIT);
    if (TalentPto.retInfo.length) TalentPto.sellTalent([1]);
    await game.play(0.3);
    automate(13);
  }
  await game.play(0.3);
  for (let left = 10_000; left && TalentPto.isRepeat; left--) {
    game.step(0.7);
    await game.settle();
  }
  expect([state.info.totalDrawCnt - before, ItemPto.getItemCounts(STONE), state.offers, state.owned.size]).toEqual([1000, 0, [], 11]);
});

test("the guides lead to the first talent, the potential and the first research", async () => {
  game.player.of(talents).worn.clear();
  await game.reconnect();
  await playGuide(game, 26);
  expect([1, 2, 3, 4].some((fightType) => TalentPto.getLv(fightType))).toBe(true);
  await playGuide(game, 27);
  expect(TalentPto.warTalentInfo!.score).toBe(2685);
  await game.toMain();
  await playGuide(game, 28);
  await game.see("点击空白处关闭");
});

test.each<[string, number, object, number, boolean]>([
  ["reaches the floor", 6, {}, 1, true],
  ["lies below the floor", 7, {}, 1, false],
  ["is stronger", 2, { zl: ["1"] }, 1, true],
  ["is only as strong", 2, { zl: ["1"] }, 0, false],
  ["has a wished attribute", 2, { type: ["1"], tapIdx: ["TFXM1007", "TFXM1005"] }, 0, true],
  ["lacks it", 2, { type: ["1"], tapIdx: ["TFXM1007"] }, 0, false],
  ["meets no wish, but none is set", 2, { type: ["1"], tapIdx: ["", "", "TFXM1007"] }, 0, true],
  ["meets no wish, but its class isn't ticked", 2, { type: ["", "1"], tapIdx: ["TFXM1007"] }, 0, true],
])("the filter and a talent that %s", (_, qua, ticks, gain, passes) => {
  TalentPto.rpc_client_talent_add({ tid: 900, tfTmpId: 250001, qua: 6, lv: 1, props: [{ id: "TFXM1005", args: [1] }] });
  TalentPto.rpc_client_talent_setting_info({ qua, amount: 1, extra: JSON.stringify(ticks) });
  const judged = (worn: number) =>
    TalentPto.autoTrue({ index: 1, openId: 900, swapId: 0, fmtForce: [0, worn], swapForce: [0, worn + gain] });
  expect([judged(50), judged(0)]).toEqual([passes, true]);
});

test.each([
  [false, OpenTalentState.QUALITY],
  [true, OpenTalentState.END],
])("the faster speed needs the permanent card (%s)", async (hasCard, state) => {
  if (hasCard) await game.command("$card 2");
  automate(2, { js: ["1"] });
  await game.play(0.8);
  expect(TalentPto.state).toBe(state);
});

test("refused settings stay as they were arranged, and a second start sends them again", async () => {
  await game.command("$card 2");
  await game.toMain();
  await game.open(ViewConfig.TALENT_AUTO);
  game.net.refuse(talentCalls, "rpc_server_talent_setting", "rpc_client_talent_setting", 0);
  for (const name of ["btnTickG", "btnSpeedTick", "btnNumTick", "btnStart", "btnStart"]) {
    game.tap(name);
    await game.play(0.6);
  }
  const extra = JSON.stringify({ type: ["", "", "1", ""], tapIdx: Array(8).fill(""), zl: [], js: ["1"], dz: ["1"] });
  expect(game.net.sent(talentCalls, "rpc_server_talent_setting").flat()).toEqual(Array(2).fill({ qua: 5, amount: 2, extra }));
  expect([TalentPto.isRepeat, game.find("talent_auto_view")]).toEqual([true, null]);
});

test("after a refused swap nothing is sold, and a very late one still shows", async () => {
  await offer(9);
  if (!BasicPto.isTalentTick) game.tap("talent_vs_view/btnTick");
  game.net.refuse(talentCalls, "rpc_server_talent_swap", "rpc_client_talent_draw_info", TalentPto.retInfo);
  game.tap("talent_vs_view/btnChange");
  await game.play(0.5);
  const arrive = game.net.delay(talentCalls, "rpc_server_talent_swap");
  game.tap("talent_vs_view/btnChange");
  await game.play(7);
  arrive();
  await game.play(0.2);
  expect([game.net.sent(talentCalls, "rpc_server_talent_sell"), game.text("boxName0")]).toEqual([[], "【钻色】悍勇"]);
});

test("the automatic mode stays on when its first comprehend can't start", async () => {
  game.player.of(talents).worn.set(250012, 11);
  TalentPto.talentClick();
  automate(13);
  await game.until(() => draws().length === 2);
  expect(TalentPto.isRepeat).toBe(true);
});
