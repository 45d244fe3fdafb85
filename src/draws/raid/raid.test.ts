/*
 * Plays the raid from the evening's call to the reward mail, with a client and a server in one
 * process. Tests steer it from three sides: taps on the screen, messages pushed to the client as
 * if the server had sent them, and values set directly in the server's state. Most of them start
 * with enterRoom, which leads through the call and the camp notice into the room. What they check
 * is the visible text, the marks and dots, and the number of requests sent.
 */
import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { SureTipView } from "#core/tips/sure_tip_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import raid from "#server/features/draws/raid";
import { raidRoom } from "#server/features/draws/raid_room";
import { postLine } from "#server/features/social/channels";
import { findPerson } from "#server/world/people";
import { ChatType } from "#social/chat/chat_const";
import { ChatPto } from "#social/chat/chat_pto";
import { chatCalls } from "#social/chat/schema";
import { arriveInBattle } from "#tests/arenas";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { FightAlienPto } from "./fight_alien_pto";
import { fightAlienCalls as calls } from "./schema";

const game = useGame({ player: "veteran" });
/**
 * Counts the figures drawn in the three nodes, which can be fewer than the players listed in
 * roomP.
 */
const figures = (): number => [0, 1, 2].flatMap((i) => game.get(`playerNode${i}`).children).length;

/** Which of the first rows of a dialog's list show this mark. */
const marked = (mark: string): number[] =>
  [0, 1, 2, 3, 4].filter((index) => game.get("list").getComponent(List)!.cellAt(index)?.find(mark)?.active);

/**
 * Leaves the game in the room with the camp notice confirmed. It relies on the notice appearing,
 * so it suits a player who hasn't yet seen it.
 */
async function enterRoom(): Promise<void> {
  await game.command("$raid 1800");
  await game.see("活动时间 20:00 - 20:30");
  // A tap right after the popup has opened by itself is ignored, so without this pause the player
  // wouldn't join.
  await game.play(1);
  game.tap("参与讨伐");
  await game.until(() => game.find("nodeCamp"));
  await game.play(1);
  game.tap("nodeCamp/btnSure");
}

/**
 * The second of play lets the dialog open before the caller reaches into it.
 */
async function openDialog(button: string): Promise<void> {
  game.tap(button);
  await game.play(1);
}

// Both ends belong to the window: it is open in the second in which it starts and still in the one
// in which it ends.
test.each([
  [1, 9, false],
  [0, 9, true],
  [-9, 0, true],
  [-9, -1, false],
])("a window from %d to %d seconds from now is open: %s", (from, to, isOpen) => {
  // The window's ends are whole seconds, so the offsets are counted from a whole second too; a
  // fraction would blur the cases at 0.
  const now = Math.floor(ServerClock.serverTime);
  FightAlienPto.yzInfo = { ...FightAlienPto.yzInfo!, actStartTime: now + from, actEndTime: now + to };
  expect(FightAlienPto.isOpen).toBe(isOpen);
});

// Eight hours lead into the first window, one more leads out of it, and 23 more reach the same
// hour of the next day.
test("every evening's window is announced and closed", async () => {
  const [opened, ended] = [vi.fn(), vi.fn()];
  // The mock is passed a second time as the listener's owner, the place where views pass
  // themselves.
  EventManager.Instance.on(EventConfig.YZ_OPEN, opened, opened);
  EventManager.Instance.on(EventConfig.YZ_END, ended, ended);
  for (const [day, hours] of [8, 23].entries()) {
    await game.jump({ hours });
    await game.play(2);
    // The entry comes by itself only once, and takes the dot.
    expect([opened.mock.calls.length, ended.mock.calls.length, isLit(RedDotConfig.YZ_TIPS)]).toEqual([day + 1, day, day > 0]);
    // The window lasts half an hour, so an hour's jump passes its end. The end must be announced
    // once and must put out the dot that the second evening has lit.
    await game.jump({ hours: 1 });
    await game.play(2);
    expect([ended.mock.calls.length, isLit(RedDotConfig.YZ_TIPS)]).toEqual([day + 1, false]);
  }
});

