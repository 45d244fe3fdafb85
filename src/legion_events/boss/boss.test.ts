/*
 * Plays the legion boss through its real screens against the game's server code: fights, cheers,
 * boxes, log, achievements and the weekly turn. Helpers tap through the interface and push changed
 * info, while `$` commands and clock jumps move the server on. Expectations read what the player
 * would see, such as labels, toasts and red dots, and also count sent calls where a tap must not
 * reach the server. The game starts on a Monday, which the jumps by days rely on.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { List } from "#engine/lists/list";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { MissionPto } from "#missions/mission_pto";
import legionBoss from "#server/features/legion_events/boss";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { LegionBossPto } from "../legion_boss_pto";
import { LegionBossRewardDescItem } from "./legion_boss_reward_view";
import { CheerKind, legionBossCalls, LegionBossInfo } from "./schema";

const game = useGame({ player: "veteran" });
const { LEGION_BOSS_FIGHT, LEGION_BOSS_REWARD, LEGION_BOSS_ACHIEVE } = RedDotConfig;
/**
 * The order is fight, reward, achievement; the expected triples below depend on it.
 */
const dots = () => [LEGION_BOSS_FIGHT, LEGION_BOSS_REWARD, LEGION_BOSS_ACHIEVE].map(isLit);
const boss = (name: string): string => game.text(`legion_boss_view/${name}`).trim();

async function tap(name: string): Promise<void> {
  game.tap(name);
  await game.play(0.6);
}

async function enter(): Promise<void> {
  for (const name of ["btnLegion", "btnBoss"]) await tap(name);
}

/**
 * Changes what the client knows and leaves the server's state alone, so the next info from the
 * server overrides it. It needs `bossInfo` to be there already.
 */
async function pushInfo(changes: Partial<LegionBossInfo>): Promise<void> {
  game.net.push(legionBossCalls, "rpc_client_legion_boss_info", { ...LegionBossPto.bossInfo!, ...changes });
  await game.play(0.1);
}

test("the dots follow the challenges, the wait of a new member, the weekday and the membership", async () => {
  expect(dots()).toEqual([true, true, false]);
  // A new member's wait that ends 60 seconds from now puts out the fight dot, although a challenge
  // is left.
  await pushInfo({ newFightTime: Math.floor(ServerClock.serverTime) + 60 });
  expect(isLit(LEGION_BOSS_FIGHT)).toBe(false);
  await game.command("$boss 600000");
  expect(dots()).toEqual([true, true, true]);
  // Five days from Monday is Saturday, when no dot may be lit; two more days reach the next Monday
  // and the fight dot returns.
  await game.jump({ days: 5 });
  await game.restart();
  expect(dots()).toEqual([false, false, false]);
  await game.jump({ days: 2 });
  await game.until(() => isLit(LEGION_BOSS_FIGHT));
  await game.command("$legion leave");
  expect([LegionBossPto.bossInfo, ...dots()]).toEqual([null, false, false, false]);
});

test("the screen asks before a fight, refuses one without challenges, and closes with its dialogs on Saturday", async () => {
  await enter();
  game.net.refuse(legionBossCalls, "rpc_server_legion_boss_fight", "rpc_client_legion_boss_fight", 0);
  await tap("btnFight");
  await tap("btnSure");
  // Damage comes as a high and a low half, here 12 million against a boss of 10 million. The bar
  // must stop at 0 and not go below it.
  await pushInfo({ lastChallengeTimes: 0, targetBoss: 1, totalDamage: [0, 12_000_000] });
  await tap("btnFight");
  // One sent call is the refused first attempt; the second tap has to be stopped on the client,
  // with a toast.
  expect([game.net.sent(legionBossCalls, "rpc_server_legion_boss_fight").length, game.toasts.at(-1), boss("proLabel")]).toEqual([
    1,
    "挑战次数不足，无法挑战",
    "0/1000万",
  ]);
  await tap("btnRank");
  // The rank dialog stays open over midnight, when the challenge comes back. Four more days make
  // it Saturday, and then both the dialog and the screen beneath must go.
  await game.jump({ days: 1 });
  await game.until(() => LegionBossPto.bossInfo!.lastChallengeTimes === 1);
  expect(game.find("legion_boss_rank_view")).toBeTruthy();
  await game.jump({ days: 4 });
  await game.until(() => !game.find("legion_boss_view") && !game.find("legion_boss_rank_view"));
});

