import { ShopType, ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import type { RewardMap } from "#core/data/records";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { ItemPto } from "#items/item_pto";
import { Legion_Op, LegionPto } from "#legion/legion_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { Rank_Type } from "#arenas/rank/rank_type";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import { admit } from "#server/features/legion/roster";
import { beginMatch } from "#server/features/legion_events/brawl/match";
import brawl from "#server/features/legion_events/brawl/standing";
import mail, { MailBox } from "#server/features/social/mail";
import { legionOf, legions, uidsOf } from "#server/world/legions";
import { personOf } from "#server/world/people";
import { MarketPto } from "#shop/market/market_pto";
import { marketCalls } from "#shop/market/schema";
import { useGame } from "#tests/game";
import { enter as enterColumn, isLit, receive, take } from "#tests/shopping";
import { describe, expect, test, vi } from "vitest";
import { decayOf, giftsOf, verdictOf } from "./brawl_rules";
import { LegionBrawlPto } from "./legion_brawl_pto";
import { BrawlScope, legionBrawlCalls as calls } from "./schema";

const game = useGame({ player: "veteran" });

const isOpen = (view: ViewEntry): boolean => ViewManager.Instance.isOpen(view.viewName);
const turnRequests = (): number => game.net.sent(calls, "rpc_server_legion_brawl_turn_info").length;

async function shown(view: ViewEntry, seconds?: number): Promise<void> {
  await game.until(() => isOpen(view), `${view.viewName} never opened`, seconds);
  await game.play(0.5);
}

async function press(button: Parameters<typeof game.tap>[0]): Promise<void> {
  game.tap(button);
  await game.play(0.5);
}

const inCell = (index: number, name: string) => game.cell("list", index).find(name)!;

async function enter(button?: string): Promise<void> {
  JumpViewUtils.gotoLegionBrawl();
  await shown(ViewConfig.LEGION_BRAWL);
  if (button) await press(button);
}

/** Into a match, with the free bonus. */
async function match(): Promise<void> {
  await enter("btnMatch");
  await shown(ViewConfig.LEGION_BRAWL_BUFF);
  await press(inCell(0, "btnSel"));
}

async function dismiss(): Promise<void> {
  game.tapAt(375, 40);
  await game.play(1);
}

describe("the turn", () => {
  test("the hub of timed challenges leads to the field, and during a match to the camp", async () => {
    const byHub = async (): Promise<void> => {
      await game.toMain();
      await enterColumn(game, "限时挑战");
      const row = [0, 1, 2, 3].find((index) => game.text(game.cell("list", index)).includes("军团乱斗"))!;
      await press(inCell(row, "btnGo"));
    };
    await byHub();
    await shown(ViewConfig.LEGION_BRAWL);
    await press("btnMatch");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    await game.restart();
    await byHub();
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    expect(game.text("lblMembers")).toBe("15/15");
  });

  test("the client's own timers lead through settlement and end to the next week", async () => {
    await enter();
    await game.jump({ days: 4, hours: 11, minutes: 59, seconds: 58 });
    await game.play(8);
    expect([isLit(RedDotConfig.LEGION_BRAWL_REWARD), LegionBrawlPto.lbt!.state]).toEqual([true, 3]);
    await game.toMain();
    await enter("btnMatch");
    expect([game.toasts.at(-1), game.find("bgCnt")]).toEqual(["结算阶段无法匹配", null]);
    await press("btnExchange");
    LegionBrawlPto.skipFight = 1;
    await game.jump({ seconds: LegionBrawlPto.lbt!.settleTs.endTs - ServerClock.serverTime - 2 });
    await game.play(8);
    expect([
      isOpen(ViewConfig.LEGION_BRAWL),
      isOpen(ViewConfig.LEGION_BRAWL_SHOP),
      isLit(RedDotConfig.LEGION_BRAWL),
      LegionBrawlPto.skipFight,
    ]).toEqual([false, false, false, 0]);
    await game.jump({ seconds: LegionBrawlPto.lbt!.battleTs.startTs - ServerClock.serverTime - 2 });
    await game.until(() => isLit(RedDotConfig.LEGION_BRAWL_MATCH));
    expect(LegionBrawlPto.lbu).toMatchObject({ score: 0, tili: 3, matchCnt: 0 });
  });

  test("a record that comes before the first turn leaves achievements and gifts to be asked for", async () => {
    const user = LegionBrawlPto.lbu!;
    const dots = () => [RedDotConfig.LEGION_BRAWL_ACHIEVE_PERSON, RedDotConfig.LEGION_BRAWL_GIFT].map(isLit);
    const arrive = game.net.delay(calls, "rpc_client_legion_brawl_turn_info");
    await game.restart();
    game.net.push(calls, "rpc_client_legion_brawl_user_info", 0, user);
    expect(dots()).toEqual([false, false]);
    arrive();
    await game.play(1);
    expect(dots()).toEqual([true, true]);
  });

  test("a settlement that begins in the second after the fighting keeps the field open", async () => {
    await enter();
    const turn = LegionBrawlPto.lbt!;
    const last = ServerClock.serverTime + 3;
    const tell = (): void =>
      game.net.push(calls, "rpc_client_legion_brawl_turn_info", {
        ...turn,
        battleTs: { ...turn.battleTs, endTs: last },
        settleTs: { ...turn.settleTs, startTs: last + 1 },
      });
    tell();
    await game.see("开启中：00:00");
    tell();
    await game.see("结算中");
  });

  test.each([
    ["zero", () => 0, 3600],
    ["long past", () => ServerClock.serverTime - 30 * 86400, 3600],
    ["nearly a week old", () => ServerClock.serverTime - 604800 + 100, 105],
  ])("without a turn, a start that is %s is asked after once, and not at once", async (_, start, wait) => {
    const turn = LegionBrawlPto.lbt!;
    game.net.push(calls, "rpc_client_legion_brawl_turn_info", { ...turn, state: 0, battleTs: { ...turn.battleTs, startTs: start() } });
    const before = turnRequests();
    await game.play(4);
    await game.jump({ seconds: wait - 8 });
    expect(turnRequests()).toBe(before);
    await game.play(7);
    expect(turnRequests()).toBe(before + 1);
  });

  test("the shop's dot asks for the shop until it has come", async () => {
    const asked = () => game.net.sent(marketCalls, "rpc_server_market_info").filter(([type]) => type === ShopType.LEGION_BRAWL).length;
    const before = asked();
    MarketPto.clearMarketInfo();
    LegionBrawlPto.checkShopRed();
    LegionBrawlPto.checkShopRed();
    await game.play(0.5);
    LegionBrawlPto.checkShopRed();
    await game.play(0.5);
    expect([asked() - before, isLit(RedDotConfig.LEGION_BRAWL_SHOP)]).toEqual([2, true]);
  });

  test("who has changed legions can neither match nor attack nor claim", async () => {
    await game.command("$legion leave");
    await game.play(2);
    expect(isLit(RedDotConfig.LEGION_BRAWL)).toBe(false);
    await game.command("$legion join");
    await game.toMain();
    await enter("btnMatch");
    expect([game.toasts.at(-1), game.text("bgCnt")]).toEqual(["不满足匹配条件", "不满足匹配条件"]);
    await press("btnAchieve");
    expect(game.text(inCell(0, "lblNo").parent!)).toMatch(/出战\d+次[^]*不满足领取条件/);
    expect([game.text("list").includes("未达成"), game.find("btnClick"), game.find("lblLimit")?.parent?.name]).toEqual([
      false,
      null,
      "bgCnt",
    ]);
  });
});

describe("a match", () => {
  test("without stamina it costs a ticket, and the stamina comes back by itself", async () => {
    await game.command("$brawl tired");
    await enter("btnMatch");
    await press("btnSure");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    expect([ItemPto.getItemCounts(112017), isOpen(ViewConfig.LEGION_BRAWL), isLit(RedDotConfig.LEGION_BRAWL_FIGHT)]).toEqual([
      2,
      false,
      true,
    ]);
    await game.jump({ hours: 1 });
    await game.until(() => LegionBrawlPto.lbu!.tili === 1 && isLit(RedDotConfig.LEGION_BRAWL_MATCH));
  });

  test("a match that comes without the player's record begins with the choice of a bonus", async () => {
    await enter();
    game.net.lose(calls, "rpc_client_legion_brawl_user_info");
    await press("btnMatch");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
  });

  test("the bonus dialog outlasts a refusal, returns until a choice is made, and a paid choice raises the attributes", async () => {
    await enter("btnMatch");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    game.net.refuse(calls, "rpc_server_legion_brawl_select_prop", "rpc_client_legion_brawl_select_prop", 0, 0);
    await press(inCell(0, "btnSel"));
    expect(isOpen(ViewConfig.LEGION_BRAWL_BUFF)).toBe(true);
    await game.toMain();
    JumpViewUtils.gotoLegionBrawl();
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    const ingots = ItemPto.getItemCounts(101000);
    await press(inCell(1, "btnSel"));
    await press("btnSure");
    await press("btnTips");
    expect([ingots - ItemPto.getItemCounts(101000), isOpen(ViewConfig.LEGION_BRAWL_BUFF)]).toEqual([500, false]);
    await game.see("+50%");
  });

  test("skipping opens with the third win, and a skipped fight leaves the player in the camp", async () => {
    await match();
    await press("btnTick");
    await press("一键挑战");
    await game.until(() => game.toasts.includes("本周军团乱斗挑战胜利3次后可一键战斗"));
    expect([game.toasts.includes("本周军团乱斗挑战胜利3次后可选择跳过战斗"), LegionBrawlPto.skipFight]).toEqual([true, 0]);
    await game.command("$brawl wins");
    await press("btnTick");
    await press(game.get("actor3").find("btnChallenge")!);
    await shown(ViewConfig.LEGION_BRAWL_FIGHT_RESULT);
    await dismiss();
    expect([game.text("lblEnergy"), isOpen(ViewConfig.PLAYER_INFO)]).toEqual(["475/500", false]);
  });

  test("while a challenge is unanswered, further taps neither challenge nor open a card", async () => {
    await match();
    game.net.lose(calls, "rpc_server_legion_brawl_fight");
    const sent = vi.spyOn(LegionBrawlPto, "rpc_server_legion_brawl_fight");
    for (const actor of ["actor1", "actor1", "actor2"]) await press(game.get(actor).find("btnChallenge")!);
    expect([sent.mock.calls.length, isOpen(ViewConfig.PLAYER_INFO)]).toEqual([1, false]);
    sent.mockRestore();
    await game.play(5);
    await press("actor1");
    await shown(ViewConfig.PLAYER_INFO);
  });

  test("a match whose answer is lost with the line leads into the camp, and costs once", async () => {
    await enter();
    game.net.lose(calls, "rpc_client_legion_brawl_match_enemy");
    await press("btnMatch");
    expect(isOpen(ViewConfig.LEGION_BRAWL)).toBe(true);
    await game.reconnect();
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    expect([isOpen(ViewConfig.LEGION_BRAWL), game.text("lblMembers"), LegionBrawlPto.lbu!.tili]).toEqual([false, "15/15", 2]);
  });

  test("a bonus whose answer is lost is not offered again, and a match that ended unseen leads back to the field", async () => {
    await game.command("$brawl wins");
    await enter("btnMatch");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    game.net.lose(calls, "rpc_client_legion_brawl_select_prop");
    await press(inCell(0, "btnSel"));
    await game.reconnect();
    await game.until(() => !isOpen(ViewConfig.LEGION_BRAWL_BUFF));
    expect(isOpen(ViewConfig.LEGION_BRAWL_BATTLE)).toBe(true);
    await press("btnChallenge");
    await press("btnSure");
    game.net.lose(calls, "rpc_client_legion_brawl_battle_end");
    await game.play(3);
    await game.reconnect();
    await shown(ViewConfig.LEGION_BRAWL);
    expect([ViewConfig.LEGION_BRAWL_BATTLE, ViewConfig.LEGION_BRAWL_ONEKEY].map(isOpen)).toEqual([false, false]);
  });

  test("a challenge whose answer is lost with the line leaves the match as it was", async () => {
    await match();
    game.net.lose(calls, "rpc_server_legion_brawl_fight");
    await press(game.get("actor1").find("btnChallenge")!);
    await game.reconnect();
    await game.play(1);
    expect([isOpen(ViewConfig.LEGION_BRAWL_BATTLE), game.text("lblMembers"), !!game.player.of(brawl).match]).toEqual([true, "15/15", true]);
  });

  test("the end of a match by a skipped fight waits for that fight's dialog", async () => {
    await game.command("$brawl wins");
    await match();
    await press("btnTick");
    game.player.of(brawl).match!.alive.length = 1;
    await game.toMain();
    JumpViewUtils.gotoLegionBrawl();
    await shown(ViewConfig.LEGION_BRAWL_BATTLE);
    expect(game.find("actor2")).toBeNull();
    await press(game.get("actor1").find("btnChallenge")!);
    await shown(ViewConfig.LEGION_BRAWL_FIGHT_RESULT);
    expect(isOpen(ViewConfig.LEGION_BRAWL_RESULT)).toBe(false);
    await dismiss();
    await game.see("您此次表现优异");
    await press("btnSure");
    await shown(ViewConfig.LEGION_BRAWL);
    expect([LegionBrawlPto.lbme, ItemPto.getItemCounts(103018), isLit(RedDotConfig.LEGION_BRAWL_FIGHT)]).toEqual([null, 1630, false]);
  });

  test("a played fight leads back to the camp, or after the last one to the match's result", async () => {
    await match();
    for (const [actor, after] of [
      ["actor3", ViewConfig.LEGION_BRAWL_BATTLE],
      ["actor1", ViewConfig.LEGION_BRAWL_RESULT],
    ] as const) {
      game.player.of(brawl).match!.alive = LegionBrawlPto.lbb!.map(({ uid }) => uid).slice(actor === "actor3" ? 1 : 0);
      await press(game.get(actor).find("btnChallenge")!);
      await game.until(() => game.find("legionBrawlOverView"), undefined, 150);
      await game.play(1);
      await dismiss();
      await shown(after);
    }
    expect([isOpen(ViewConfig.LEGION_BRAWL), LegionBrawlPto.lbme!.winCnt]).toEqual([true, 2]);
  });

  test("one key fights to the end; without an answer its dialog gives up", async () => {
    await game.command("$brawl wins");
    await match();
    // A skipped fight whose result never came.
    game.net.push(calls, "rpc_client_legion_brawl_fight", 1, 1, 1);
    const answer = game.net.delay(calls, "rpc_server_legion_brawl_one_key_fight");
    await press("一键挑战");
    await press("btnSure");
    await game.see("厮杀中..");
    await game.until(() => !isOpen(ViewConfig.LEGION_BRAWL_ONEKEY));
    answer();
    await shown(ViewConfig.LEGION_BRAWL_RESULT);
    expect(LegionBrawlPto.lbu!.score).toBe(420 + LegionBrawlPto.lbme!.score);
  });

  test("the settlement closes bonus dialog and camp, and shows the field", async () => {
    await enter("btnMatch");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    await game.command("$phase brawl settle");
    await game.see("结算中");
    expect([isOpen(ViewConfig.LEGION_BRAWL_BUFF), isOpen(ViewConfig.LEGION_BRAWL_BATTLE)]).toEqual([false, false]);
  });

  test.each([
    ["the field and its dialogs", "btnRank", ViewConfig.LEGION_BRAWL_RANK],
    ["the announcement of a match", "btnMatch", ViewConfig.LEGION_BRAWL_MATCH],
    ["the camp, its bonus dialog and the question about the price", "btnMatch", ViewConfig.LEGION_BRAWL_BUFF],
  ])("an expulsion closes %s", async (_, button, last) => {
    await enter(button);
    await shown(last);
    if (last === ViewConfig.LEGION_BRAWL_BUFF) await press(inCell(1, "btnSel"));
    await game.command("$legion leave");
    await game.play(2);
    expect([ViewManager.Instance.getTopView()!.viewInfo, game.toasts]).toEqual([ViewConfig.MAIN, []]);
  });

  test("a match's result stays through a broken line and the settlement, and then leads to the field", async () => {
    await game.command("$brawl wins");
    await match();
    await press("一键挑战");
    await press("btnSure");
    await shown(ViewConfig.LEGION_BRAWL_RESULT);
    const result = game.text("legion_brawl_result_view");
    await game.reconnect();
    await game.play(1);
    expect(isOpen(ViewConfig.LEGION_BRAWL_BUFF)).toBe(false);
    await game.command("$phase brawl settle");
    await game.play(2);
    expect(game.text("legion_brawl_result_view")).toBe(result);
    await press("btnSure");
    await shown(ViewConfig.LEGION_BRAWL);
  });

  test("a settlement that begins while a match is announced leads to the field", async () => {
    await enter();
    game.tap("btnMatch");
    await game.until(() => isOpen(ViewConfig.LEGION_BRAWL_MATCH));
    await game.command("$phase brawl settle");
    await game.play(4);
    expect([ViewConfig.LEGION_BRAWL_BUFF, ViewConfig.LEGION_BRAWL_BATTLE, ViewConfig.LEGION_BRAWL].map(isOpen)).toEqual([
      false,
      false,
      true,
    ]);
  });

  test.each([
    [0, "很遗憾您未击败【7服虎豹骑】成员"],
    [5, "您此次表现优异击败【7服虎豹骑】5名成员"],
    [6, "您此次威震天下击败【7服虎豹骑】6名成员"],
  ])("the verdict on %i of 10", (beaten, text) => {
    expect(
      verdictOf(LegionBrawlPto.misc, { name: "虎豹骑", host: { name: "7服 当阳" }, icon: "", aliveMember: 0, totalMember: 10 }, beaten),
    ).toBe(text);
  });

  test("the decay counts whole percent", () =>
    expect([500, 496, 495].map((vigor) => decayOf(LegionBrawlPto.misc, vigor))).toEqual([0, 0, 1]));
});

describe("boards and rewards", () => {
  test("a fellow's match counts for the legion at once; who comes from another takes its score, and can be avenged each time", async () => {
    const other = game.other();
    const { server, player } = game;
    await enter("btnReport");
    const before = LegionBrawlPto.lbu!.legionMatchCnt;
    other.send(calls, "rpc_server_legion_brawl_match_enemy");
    expect(LegionBrawlPto.lbu!.legionMatchCnt).toBe(before + 1);

    server.command(other.player, "legion leave");
    admit(server, legions(server, player.host)[1]!, other.player.uid);
    server.command(other.player, "brawl admit");
    server.command(other.player, "brawl wins");
    const legionScore = () => rankBoardOf(player, Rank_Type.LEGION_BRAWL_LEGION).mine.score!;
    const scoreBefore = legionScore() as number;
    beginMatch(other.player, legionOf(server, player.uid)!);
    other.send(calls, "rpc_server_legion_brawl_one_key_fight");
    await game.play(3);
    await press(game.cell("itemTap", 1));
    const { name } = personOf(other.player);
    const { killCnt, score } = other.received(calls, "rpc_client_legion_brawl_battle_end")[0]![0];
    expect(game.text(game.cell("list", 0))).toMatch(new RegExp(`${name}\n通过匹配[^]*击败了${killCnt}个[^]*-${score}<`));
    expect(legionScore()).toBe(scoreBefore - score);

    const mayAvenge = async () => {
      await game.toMain();
      await enter("btnReport");
      await press(game.cell("itemTap", 1));
      return game.cell("list", 0).find("btnClick")!.getComponent(Button)!.enabled;
    };
    await press(inCell(0, "btnClick"));
    await press("btnSure");
    player.of(brawl).match = undefined;
    expect(await mayAvenge()).toBe(false);
    beginMatch(other.player, legionOf(server, player.uid)!);
    other.send(calls, "rpc_server_legion_brawl_one_key_fight");
    await game.play(3);
    expect(await mayAvenge()).toBe(true);
  });

  test("a revenge costs a ticket, begins a match and can't be repeated", async () => {
    await enter("btnReport");
    for (const tab of [1, 0, 1]) await press(game.cell("itemTap", tab));
    expect(game.net.sent(calls, "rpc_server_legion_brawl_legion_board")).toHaveLength(1);
    expect(game.text(game.cell("list", 0))).toContain("-70");
    await press(inCell(0, "btnClick"));
    await press("btnSure");
    await shown(ViewConfig.LEGION_BRAWL_BUFF);
    await game.toMain();
    await game.open(ViewConfig.LEGION_BRAWL_REPORT);
    await press(game.cell("itemTap", 1));
    await press(inCell(0, "btnClick"));
    expect([ItemPto.getItemCounts(112018), isOpen(ViewConfig.SURE_TIP)]).toEqual([1, false]);
  });

  test("who is overtaken while he looks on reads the same place on the board and below it", async () => {
    await enter();
    const before = game.text("lblRank");
    game.other().player.of(brawl).score = 9999;
    await press("btnRank");
    const mine = game.text("legion_brawl_rank_view/lblRank");
    await game.open(ViewConfig.LEGION_BRAWL_REWARD);
    expect([before, mine, game.text("legion_brawl_view/lblRank"), game.text("legion_brawl_reward_view/lblRank")]).toEqual([
      "1",
      "2",
      "2",
      "我的排名：2",
    ]);
  });

  test("a board that comes after its tab was left is asked for again; a legion's row opens its page", async () => {
    const answer = game.net.delay(calls, "rpc_client_legion_brawl_person_rank");
    await enter("btnRank");
    await press(game.cell("itemTap", 1));
    answer();
    await game.play(0.5);
    expect(game.text("lblRankDesc")).toBe("我的军团：");
    for (const tab of [0, 1]) await press(game.cell("itemTap", tab));
    expect([
      game.net.sent(calls, "rpc_server_legion_brawl_person_rank").length,
      game.net.sent(calls, "rpc_server_legion_brawl_legion_rank").length,
    ]).toEqual([2, 1]);
    await press(game.cell("list", 0));
    await shown(ViewConfig.LEGION_OTHER);
  });

  test("a rank reward is claimed in the settlement, and what is left comes by mail", async () => {
    await enter("btnReward");
    await press("btnGet");
    expect(game.net.sent(calls, "rpc_server_legion_brawl_get_reward")).toEqual([]);
    await game.command("$phase brawl settle");
    await press("btnGet");
    await receive(game);
    expect([!!game.find("imgGet"), isLit(RedDotConfig.LEGION_BRAWL_REWARD_PERSON), isLit(RedDotConfig.LEGION_BRAWL_REWARD_LEGION)]).toEqual(
      [true, false, true],
    );
    await game.command("$phase brawl before");
    await game.toMain();
    await press("btnMail");
    await game.see("军团乱斗奖励补发");
  });

  test("an expelled member takes none of the legion's matches along", async () => {
    const { legionMatchCnt } = LegionBrawlPto.lbu!;
    await game.command("$legion leader");
    for (const uid of uidsOf(legionOf(game.server, game.player.uid)!).slice(-5))
      LegionPto.rpc_server_legion_operate(Legion_Op.KickOut, uid, 0);
    LegionBrawlPto.rpc_server_legion_brawl_get_achievement_reward(BrawlScope.LEGION);
    await receive(game);
    expect([LegionBrawlPto.lbu!.legionMatchCnt, LegionBrawlPto.achievementMap.get(BrawlScope.LEGION)]).toEqual([legionMatchCnt, [1, 2]]);
  });

  test("whoever has left the legion still gets by mail what the own matches have earned", async () => {
    await game.command("$legion leave");
    await game.command("$phase brawl before");
    const letters = game.player.of(mail).boxes[MailBox.SYSTEM].filter((one) => JSON.stringify(one).includes("军团乱斗奖励补发"));
    expect(letters.map(({ reward }) => JSON.parse(reward) as RewardMap)).toEqual([{ 103000: 35, 103018: 110 }]);
  });

  test("one claim takes all reached achievements of its tab", async () => {
    await enter("btnAchieve");
    await press(inCell(0, "btnClick"));
    await receive(game);
    expect(game.text(game.cell("list", 0))).toMatch(/累计出战5次[^]*3\/5/);
    expect([isLit(RedDotConfig.LEGION_BRAWL_ACHIEVE_PERSON), isLit(RedDotConfig.LEGION_BRAWL_ACHIEVE_LEGION)]).toEqual([false, true]);
    await press(inCell(0, "btnGo"));
    expect(isOpen(ViewConfig.LEGION_BRAWL_ACHIEVE)).toBe(false);
  });

  test("the shop locks by the turn's merit, and gives all of what is free at once", async () => {
    await enter("btnExchange");
    expect([1, 4].map((index) => game.text(game.cell("list", index)).includes("解锁"))).toEqual([true, false]);
    await press(inCell(0, "btnGet"));
    await receive(game);
    expect(game.net.sent(marketCalls, "rpc_server_market_buy")).toEqual([[7, 50001, 2, 1]]);
    expect([game.text(game.cell("list", 0)).includes("本轮乱斗功勋3700解锁"), isLit(RedDotConfig.LEGION_BRAWL_SHOP)]).toEqual([
      true,
      false,
    ]);
  });

  test("packs are sold for an advert, for ingots and for money", async () => {
    for (const command of ["$give 101000 4000", "$give 101003 20000", "$card 3"]) await game.command(command);
    await game.toMain();
    await enter("btnGift");
    const tickets = ItemPto.getItemCounts(112017);
    for (const row of [3, 2, 1]) await take(game, inCell(row, "btnClick"));
    expect([2, 3, 4].map((id) => LegionBrawlPto.gifts.get(id)?.amount)).toEqual([1, 1, 1]);
    expect(ItemPto.getItemCounts(112017) - tickets).toBe(3);
  });

  test("a pack that is sold out goes last until the next day; adverts count only where there are any", async () => {
    vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(false);
    await enter("btnGift");
    await press(inCell(0, "btnClick"));
    await receive(game);
    expect(giftsOf(LegionBrawlPto.gifts).map(({ giftId }) => giftId)).toEqual([3, 4, 5, 6, 7, 8, 9, 10, 1]);
    expect(isLit(RedDotConfig.LEGION_BRAWL_GIFT)).toBe(false);
    await game.jump({ days: 1 });
    await game.until(() => isLit(RedDotConfig.LEGION_BRAWL_GIFT));
  });
});