test("where the raid's call opens by itself, the tap that was on its way to something else doesn't join", async () => {
  await game.command("$raid 1800");
  await game.see("活动时间 20:00 - 20:30");
  // Holds the running total of join requests after each tap. The first tap comes as soon as the
  // popup shows and must send nothing; the second, half a second later, must join.
  const joined: number[] = [];
  for (let taps = 2; taps; taps--) {
    game.tap("参与讨伐");
    await game.play(0.5);
    joined.push(game.net.sent(calls, "rpc_server_fight_alien_room").length);
  }
  expect(joined).toEqual([0, 1]);
});

test("an evening that has passed unseen is followed by the next", async () => {
  // Stops a minute before the window. The next jump then passes both its ends at once, so the
  // client never runs while it is open and still has to move on to the next evening.
  await game.jump({ hours: 7, minutes: 59 });
  await game.jump({ hours: 2 });
  expect(FightAlienPto.yzInfo!.actStartTime).toBeGreaterThan(ServerClock.serverTime);
});

test("a second full list replaces the figures, and who joins twice stands once", async () => {
  await enterRoom();
  const [first, second] = FightAlienPto.roomP;
  game.net.push(calls, "rpc_client_fight_alien_room_player_info", [first!]);
  // The list before leaves one figure, and this player adds one however often he is announced, so
  // 2 are expected; a figure for each message would make 3.
  for (const _ of [1, 2]) game.net.push(calls, "rpc_client_fight_alien_room_player_add", second!);
  await game.play(0.2);
  expect(figures()).toBe(2);
});

test("a full room shows those who have room, the player among them, and counts the others", async () => {
  await enterRoom();
  const { roomP } = FightAlienPto;
  // Keeps the very object from the list, because the filters below compare by identity.
  const own = roomP.find(({ uid }) => uid === game.player.uid)!;
  // The head of the list must hold people who aren't away, since the first places are the ones
  // likely to be seen.
  expect(roomP.slice(0, 8).filter(({ uid }) => findPerson(game.server, uid)!.awayFor)).toEqual([]);
  // The player goes to the end of the list, where simply drawing the first ones would leave him
  // out.
  game.net.push(calls, "rpc_client_fight_alien_room_player_info", [...roomP.filter((player) => player !== own), own]);
  await game.play(0.2);
  const unseen = roomP.length - figures();
  expect([unseen > 0, game.text("yizhu_pass_view")]).toEqual([true, expect.stringContaining(own.name)]);
  expect(game.text("lblMore")).toBe(`还有${unseen}人`);
  // The copy has another uid and so counts as a new person. The nodes are full, so the number of
  // the unseen grows by one.
  game.net.push(calls, "rpc_client_fight_alien_room_player_add", { ...own, uid: 9999 });
  await game.see(`还有${unseen + 1}人`);
  // Now the room fills up without the player, and he arrives by the single message. He must still
  // get a figure, although the others have already taken the room.
  game.net.push(
    calls,
    "rpc_client_fight_alien_room_player_info",
    roomP.filter((player) => player !== own),
  );
  game.net.push(calls, "rpc_client_fight_alien_room_player_add", own);
  await game.play(0.2);
  expect(game.text("yizhu_pass_view")).toContain(own.name);
});

test("the chat line is cut after 14 characters, and a malformed one is skipped", async () => {
  await enterRoom();
  // The message has 15 characters, one more than fits, so the last one gives way to the dots.
  postLine(game.player, ChatType.YIZU, { message: "一二三四五六七八九十甲乙丙丁戊", typed: true });
  await game.see("[活动] 一二三四五六七八九十甲乙丙丁...");
  // Reuses the line just posted, so the pushed one differs from a good line only in its text and
  // in arguments that aren't valid JSON.
  const line = ChatPto.getChatInfos(ChatType.YIZU)!.at(-1)!;
  game.net.push(chatCalls, "rpc_client_chat", ChatType.YIZU, [{ ...line, message: "%s", msgArgs: "{broken" }]);
  await game.play(0.2);
  // The search for a readable line goes back past the broken one, so the label keeps the earlier
  // text.
  expect(game.text("chatLabel")).toBe("[活动] 一二三四五六七八九十甲乙丙丁...");
});