test("a cheer closes its dialog, also one that is refused, and the bonus runs out on the screen", async () => {
  await enter();
  // Three cheers give 15%, so each layer is worth 5%.
  expect([boss("buffNum"), boss("buffDesc")]).toEqual(["3/30", "攻血提升15%"]);
  const coins = ItemPto.getItemCounts(ItemId.jinBi);
  await tap("btnAddBuff");
  game.net.refuse(legionBossCalls, "rpc_server_legion_boss_cheer", "rpc_client_legion_boss_cheer", 0, 1);
  await tap("btnCoin");
  expect([game.find("legion_boss_buff_view"), boss("buffNum")]).toEqual([null, "3/30"]);
  await tap("btnAddBuff");
  await tap("btnCoin");
  // Of the two tries with coins only the accepted one is paid for: one more layer, 20000 coins
  // less.
  expect([game.find("legion_boss_buff_view"), boss("buffNum"), coins - ItemPto.getItemCounts(ItemId.jinBi)]).toEqual([null, "4/30", 20000]);

  await game.command("$cheers");
  await tap("btnAddBuff");
  await tap("btnCoin");
  // The coin cheer is used up and its dialog stays open, unlike after a cheer that was sent.
  expect([game.toasts.at(-1), game.text("legion_boss_buff_view/numLabel").trim()]).toEqual(["金钱鼓舞仅限1次", "5次"]);
  await tap("btnMoney");
  await game.see("鼓舞层数已满");
  await tap("btnSure");
  await tap("btnBossInfo");
  expect(game.text(game.cell("list", 0))).toContain("元宝鼓舞");
  await game.jump({ hours: 2 });
  await game.play(1);
  expect(["buffNum", "buffDesc", "bufTime"].map(boss)).toEqual(["0/30", "攻血提升0%", "00:00:00"]);
});

test("a cheer that the server counts without a word shows on the screen", async () => {
  await enter();
  await tap("btnAddBuff");
  // The info message is dropped, so the step from 3 to 4 has to reach the screen without it.
  game.net.lose(legionBossCalls, "rpc_client_legion_boss_info");
  await tap("btnMoney");
  expect(boss("buffNum")).toBe("4/30");
  await tap("btnAddBuff");
  expect(game.text("legion_boss_buff_view/numLabel").trim()).toBe("5次");
});

test("one member's damage beats the boss and fills the others' boxes, which are claimed once", async () => {
  const other = game.other();
  await enter();
  await tap("btnBox");
  await tap("全部领取");
  await receive(game);
  await tap("全部领取");
  // The second tap finds nothing left to claim and must send no call.
  expect([game.net.sent(legionBossCalls, "rpc_server_legion_boss_reward").length, isLit(LEGION_BOSS_REWARD)]).toEqual([1, false]);
  const { targetBoss } = LegionBossPto.bossInfo!;
  // Runs the command for the other member directly on the server, so this player's client learns
  // of it by push alone. The boxes fill for everyone, while the achievement dot stays dark because
  // the player did no damage.
  legionBoss.commands!.boss!.run(other.player, "110000000");
  await game.play(0.2);
  expect(LegionBossPto.bossInfo!.targetBoss).toBeGreaterThan(targetBoss);
  expect([isLit(LEGION_BOSS_REWARD), isLit(LEGION_BOSS_ACHIEVE), game.find("emptyReward")?.active ?? false]).toEqual([true, false, false]);
});

test("the list of cheers that is open tells of another member's", async () => {
  const other = game.other();
  const lines = (): number => game.get("list").getComponent(List)!.count;
  await enter();
  await tap("btnBossInfo");
  // Counted with the dialog open; it is not opened again before the second count, so the new line
  // must arrive live.
  const before = lines();
  other.send(legionBossCalls, "rpc_server_legion_boss_cheer", CheerKind.COIN);
  await game.play(0.3);
  expect(lines()).toBe(before + 1);
});

