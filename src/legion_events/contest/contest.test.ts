/*
 * Plays the legion contest through a running test game: season phases are set by commands or
 * pushed messages, nodes are tapped by name, and the results are read from texts, pictures, red
 * dots, toasts and the calls that went out. The small helpers at the top carry most tests, usually
 * as `phase`, then `enter`, then `tap`, with game time played after each step so that answers and
 * views can arrive. Some tests write into `LegionBattlePto` or `LegionPto` directly to reach
 * states that a normal course would not give. The last ones log in further players and read what
 * the server sends them or holds for their legions.
 */
import type { RewardMap } from "#core/data/records";
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { Legion_Position, LegionPto } from "#legion/legion_pto";
import { legionCalls } from "#legion/schema";
import player from "#server/features/player/player";
import { admit } from "#server/features/legion/roster";
import { seasonOf } from "#server/features/legion_events/contest/season";
import mail, { MailBox } from "#server/features/social/mail";
import { legionOf, legions } from "#server/world/legions";
import { personOf } from "#server/world/people";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { LegionBattlePto } from "../legion_battle_pto";
import { FightSelfInfo } from "./fight_self_info";
import { phaseKindAt, windowText } from "./phases";
import { legionBattleCalls as calls, type LegionBattleStateTime } from "./schema";

const game = useGame({ player: "veteran" });
const { LEGION_BATTLE_SIGNUP, LEGION_BATTLE_FIGHT_CNT, LEGION_BATTLE_REWARD } = RedDotConfig;
const MEDAL = 103010;

const read = (at: string | Node): string => game.text(at).trim();
/**
 * Keeps the order of the arguments and drops the names that aren't found, so an expected array has
 * to list the nodes in the same order as the call.
 */
const shown = (...names: string[]): string[] => names.filter((name) => game.find(name));
/**
 * A missing node and an inactive one both give undefined, so undefined in an expectation means
 * that no picture is to be seen.
 */
const picture = (node: Node | null): string | undefined => (node?.active ? node.getComponent(SpriteExtends)!.src : undefined);
/**
 * A running total, so tests compare it before and after a step instead of expecting a fixed
 * number.
 */
const overviews = (): number => game.net.sent(calls, "rpc_server_legion_battle_overview").length;

/**
 * The pause after each tap lets a view open before the next name is looked up in it, which is why
 * several names can be given in one call.
 */