test("a cheer raises the room's bonus; without a reward it asks first, and at the cap it ends", async () => {
  await enterRoom();
  await openDialog("btnAttrUp");
  // The path is needed because the room's camp notice has a btnSure as well.
  game.tap("yizhu_attr_view/btnSure");
  await receive(game);
  // A cheer is worth 100, shown as 1%, so 25% stands for 25 cheers in the room and not just for
  // the player's own. Of his ten rewarded cheers nine are left.
  expect([game.text("lblCount"), game.text("yizhu_attr_view/lblBonus")]).toEqual(["剩余次数：9/10", expect.stringContaining("25%/100%")]);
  // Twelve is more than the ten that are rewarded; the text must stop at 0 and not show -2.
  game.net.push(calls, "rpc_client_fight_alien_info", { ...FightAlienPto.yzInfo!, cheerRewardTimes: 12 });
  await game.see("剩余次数：0/10");
  game.tap("yizhu_attr_view/btnSure");
  await game.see("鼓舞已不再获得奖励，是否继续鼓舞?");
  // A hundred cheers are the cap in the table. Level 31 lies past the 30 that the top floor needs,
  // so the highest floor, 16, appears, which also tells that the message has reached the screen
  // before the button is checked.
  game.net.push(calls, "rpc_client_fight_alien_room_info", { ...FightAlienPto.roomInfo!, monsterCheer: 100, monsterLv: 31 });
  await game.see("16层");
  expect(game.get("yizhu_attr_view/btnSure").getComponent(Button)!.interactable).toBe(false);
});

// The rows end at places 1, 2, 3, 10 and 20, so rank 10 still falls in row 3 and rank 11 starts
// row 4. Rank 10000 is past the last place of 9999, and 0 means no rank.
test.each([
  [10, 3],
  [11, 4],
  [10000, -1],
  [0, -1],
])("rank %d marks row %d of the personal rewards", async (playerRank, row) => {
  await game.open(ViewConfig.YZ_AWARD);
  // Set before the tab is tapped, because the rows are drawn when the tab shows.
  FightAlienPto.yzInfo!.playerRank = playerRank;
  game.tap("个人奖励");
  await game.play(0.2);
  expect(marked("imgSelf")).toEqual(row < 0 ? [] : [row]);
});

test("the personal rewards mark the place to which others have pushed the player since his last fight", async () => {
  await game.command("$raid 1800");
  // Written straight into the server's state, without a fight that would send the client a new
  // rank.
  game.player.of(raid).damage = 8e12;
  const marks: number[][] = [];
  // In the first round nobody else has damage and the player is first, row 0. In the second, two
  // others with more damage push him to third place, row 2.
  for (const others of [[], ["caocao", "sunquan"]]) {
    for (const name of others) game.other(name).player.of(raid).damage = 9e12;
    await game.open(ViewConfig.YZ_AWARD);
    game.tap("个人奖励");
    await game.play(0.2);
    marks.push(marked("imgSelf"));
    await game.toMain();
  }
  expect(marks).toEqual([[0], [2]]);
});

test.each([
  ["btnAward", "imgNow"],
  ["btnShowAward", "imgSelf"],
])("behind %s a tap on another row doesn't move the mark", async (button, mark) => {
  await enterRoom();
  await openDialog(button);
  const before = marked(mark);
  // Without this check, two empty results would count as equal and the test would pass with no
  // mark at all.
  expect(before).toHaveLength(1);
  // Picks a row that isn't marked: the first one, or the second if the first bears the mark.
  game.tap(
    game
      .get("list")
      .getComponent(List)!
      .cellAt(before[0] ? 0 : 1)!,
  );
  expect(marked(mark)).toEqual(before);
});

test("after a reconnect the room shows what has happened meanwhile", async () => {
  await enterRoom();
  // Changes the server's room without telling the client, so 77% can appear only if the client
  // asks again after the reconnect.
  raidRoom(game.player.server).cheers = 77;
  await game.reconnect();
  await game.see("77%");
  expect(figures()).toBeGreaterThan(1);
});

test("whoever fills the bonus without a reward may tap as quickly as he likes", async () => {
  await enterRoom();
  // The server's count and the info pushed to the client both say that the ten rewarded cheers are
  // used up, so the two sides agree.
  game.player.of(raid).cheers = 10;
  game.net.push(calls, "rpc_client_fight_alien_info", { ...FightAlienPto.yzInfo!, cheerRewardTimes: 10 });
  await openDialog("btnAttrUp");
  // With this tick set, the question whether to cheer without a reward doesn't come between the
  // taps.
  SureTipView.tickMap.set("YizhuAttrView", true);
  for (let taps = 5; taps; taps--) {
    game.tap("yizhu_attr_view/btnSure");
    // A tenth of a second between taps is too short to wait for answers in comfort; still, five
    // taps must send five requests.
    game.step(0.1);
  }
  // The map is static and would otherwise silence the question in later tests.
  SureTipView.tickMap.clear();
  expect(game.net.sent(calls, "rpc_server_fight_alien_cheer")).toHaveLength(5);
});

