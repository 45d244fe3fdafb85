/*
 * Plays the friends windows in a simulated game: taps and commands act as the player,
 * `game.other()` acts as a second one, and the results are read from FriendPto, the red dots, the
 * toasts and the labels. The tests share the `game` handle, so each opens the window it needs, and
 * some first set the number of friends with `$friends`. Through `game.net` an answer can be lost,
 * held back or refused, which shows how a window behaves before or without it. The last cases call
 * `onlineText` directly.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { Button } from "#engine/input/button";
import { expect, test } from "vitest";
import { ItemPto } from "#items/item_pto";
import { userCmdCalls } from "#login/schema";
import { useGame } from "#tests/game";
import { chatCalls } from "../chat/schema";
import { FriendPto } from "./friend_pto";
import { onlineText } from "./person_cell";
import { friendCalls } from "./schema";

const game = useGame({ player: "veteran" });
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

test("one key collects up to the day's limit and sends to all; the next day begins anew", async () => {
  await game.command("$friends 50");
  await game.open(ViewConfig.FRIEND);
  const before = ItemPto.getItemCounts(101000);
  expect(isRed(RedDotConfig.FRIEND_REWARD)).toBe(true);
  game.tap("btnSure");
  // The table allows 20 gifts a day with 5 of item 101000 in each, so 20 × 5 = 100 arrive although
  // there are 50 friends. With the limit reached, both the key and the red dot must go off.
  expect([
    ItemPto.getItemCounts(101000) - before,
    FriendPto.todayRewardNum,
    FriendPto.isCanClick,
    isRed(RedDotConfig.FRIEND_REWARD),
  ]).toEqual([100, 20, false, false]);
  // The window stays open over midnight, so the count and the key have to recover without being
  // opened again.
  await game.jump({ days: 1 });
  expect([FriendPto.todayRewardNum, FriendPto.isCanClick]).toEqual([0, true]);
});

test("a gift that was sent can't be sent again", async () => {
  await game.open(ViewConfig.FRIEND);
  // Neither a gift to collect nor one already sent, so the tap on this row can only mean sending.
  // The index is used for the data and for the cell, which holds only while the list shows
  // `friendInfos` in its own order.
  const index = FriendPto.friendInfos.findIndex(({ canReward, isSend }) => !canReward && !isSend);
  const button = game.cell("friendList", index).childByName("btnGet")!.getComponent(Button)!;
  game.tap(button.node);
  // The button counts as blocked whichever of the two flags is switched off.
  expect([FriendPto.friendInfos[index]!.isSend, button.enabled && button.interactable]).toEqual([1, false]);
});

test.each([
  ["a friend", ViewConfig.FRIEND, true],
  ["somebody suggested", ViewConfig.FRIEND_REC, false],
  ["somebody who asks", ViewConfig.FRIEND_APPLY, false],
])("a tap on the head of %s opens the player's card, where only friends can be deleted", async (_, view, isFriend) => {
  await game.open(view);
  const row = game.cell("friendList", 0);
  game.tap(row.find("btnHead")!);
  await game.play(0.5);
  expect(game.text("player_info_view/playerName")).toBe(game.text(row.find("lblName")!));
  // A missing button and a hidden one both become false here.
  expect(!!game.find("player_info_view/btnDelete")?.activeInHierarchy).toBe(isFriend);
});

test("the window is not blank while its list is on the way", async () => {
  // Without this answer the client knows no friends, so the counter has to start at 0 of the 50
  // that the table allows, and the hint for an empty list has to stand in.
  game.net.lose(friendCalls, "rpc_client_friend_total_info");
  await game.open(ViewConfig.FRIEND);
  expect([game.text("friendNum"), !!game.find("nothing")]).toEqual(["0/50", true]);
});

test("on a slow line nobody is told that there are no applications before the list has come", async () => {
  // Each `delay` returns a function that lets the held message through; both are called only after
  // the hint has been looked for.
  const answers = [game.net.delay(friendCalls, "rpc_server_friend_apply_list"), game.net.delay(userCmdCalls, "rpc_server_heartbeat")];
  await game.open(ViewConfig.FRIEND_APPLY);
  await game.play(1);
  expect(game.find("friend_apply_view/nothing")).toBeNull();
  for (const arrive of answers) arrive();
  // Refuses all applications, so the list is now known to be empty and the hint is due.
  game.tap("btnCancel");
  await game.play(1);
  expect(game.find("friend_apply_view/nothing")).toBeTruthy();
});

test("a full list accepts nobody, but can refuse", async () => {
  await game.command("$friends 50");
  await game.open(ViewConfig.FRIEND_APPLY);
  game.tap("btnSure");
  game.tap("btnGet");
  // One toast comes from accepting all and one from accepting a single row; neither may remove an
  // application, so the three remain to be refused.
  expect([game.toasts, FriendPto.friendApplyInfos.length]).toEqual([["好友已满", "好友已满"], 3]);
  game.tap("全部拒绝");
  expect([FriendPto.friendApplyInfos, isRed(RedDotConfig.FRIEND_APPLY)]).toEqual([[], false]);
});

test("a refused request marks nobody; an accepted one makes friends on both sides", async () => {
  const other = game.other();
  await game.open(ViewConfig.FRIEND_REC);
  const row = game.cell(
    "friendList",
    FriendPto.friendRecInfos.findIndex(({ uid }) => uid === other.player.uid),
  );
  const ask = (): void => game.tap(row.childByName("btnGet")!);
  // The values after the answer's name are its arguments: the uid, and a result of 0, which is not
  // success.
  game.net.refuse(friendCalls, "rpc_server_friend_request", "rpc_client_friend_request", other.player.uid, 0);
  ask();
  expect(game.text()).not.toContain("已申请");
  game.step(0.7);
  ask();
  expect(game.text()).toContain("已申请");
  other.send(friendCalls, "rpc_server_friend_apply", game.player.uid, 1);
  for (let i = 0; i < 2; i++) other.send(friendCalls, "rpc_server_friend_send_reward", game.player.uid);
  // Each answer is a list of arguments, uid first and result second. The second gift on the same
  // day fails, hence 1 and then 0.
  expect(other.received(friendCalls, "rpc_client_friend_send_reward").map(([, result]) => result)).toEqual([1, 0]);
  expect(FriendPto.friendInfos.find(({ uid }) => uid === other.player.uid)).toMatchObject({ canReward: 1, lastLoginTime: 0 });
});

test("two players who ask each other are friends at once, and both are told", async () => {
  const other = game.other();
  await game.open(ViewConfig.FRIEND_REC);
  // The other player's request is already open when the player taps to add him, so no separate
  // acceptance is needed.
  other.send(friendCalls, "rpc_server_friend_request", game.player.uid);
  const index = FriendPto.friendRecInfos.findIndex(({ uid }) => uid === other.player.uid);
  game.tap(game.cell("friendList", index).childByName("btnGet")!);
  expect(FriendPto.friendInfos.some(({ uid }) => uid === other.player.uid)).toBe(true);
  expect(game.toasts).toEqual(["您的好友申请已通过"]);
  // The second argument is a JSON array in a string, holding the same words that the player sees
  // as a toast.
  expect(other.received(chatCalls, "rpc_client_tell_me")).toEqual([[0, '["您的好友申请已通过"]']]);
});

test("the open list tells when a friend comes and goes", async () => {
  const other = game.other();
  // With no other friends, "lblOnline" can only belong to the player who joins below.
  await game.command("$friends 0");
  await game.open(ViewConfig.FRIEND);
  other.send(friendCalls, "rpc_server_friend_request", game.player.uid);
  FriendPto.rpc_server_friend_request(other.player.uid);
  await game.play(0.3);
  // Kept as text at each stage, because the same label changes later. Right after leaving it
  // already reads one minute, since `onlineText` counts at least 60 seconds.
  const seen = [game.text("lblOnline")];
  other.leave();
  await game.play(0.3);
  seen.push(game.text("lblOnline"));
  game.other();
  await game.play(0.3);
  expect([...seen, game.text("lblOnline")]).toEqual(["在线", "离线\n1分钟", "在线"]);
});

test("a friend who logs in later is on the next list, however many were seen before", async () => {
  await game.open(ViewConfig.FRIEND_REC);
  game.tap("btnRefresh");
  const { uid } = game.other().player;
  // Carries the clock past the countdown begun by the first refresh; before its end
  // `refreshSuggestions` returns without asking.
  await game.jump({ seconds: 31 });
  game.tap("btnRefresh");
  expect([FriendPto.friendRecInfos.length, FriendPto.friendRecInfos[0]!.uid]).toEqual([6, uid]);
});

test("who left long ago is not suggested before those who play", async () => {
  game.other().leave();
  await game.jump({ days: 2 });
  await game.open(ViewConfig.FRIEND_REC);
  // All six places go to players with a time of 0, which means they are in the game.
  expect(FriendPto.friendRecInfos.map(({ lastLoginTime }) => lastLoginTime)).toEqual([0, 0, 0, 0, 0, 0]);
});

test("other suggestions come only after the countdown", async () => {
  await game.open(ViewConfig.FRIEND);
  game.tap(game.cell("itemTap", 1));
  game.tap("btnRefresh");
  expect([game.text(), game.find("btnRefresh")]).toEqual([expect.stringContaining("可刷新剩余时间："), null]);
  await game.until(() => game.find("btnRefresh"));
});

// 45 days hold one whole month of 30 days, 53 hours hold two whole days, and 59 seconds are raised
// to 60.
test.each([
  [45 * 86400, "1个月以上"],
  [53 * 3600, "2天"],
  [7200, "2小时"],
  [59, "1分钟"],
])("away for %i seconds", (away, text) => expect(onlineText(ServerClock.serverTime - away)).toBe(`离线\n${text}`));