async function tap(...names: (string | Node)[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

/**
 * Starts from the main screen, where `btnLegion` is; a test that has moved elsewhere must go back
 * there first.
 */
const enter = (): Promise<void> => tap("btnLegion", "btnBattle");

async function phase(name: string): Promise<void> {
  await game.command(`$phase contest ${name}`);
  await game.play(0.3);
}

/**
 * Sends the known season back as a server push with only the given times replaced. Both spreads
 * are needed: without the inner one the other times of `stateTime` would be lost. The season must
 * already have arrived.
 */
async function pushTimes(changes: Partial<LegionBattleStateTime>): Promise<void> {
  const season = LegionBattlePto.seasonInfo!;
  game.net.push(calls, "rpc_client_legion_battle_turn", { ...season, stateTime: { ...season.stateTime, ...changes } });
  await game.play(0.1);
}

test("a member may not sign up, a leader does, and the dot asks for enough members and force", async () => {
  await enter();
  await tap("btnSignUp");
  expect([game.toasts.at(-1), isLit(LEGION_BATTLE_SIGNUP), shown("btnSignUp", "btnFightReport", "legionEnemy")]).toEqual([
    "只有军团长或副团长可以报名",
    false,
    ["btnSignUp"],
  ]);
  // As leader the same player now gets the dot, which comes only after some answers, hence the
  // wait instead of a fixed pause.
  await game.command("$legion leader");
  await game.until(() => game.find("redSignUp"));

  const member = LegionPto.memberList![0]!;
  // Makes one member per given force from a copy of a real one, then emits the list event so that
  // the dot is judged again. The force goes into the second half of the pair.
  const litWith = (...forces: number[]): boolean => {
    LegionPto.memberList = forces.map((force) => ({ ...member, force: [0, force] }));
    EventManager.Instance.emit(EventConfig.LEGION_MEMBER_LIST_UPDATE);
    return isLit(LEGION_BATTLE_SIGNUP);
  };
  // Four members with 8,000,003 in total are too few. Five with 7,999,995 + 4 = 7,999,999 are one
  // short in force. Five with 7,999,996 + 4 = 8,000,000 light the dot, so the limit itself counts
  // as enough.
  expect([litWith(8e6, 1, 1, 1), litWith(8e6 - 5, 1, 1, 1, 1), litWith(8e6 - 4, 1, 1, 1, 1)]).toEqual([false, false, true]);

  await tap("btnSignUp");
  // The member list still meets the conditions here, so it is the sign-up itself that puts the dot
  // out.
  expect([isLit(LEGION_BATTLE_SIGNUP), picture(game.find("imgStatus")), shown("btnSignUp", "btnFightReport")]).toEqual([
    false,
    "img_jtz_font01",
    ["btnFightReport"],
  ]);
});

test("a new officer fetches the members at once during the sign-up, and otherwise before the next judgement", async () => {
  const fetches = (): number => game.net.sent(legionCalls, "rpc_server_legion_member").length;
  // Pushes the player's own status with another position, and returns the flag together with the
  // number of member requests that this push alone has caused.
  const become = async (pos: Legion_Position) => {
    const before = fetches();
    game.net.push(legionCalls, "rpc_client_legion_my_status", { ...LegionPto.myInfo!, pos });
    await game.play(0.2);
    return [LegionPto.lBSignUpRedFlag, fetches() - before];
  };
  // This is the player's present position, kept so that the promotion can be undone before the
  // second half of the test.
  const member = LegionPto.myInfo!.pos;
  LegionPto.reqMembers();
  await game.play(0.2);
  // During the sign-up the promotion sends one request at once and leaves no flag behind.
  expect(await become(Legion_Position.Deputy)).toEqual([false, 1]);
  await become(member);
  await phase("pairing1");
  // Outside the sign-up the promotion only raises the flag. The next push, although it brings the
  // same position, leads to a judgement that sends the one request and lowers the flag again.
  expect(await become(Legion_Position.Deputy)).toEqual([true, 0]);
  expect(await become(Legion_Position.Deputy)).toEqual([false, 1]);
});

test("the screen gives up its title to a dialog, and takes it back", async () => {
  // Looks at the text of the main view alone, so a title shown by the dialog would not count.
  const hasTitle = (): boolean => game.text("legion_battle_main").includes("军团竞赛");
  await enter();
  await tap("btnReward");
  expect(hasTitle()).toBe(false);
  await tap("legion_battle_reward_view/btnClose");
  expect(hasTitle()).toBe(true);
});

test("a legion that has not signed up only looks on", async () => {
  await game.command("$legion leader");
  await enter();
  await phase("fight1");
  // The empty array means that not one of the five nodes is visible: without a sign-up there is
  // neither a fight panel nor a way to the reports, even while others fight.
  expect([read("lblParticipation"), shown("btnSignUp", "lblStatusTips", "btnFightReport", "btnFightResult", "pnlFight")]).toEqual([
    "您的军团未参与本周军团竞赛",
    [],
  ]);
  await tap("btnFightInfo");
  expect(game.find("nodeEmpty")).toBeTruthy();
});

test("the open screen follows the season, with a bye and a round without a match", async () => {
  await enter();
  await phase("pairing1");
  // In the first pairing the opponent is not known yet, so the round and the status picture stand
  // without an enemy card.
  expect([read("lblTurn"), picture(game.find("imgStatus")), shown("legionEnemy")]).toEqual(["第一轮", "img_jtz_font02", []]);
  await phase("fight1");
  expect(shown("pnlView", "pnlFight", "btnFightResult")).toEqual(["pnlFight"]);
  // The bye comes while the screen is open, so the fight panel has to give way by itself. The dot
  // goes out as well, since there is nobody to attack.
  await game.command("$contest bye");
  expect([shown("pnlFight", "legionEnemy", "lblByeTips"), isLit(LEGION_BATTLE_FIGHT_CNT)]).toEqual([["lblByeTips"], false]);
  await phase("pairing2");
  // By the second pairing the enemy card is back and the bye's text is gone, so nothing of the
  // first round's layout may stick.
  expect([read("lblTurn"), shown("legionEnemy", "imgVs", "reddotResult", "lblByeTips")]).toEqual([
    "第二轮",
    ["legionEnemy", "imgVs", "reddotResult"],
  ]);
  await game.command("$contest unmatched");
  expect(read("lblParticipation")).toBe("您的军团本轮未达成匹配条件");

  await phase("over");
  await tap("btnFightResult");
  const own = game.get("nodeInfo/legionSelf");
  // A bye counts as won and has no enemy card, so the own card moves to the middle, at x = 0.
  expect([own.x, picture(own.find("imgFightResult")), shown("nodeInfo/legionEnemy")]).toEqual([0, "img_jtz_win01", []]);
  await tap("btnTurn2");
  // The round without a match has no legion in its result, so the note for an empty round replaces
  // the whole content.
  expect(shown("nodeInfo", "nodeEmpty")).toEqual(["nodeEmpty"]);
});

test("an attack is fought, pays by its shields, closes its target and stands in the reports", async () => {
  await phase("fight1");
  // The pairing knew another name and power.
  Object.assign(game.player.of(player).info, { name: "新主公" });
  await game.command("$level 110");
  // Taken after the level command, because the report is expected to show the force of the moment
  // of the attack.
  const power = getNumberSimplify(personOf(game.player).force);
  // `enter` needs the main screen's button, and the level command may have left something else
  // open.
  await game.toMain();
  await enter();
  expect([read("lblLeftFight"), isLit(LEGION_BATTLE_FIGHT_CNT)]).toEqual(["2/2", true]);
  // The list runs from the strongest to the weakest, so the last index is the easiest target.
  const place = LegionBattlePto.getEnemyMembers().length - 1;
  const before = ItemPto.getItemCounts(106001);
  await tap(game.cell("fightList", place).find("btnFight")!);
  // Left alone, the army marches in by itself.
  for (let strides = 0; strides < 60 && !game.find("rowButtons"); strides++) await game.play(5);
  await game.play(2);
  await tap("btnExit");
  // The way back from the battle passes a loading screen, and the panel may already exist behind
  // it, so both conditions are awaited.
  await game.until(() => game.find("pnlFight") && !game.find("lblLoading"));
  await game.play(1);
  // One of two attacks is spent and the target's button is gone, so the same enemy can't be
  // challenged again.
  expect([read("lblLeftFight"), game.cell("fightList", place).find("btnFight")!.active]).toEqual(["1/2", false]);

  await tap("btnFightReport");
  const { star } = LegionBattlePto.getFightReports(1, 1)![0]!;
  const row = game.cell("list", 0);
  // An attack pays 10 and 5 more for each shield, so 0 shields give 10 and 3 give 25. The number
  // is taken from the report, as the outcome of the fight isn't fixed by the test.
  expect(ItemPto.getItemCounts(106001) - before).toBe(10 + 5 * star);
  expect(row.find("nodeResult")!.children.filter(({ active }) => active)).toHaveLength(star);
  // The row has to begin with the new name and the raised force, not with those that the pairing
  // had stored.
  expect(read(row)).toMatch(new RegExp(`^新主公\n${power}\n`));
  // Only three shields count as a win in the picture. There is no second tab in the first round,
  // and `[[1]]` says that exactly one report request went out, for round 1.
  expect([picture(row.find("lblResult1")), shown("btnTurn2"), game.net.sent(calls, "rpc_server_legion_battle_report")]).toEqual([
    star === 3 ? "img_log_win01" : "img_log_lose02",
    [],
    [[1]],
  ]);
});

test("enemies stand by force with their marks, and a player without attacks or a part sends nothing", async () => {
  await phase("fight1");
  await enter();
  // The member is taken from the end of the unsorted list, so that its later place in row 0 can
  // only come from its new force.
  const enemy = LegionBattlePto.getEnemyMembers().at(-1)!;
  const update = async (member: typeof enemy): Promise<void> => {
    game.net.push(calls, "rpc_client_legion_battle_update_member", member);
    await game.play(0.1);
  };
  // Changes the stored player in place. The 1 in the first half of the pair makes this force
  // larger than the others', which brings the member to the top at the next update.
  Object.assign(LegionBattlePto.getPlayerByUid(enemy.uid)!, { force: [1, 5], name: "万人敌" });
  // Status, own attacks on this enemy, expected mark. One own attack outweighs the closed state
  // but not the defeat, and the last case shows that an unmarked row keeps its button.
  for (const [status, myAtkCnt, mark] of [
    [3, 1, "img_jtz_defeat01"],
    [2, 1, "img_jtz_defeat02"],
    [2, 0, "img_jtz_font03"],
    [1, 2, undefined],
  ] as const) {
    await update({ ...enemy, status, myAtkCnt });
    const row = game.cell("fightList", 0);
    expect([read(row.find("lblName")!), picture(row.find("imgStatus")), row.find("btnFight")!.active]).toEqual(["万人敌", mark, !mark]);
  }

  // `atkCnt` counts attacks already made, so 2 leaves none. The button is still there, and the tap
  // is answered by a toast.
  await update({ ...LegionBattlePto.ownMember!, atkCnt: 2 });
  await tap(game.cell("fightList", 0).find("btnFight")!);
  expect([game.toasts.at(-1), isLit(LEGION_BATTLE_FIGHT_CNT)]).toEqual(["挑战次数不足", false]);
  // The pushed list holds enemies only, so the player no longer has an entry in it. The legion
  // status after it makes the panel draw itself again and show that no attack is possible.
  game.net.push(calls, "rpc_client_legion_battle_member_info", LegionBattlePto.getEnemyMembers());
  game.net.push(calls, "rpc_client_legion_battle_legion_status", LegionBattlePto.legionStatus!);
  await game.play(0.1);
  await tap(game.cell("fightList", 0).find("btnFight")!);
  // The empty array covers both taps: neither the used-up attacks nor the missing entry let a
  // request through.
  expect([game.toasts.at(-1), read("lblLeftFight"), game.net.sent(calls, "rpc_server_legion_battle_attack")]).toEqual([
    "不满足挑战条件",
    "无法挑战",
    [],
  ]);
});

test("each round's reward is claimed once, a refusal leaves the button, and each tab has its own mark", async () => {
  await phase("fight1");
  await game.command("$contest win");
  await phase("fight2");
  await game.command("$contest lose");
  await enter();
  await tap("btnFightResult");
  // While the second round is still being fought the dialog offers the first one alone, so its tab
  // button stays hidden.
  expect(shown("btnTurn2")).toEqual([]);
  await phase("over");
  expect(picture(game.find("legion_battle_main/legionSelf/imgFightResult"))).toBe("img_jtz_lose01");
  const state = () => shown("btnGetReward", "nodeGotReward", "btnTurn1/red1", "btnTurn2/red2");
  const before = ItemPto.getItemCounts(MEDAL);
  // Makes the claim for round 1 come back with result 0. The second tap goes through, so the
  // refusal holds for one request.
  game.net.refuse(calls, "rpc_server_legion_battle_get_reward", "rpc_client_legion_battle_get_reward", 1, 0);
  await tap("btnGetReward");
  // After the refusal the button and both tabs' marks stay, so the player can simply try again.
  expect(state()).toEqual(["btnGetReward", "btnTurn1/red1", "btnTurn2/red2"]);
  await tap("btnGetReward");
  // The won round pays 20 and clears its own tab's mark, while the unclaimed second round keeps
  // its mark.
  expect([state(), ItemPto.getItemCounts(MEDAL) - before]).toEqual([["nodeGotReward", "btnTurn2/red2"], 20]);

  // Round 1 is already claimed and round 2 is asked for twice, yet the total rises only from 20 to
  // 30: the lost round pays 10, and repeats pay nothing.
  for (const round of [1, 2, 2]) LegionBattlePto.rpc_server_legion_battle_get_reward(round);
  await game.play(1);
  expect([ItemPto.getItemCounts(MEDAL) - before, isLit(LEGION_BATTLE_REWARD)]).toEqual([30, false]);
});

test("the own panel judges a claim by the reward's status, not by the round's number", async () => {
  await phase("over");
  await enter();
  const panel = game.get("pnlView").find("pnlMy")!;
  // The panel has to be active before the messages come, because it listens for claims only while
  // enabled.
  panel.active = true;
  panel.getComponent(FightSelfInfo)!.initViewBySelf("1", "0", "刘备", [0, 9]);
  const answer = async (round: number, result: number) => {
    game.net.push(calls, "rpc_client_legion_battle_get_reward", round, result);
    await game.play(0.1);
    // Emptying the toasts on reading keeps the first answer's text out of the second expectation.
    return [shown("btnGetReward", "imgHadGet"), game.toasts.splice(0)];
  };
  // The two answers differ in round and result at once: round 1 fails with its low number, and
  // round 2 succeeds, so mixing up the two values would show.
  expect(await answer(1, 0)).toEqual([["btnGetReward"], ["领取失败"]]);
  expect(await answer(2, 1)).toEqual([["imgHadGet"], []]);
});

// The columns are the player's story, the phase in which it happens, and the number of rounds that
// must be paid. Leaving during the first round forfeits the second, but moving to another legion
// in the same phase still gives both.
test.each([
  ["a member", "signUp", 2],
  ["who left after both rounds", "over", 2],
  ["who left during the first", "fight1", 1],
  ["who moved to another legion during the first", "fight1", 2],
  ["who moved to another legion after the season", "before", 2],
])("what a season has left unclaimed comes by mail when the next begins: %s", async (who, when, count) => {
  await phase(when);
  // The story's text steers the test: everyone but "a member" leaves, and those with "another" in
  // it then ask to join the second legion. Rewording a row can therefore change what it does.
  if (who !== "a member") await game.command("$legion leave");
  if (who.includes("another")) {
    legions(game.server)[1]!.joinAuth = 0;
    LegionPto.rpc_server_legion_request_join(["2"]);
  }
  // A week leads from a phase into the same phase of the next season, while from "before" two days
  // are enough to reach its beginning.
  await game.jump({ days: when === "before" ? 2 : 7 });
  // Searches the whole letter as text, so it doesn't matter which field carries the title.
  const letters = game.player.of(mail).boxes[MailBox.SYSTEM].filter((one) => JSON.stringify(one).includes("军团竞赛奖励补发"));
  const pay = letters.map(({ reward }) => (JSON.parse(reward) as RewardMap)[103002]);
  // The one-element array also demands a single letter for all rounds: two rounds give one payment
  // of 40000, not two of 20000.
  expect([pay, isLit(LEGION_BATTLE_REWARD), LegionBattlePto.seasonInfo!.turn]).toEqual([[count * 20000], false, 2]);
});

test("the fight's dot goes out two minutes before the end, and the state is asked for once after a boundary", async () => {
  await phase("fight1");
  // Rounded down to whole seconds, so the real clock can be up to one second further on. The
  // margins below allow for that.
  const now = Math.floor(ServerClock.serverTime);
  await game.play(1);
  await pushTimes({ fightingEnd: now + 5 });
  // Replaces the end at now + 5 before it is reached. The old boundary must not cause a request
  // any more, and the dot's limit becomes now + 130 - 120 = now + 10.
  await pushTimes({ fightingEnd: now + 130 });
  const asked = overviews();
  await game.play(7);
  // About 8 to 9 seconds after `now`: the old end has passed, the dot's limit of 10 has not.
  expect(isLit(LEGION_BATTLE_FIGHT_CNT)).toBe(true);
  await game.play(5);
  // Now 13 to 14 seconds have passed, so the dot is out although the fight goes on, and the
  // abandoned end has led to no request.
  expect([isLit(LEGION_BATTLE_FIGHT_CNT), overviews()]).toEqual([false, asked]);

  // A message at the very boundary must not end the chain of requests.
  await pushTimes({ fightingEnd: Math.ceil(ServerClock.serverTime) });
  await game.play(15);
  // One request and no more: the client neither misses the boundary nor keeps asking after it.
  expect(overviews()).toBe(asked + 1);
});

test("the screen opens before the server has spoken, and draws when it does", async () => {
  // Empties the stored season, status and match, as if no answer had ever come, before the view is
  // opened.
  Object.assign(LegionBattlePto, { _seasonInfo: undefined, _legionStatus: undefined, _matchInfo: undefined });
  // The request for the overview gets no answer, so the view has to stand open without data.
  game.net.lose(calls, "rpc_server_legion_battle_overview");
  await game.open(ViewConfig.LEGION_BATTLE_MAIN);
  expect(shown("legionSelf", "btnSignUp", "btnFightReport")).toEqual([]);
  // Asks again, and this time the answer comes. The open view must fill itself from it.
  LegionBattlePto.rpc_server_legion_battle_overview();
  await game.see("报名时间");
});

test("the preview lists the legion's rewards, then the personal ones from the best", async () => {
  await enter();
  await tap("btnReward");
  // Picks just the rewards' names out of the dialog's text, in the order in which they stand
  // there, and joins them so that a wrong order shows as well as a missing entry.
  expect(
    game
      .text("legion_battle_reward_view")
      .match(/军团.方|进攻\d盾/g)!
      .join(),
  ).toBe("军团胜方,军团败方,进攻3盾,进攻2盾,进攻1盾,进攻0盾");
});

test("windows name one weekday once, and a shared instant belongs to the earlier phase", () => {
  // January 2026 in local time, in seconds like the season's times. The 7th is a Wednesday, the
  // 10th a Saturday and the 11th a Sunday.
  const moment = (day: number, hour: number): number => new Date(2026, 0, day, hour).getTime() / 1000;
  expect([windowText([moment(7, 2), moment(7, 22)]), windowText([moment(10, 8), moment(11, 0)])]).toEqual([
    "周三02:00至22:00",
    "周六08:00至周日00:00",
  ]);
  const times = LegionBattlePto.seasonInfo!.stateTime;
  // Just before the sign-up and just after the second fight give -1, as no phase is running. The
  // fight's first instant still belongs to the phase before it (0), its last to the fight itself
  // (1), and one second later the next phase has begun (0).
  const moments = [times.signStart - 1, times.fightingStart, times.fightingEnd, times.fightingEnd + 1, times.fighting2End + 1];
  expect(moments.map((now) => phaseKindAt(times, now))).toEqual([-1, 0, 1, 0, -1]);
});

test("a veteran whose first login comes in the middle of a round fights in it", async () => {
  await phase("fight1");
  // The second player logs in only after the round has started, so the entry can't come from the
  // pairing alone.
  const late = game.other("caocao");
  late.send(calls, "rpc_server_legion_battle_overview");
  const [members] = late.received(calls, "rpc_client_legion_battle_member_info").at(-1)!;
  // An `atkCnt` of 0 means that the latecomer is listed with no attack used.
  expect(members.find(({ uid }) => uid === late.player.uid)).toMatchObject({ atkCnt: 0 });
});

test("the legions of two friends don't meet the same enemy in a round", async () => {
  const { server, player: own } = game;
  const friend = game.other().player;
  server.command(friend, "legion leave");
  // The friend joins the other legion before the fight phase is set, so both legions are there
  // when their opponents are read.
  admit(server, legions(server, own.host)[1]!, friend.uid);
  await phase("fight1");
  // Reads the server's season for each player's legion. `rounds[0]` is the first round, and its
  // enemy must exist, so a bye would fail here.
  const [enemy, theirs] = [own, friend].map(({ uid }) => seasonOf(server, legionOf(server, uid)!).rounds[0]!.enemy!.legion.name);
  expect(enemy).not.toBe(theirs);
});

test("a young host's legion meets one that it can beat in both rounds", async () => {
  const young = game.other("caocao", "newcomer");
  game.server.command(young.player, "level 40");
  game.server.command(young.player, "legion join");
  for (const round of ["fight1", "fight2"]) {
    await phase(round);
    young.send(calls, "rpc_server_legion_battle_overview");
    // Answers from the earlier round stay in the received list, so the last one is the present
    // round's pair.
    const [{ my, enemy }] = young.received(calls, "rpc_client_legion_battle_legion_pair").at(-1)!;
    // The enemy must have some weight and less than twice the own: with 100 of one's own, 199
    // passes and 200 doesn't. The round's name is compared too, so that a failure tells which
    // round it was.
    expect([round, enemy.weight > 0 && enemy.weight < 2 * my.weight]).toEqual([round, true]);
  }
});