test("after a cheer whose answer is lost the next one is offered", async () => {
  await enterRoom();
  await openDialog("btnAttrUp");
  // The request goes out but its answer never arrives, so a button that waits for the answer alone
  // would stay locked.
  game.net.lose(calls, "rpc_client_fight_alien_cheer");
  game.tap("yizhu_attr_view/btnSure");
  await game.reconnect();
  await game.play(6);
  const cheer = game.get("yizhu_attr_view/btnSure").getComponent(Button)!;
  expect([cheer.interactable, cheer.gray]).toEqual([true, false]);
});

test("a login inside the window brings the entry", async () => {
  await game.command("$raid 1800");
  await game.restart({ greeting: true });
  // The wait is itself the check: nothing is tapped, so the popup has to come by itself.
  await game.until(() => game.find("yizhu_view"));
});

test("a fight scores and leads back to the room; the raid's end closes it and pays by mail", async () => {
  await enterRoom();
  game.tap("btnBoss");
  await game.until(() => game.find("btnExit"), undefined, 150);
  await game.play(1);
  game.tap("btnExit");
  await game.see("讨伐冷却：");
  // They are judged by the damage that is known when their list comes.
  FightAlienPto.rpc_server_fight_alien_achieve_info();
  await game.play(2);
  // Two seconds of play are well inside the cooldown of 15, so the tap must bring a toast and no
  // fight.
  game.tap("btnBoss");
  // Also checks that the damage has lit the achievement dot and that the camp notice doesn't come
  // a second time.
  expect([game.toasts.at(-1), !!game.find("cjRed"), !!game.find("nodeCamp")]).toEqual(["请稍作休息，稍后再讨伐", true, false]);
  expect(FightAlienPto.yzInfo!.playerRank).toBeGreaterThan(0);
  await openDialog("btnCj");
  game.tap(game.cell("yizhu_cj_view/list", 0).find("btnGet")!);
  await receive(game);
  expect(game.text(game.cell("yizhu_cj_view/list", 0))).toContain("已领取");
  // Longer than the 30 minutes of the raid, with the achievement dialog still open on top of the
  // room, so both have to close.
  await game.jump({ minutes: 31 });
  await game.until(() => !game.find("yizhu_cj_view") && !game.find("yizhu_pass_view"));
  // The room must be left exactly once, although the end of the raid closes two views.
  expect([game.net.sent(calls, "rpc_server_fight_alien_leave_room").length, isLit(RedDotConfig.YZ_CJ)]).toEqual([1, false]);
  await game.toMain();
  game.tap("btnMail");
  await game.see("讨伐异族奖励");
});

test("whoever leaves before the first blow may fight again at once", async () => {
  await enterRoom();
  // The second visit is the real check: had leaving early started the cooldown, the battle
  // wouldn't begin again.
  for (let visits = 2; visits; visits--) {
    game.tap("btnBoss");
    await arriveInBattle(game);
    game.tap("head/btnClose");
    await game.until(() => !GameConst.IS_IN_BATTLE && game.find("btnBoss"));
    await game.play(2);
  }
});

test("a fight that outlasts the raid scores, and is paid with the rest", async () => {
  await enterRoom();
  game.tap("btnBoss");
  await game.see("全军出击");
  // Shortens the raid while the battle is running, so that it ends before the fight does.
  await game.command("$raid 1");
  await game.play(3);
  // Another player's request reaches the server after the raid's end and before the fight's; the
  // open fight must still count afterwards.
  game.other().send(calls, "rpc_server_fight_alien_info");
  await game.until(() => game.find("btnExit"), undefined, 150);
  await game.play(2);
  // The first digit must be 1 to 9, so a score of +0 fails.
  expect(game.text()).toMatch(/获得积分\n\+[1-9]/);
  game.tap("btnExit");
  await game.play(3);
  await game.toMain();
  game.tap("btnMail");
  await game.see("讨伐异族奖励");
});