test("the log shows names as they were written, and survives unknown lines", async () => {
  await enter();
  await tap("btnBox");
  // The unknown type comes first and must leave no row, or the first cell would not be the fight.
  // Markup in a name has to be escaped, the unknown item 99 leaves an empty name, and the broken
  // JSON at the end must not throw. The damage [1, 0] is 2 to the power of 32, about 4.29 billion,
  // hence the unit 亿.
  game.net.push(legionBossCalls, "rpc_client_legion_boss_log", [
    { type: 9, args: "{}" },
    { type: 1, args: JSON.stringify({ n: "<b>甲", d: [1, 0], r: 3 }) },
    { type: 2, args: JSON.stringify({ n: "乙", i: 99 }) },
    { type: 2, args: "{" },
  ]);
  await game.play(0.2);
  const lines = [0, 1].map((i) => game.cell("list", i).getComponent(LegionBossRewardDescItem)!.lblDesc.text);
  expect(lines).toEqual([expect.stringMatching(/&lt;b&gt;甲.*亿.*宝箱\*3/), expect.stringMatching(/乙.*挑战过了<color=#8d543d><\/color>/)]);
});

test("the log ends with the newest fight, and leaves whoever reads older lines with them", async () => {
  await enter();
  await tap("btnBox");
  const list = game.get("list").getComponent(List)!;
  const show = async (fights: number): Promise<void> => {
    const line = { type: 1, args: JSON.stringify({ n: "甲", d: [1, 0], r: 3 }) };
    game.net.push(legionBossCalls, "rpc_client_legion_boss_log", Array(fights).fill(line));
    await game.play(0.2);
  };
  await show(30);
  // More than 300 of scroll makes sure that the 200 set next is really away from the end;
  // otherwise the last check would prove nothing.
  expect([list.scrollY > 300, list.scrollY]).toEqual([true, list.maxScrollY]);
  list.scrollY = 200;
  await show(31);
  expect(list.scrollY).toBe(200);
});

test("one tap claims all achievements, which move down only at the next opening; the rank gains the own row", async () => {
  await enter();
  await tap("btnRank");
  // Without damage the player has no row of their own in the rank.
  expect(LegionBossPto.selfInfo).toBeNull();
  await game.command("$boss 1000000");
  await game.toMain();
  await enter();
  await tap("btnAchieve");
  const first = () => game.text(game.cell("list", 0));
  game.tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  // One tap on the first row claims the second as well, and both keep their places while the
  // dialog is open. After it is opened again, the unclaimed goal of 2 million leads with 1 million
  // done.
  expect([first(), game.text(game.cell("list", 1)), isLit(LEGION_BOSS_ACHIEVE)]).toEqual([
    expect.stringContaining("已领取"),
    expect.stringContaining("已领取"),
    false,
  ]);
  await tap("legion_boss_achieve_view/btnClose");
  await tap("btnAchieve");
  expect(first()).toContain("(100万/200万)");
  await tap("legion_boss_achieve_view/btnClose");
  await tap("btnRank");
  expect(game.text("nodeBottom")).toContain("累计伤害：100万");
});

test("Monday brings the first bosses back, clears rank and achievements, and keeps what waits in the box", async () => {
  const state = () => [LegionBossPto.bossInfo!.targetBoss, MissionPto.getMissionObj("lb1001")!.canGet(), isLit(LEGION_BOSS_ACHIEVE)];
  const waiting = (): number => LegionBossPto.bossInfo!.reward.reduce((sum, { amount }) => sum + amount, 0);
  const fresh = state();
  await game.command("$boss 300000000");
  // The first jump only leads to Tuesday, so boss and achievements must stay as they were after
  // the damage.
  const [beaten, kept] = [state(), waiting()];
  expect(beaten).toEqual([6, true, true]);
  await game.jump({ days: 1 });
  await game.play(2);
  expect(state()).toEqual(beaten);
  // The others fight each day, for all members.
  expect(waiting()).toBeGreaterThan(kept);

  // One day and six more make the next Monday: the state equals the fresh one again, but unclaimed
  // boxes survive.
  await game.jump({ days: 6 });
  await game.play(2);
  expect(state()).toEqual(fresh);
  expect(waiting()).toBeGreaterThan(kept);
  await enter();
  await tap("btnRank");
  expect([LegionBossPto.rankList.length > 0, LegionBossPto.selfInfo]).toEqual([true, null]);
});

test("a fight or cheer that the server has already counted is refused in words, and the screen catches up", async () => {
  await enter();
  // Written straight into the server's record without telling the client, which still offers a
  // fight and a coin cheer.
  Object.assign(game.player.of(legionBoss), { fights: 1, coinCheerTimes: 1 });
  await tap("btnFight");
  await tap("btnSure");
  expect([game.toasts.at(-1), boss("numLabel")]).toEqual(["挑战次数不足，无法挑战", "0"]);
  // The fight's refusal brought the true counts, so the client is set back to 0 coin cheers to let
  // the next tap through. The server's refusal must then correct it to 1.
  await pushInfo({ coinCheerTimes: 0 });
  await tap("btnAddBuff");
  await tap("btnCoin");
  expect([game.toasts.at(-1), LegionBossPto.bossInfo!.coinCheerTimes]).toEqual(["鼓舞次数已达上限", 1]);
});

test("the box's preview names each item once", async () => {
  const view = await game.open(ViewConfig.LEGION_BOSS_HURT_REWARD_PRE);
  // Counts different items; one listed twice would raise the number above four.
  expect(view.find("list")!.getComponent(List)!.count).toBe(4);
});
