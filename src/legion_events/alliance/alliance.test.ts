/*
 * Plays the alliance's tent from the player's side: the tests tap buttons, read labels back and
 * look into the calls that went to the server. The helpers below share one game with a veteran
 * player, and they let time run after an action, so that answers and redraws have come before a
 * label is read. Server commands such as `$tent` and `$phase` move the tent's level and the
 * event's phase, and jumps of the clock bring on its end, its next start or another day.
 */
import { expect, test, vi } from "vitest";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RewardMap } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { ItemPto } from "#items/item_pto";
import type { Node } from "#engine/scene/node";
import { give } from "#server/features/items/items";
import { withAura } from "#server/features/legion_events/tent";
import { useGame } from "#tests/game";
import { enter as enterColumn, isLit, receive, take } from "#tests/shopping";
import { LegionAllyPto } from "../legion_ally_pto";
import { legionAllyCalls } from "./schema";

const game = useGame({ player: "veteran" });
const [PLANK, CRYSTAL] = [103023, 103024];
const tent = (name: string): string => game.text(`legion_bhhm_view/${name}`).trim();
const row = (index: number): string => game.text(game.cell("list", index));

/**
 * Time must run on after the tap, since a dialog opens and an answer arrives only while the game
 * plays.
 */
async function press(target: string | Node): Promise<void> {
  game.tap(target);
  await game.play(0.6);
}

/**
 * The items are given on the server's side, so the client learns of them only in the time played
 * afterwards.
 */
async function get(items: RewardMap): Promise<void> {
  give(game.player, "player.bornReward", items);
  await game.play(0.6);
}

/**
 * Walks from the main screen through the legion to the tent, then presses the given buttons in
 * order. A name may carry its view as a prefix where the bare name would not say which dialog's
 * button is meant.
 */
async function visit(...buttons: string[]): Promise<void> {
  for (const name of ["btnLegion", "btnBhhm", ...buttons]) await press(name);
}

test("the button for many builds asks for the planks that there are, ten at most, and builds raise the tent", async () => {
  await visit();
  // The price reads as planks owned over planks asked. With none it asks for the most, 0/10; with
  // 7 it asks for all of them, 7/7; with 7 + 18 = 25 it stops at ten, 25/10.
  const asked = [tent("five/lblPrice")];
  for (const planks of [7, 18]) {
    await get({ [PLANK]: planks });
    asked.push(tent("five/lblPrice"));
  }
  expect([asked, isLit(RedDotConfig.LEGION_BHHM_ONE)]).toEqual([["0/10", "7/7", "25/10"], true]);
  expect(tent("lblServe")).toBe("参与区服：7服 当阳, 8服 江夏, 9服 柴桑...");
  await press("five/btnRecurit");
  await receive(game);
  // Ten builds bring ten crystals, one for each, and these are enough to light the dot of the
  // exchange.
  expect([tent("lvLabel"), tent("proLabel"), ItemPto.getItemCounts(CRYSTAL), isLit(RedDotConfig.LEGION_BHHM_EXCHANGE)]).toEqual([
    "Lv.10",
    "200/4000",
    10,
    true,
  ]);
  await game.command("$tent 999999");
  expect(tent("proLabel")).toBe("已达到最高层（可继续建设）");

  await press("btnCj");
  expect([row(0), row(1)]).toEqual([expect.stringMatching(/建设10次\s+10\/10/), expect.stringMatching(/10\/20[^]*未完成/)]);
  // The unmet row is pressed first and must send nothing. Only the press on the claimable row may
  // reach the server, so a single call with the argument 0 is expected below. Once claimed, the
  // row for 10 builds sorts behind the others, and the one for 20 moves up to index 0.
  await press(game.cell("list", 1).find("btnGet")!);
  await press(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect([row(0), game.net.sent(legionAllyCalls, "rpc_server_legion_ally_person_arch")]).toEqual([
    expect.stringContaining("建设20次"),
    [[0]],
  ]);
  // The dot over both tabs goes out only when the alliance's rewards are claimed as well as the
  // player's.
  await press(game.cell("tapList", 1));
  await press(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect(isLit(RedDotConfig.LEGION_BHHM_CJ)).toBe(false);
});

test("the hosts show in the tent whenever they come", async () => {
  // The hosts are lost before the restart, so that none are known from the login, and then held
  // back until `arrive` is called. The tent has to draw without them, with an empty list of
  // servers, and fill in the names when they come.
  game.net.lose(legionAllyCalls, "rpc_client_legion_ally_host_info");
  await game.restart();
  const arrive = game.net.delay(legionAllyCalls, "rpc_client_legion_ally_host_info");
  await enterColumn(game, "八荒会盟");
  expect([tent("lvLabel"), tent("lblServe")]).toEqual(["Lv.9", "参与区服："]);
  arrive();
  expect(tent("lblServe")).toBe("参与区服：7服 当阳, 8服 江夏, 9服 柴桑...");
});

test("an exchange opens the vault's next level, and a row sells out", async () => {
  await get({ [CRYSTAL]: 10 });
  await visit("btnExchange");
  // Index 2 holds the title of the second level, which tells what unlocks it until something is
  // bought from the first.
  expect(row(2)).toContain("兑换1次1级宝库奖励解锁");
  for (let i = 0; i < 2; i++) {
    // The same index serves both purchases, because a row keeps its place after a sale, even when
    // it is sold out.
    await press(game.cell("list", 1).find("btnGet")!);
    await receive(game);
  }
  expect([row(1), row(2).trim(), isLit(RedDotConfig.LEGION_BHHM_EXCHANGE)]).toEqual([expect.stringContaining("已售罄"), "2级宝库", false]);
});

test("the free gift and the login's mission bring planks once a day, also to who changes the legion", async () => {
  // Without adverts the pack that costs one is left out of the list, so the pack for ingots stands
  // at index 1 here, not at index 2 as in the test of the packs.
  vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(false);
  const dots = () => [RedDotConfig.LEGION_BHHM_GIFT, RedDotConfig.LEGION_BHHM_MISSION].map(isLit);
  expect(dots()).toEqual([true, true]);
  await visit("btnGift");
  await press(game.cell("list", 0).find("btnClick")!);
  await receive(game);
  expect([row(0), row(1)]).toEqual([expect.stringContaining("已售罄"), expect.stringContaining("元宝礼包")]);
  await press("legion_bhhm_gift_view/btnClose");
  await press("legion_bhhm_view/btnMission");
  await press(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  // Leaving and joining again must not renew the gift or the mission: the planks stay at 3 and
  // both dots stay dark until the next day.
  for (const word of ["leave", "join"]) await game.command(`$legion ${word}`);
  expect([ItemPto.getItemCounts(PLANK), ...dots()]).toEqual([3, false, false]);
  await game.jump({ days: 1 });
  await game.until(() => dots().every(Boolean));
  vi.restoreAllMocks();
});

test("packs are sold for an advert, for ingots and for money", async () => {
  await get({ 101000: 2500, 101003: 20000 });
  await game.command("$card 3");
  await game.toMain();
  await visit("btnGift");
  // Index 0 is the free gift, so the packs that cost something start at 1.
  for (const index of [1, 2, 3]) await take(game, game.cell("list", index).find("btnClick")!);
  expect([1, 2, 3].map(row)).toEqual(["已售罄", "每日限购1/4", "已售罄"].map((text) => expect.stringContaining(text)));
  // The three packs bring 1, 5 and 2 planks, 8 together.
  expect(ItemPto.getItemCounts(PLANK)).toBe(1 + 5 + 2);
});

test("when its time runs out the builder's two places are paid by mail, and the aura counts a sale at the forge", async () => {
  await get({ [PLANK]: 10, 103000: 1 });
  await visit("five/btnRecurit");
  await receive(game);
  // Stops two seconds short of the end with the tent still open, so the change from building to
  // the aura must happen on the screen by itself.
  await game.jump({ seconds: LegionAllyPto.info!.endTs - ServerClock.serverTime - 2 });
  await game.see("今日已获得 0/1800");
  await game.toMain();
  MagicBoxPto.rpc_server_mbox_open(1);
  await game.until(() => MagicBoxPto.mInfo.length);
  // Selling what the forge has made is what the aura counts, and it moves the day's count from 0
  // to 1.
  MagicBoxPto.sellBox(MagicBoxPto.mInfo.map(({ index }) => index));
  await game.play(3);
  await game.toMain();
  await visit();
  expect(tent("awardPro")).toBe("今日已获得 1/1800");
  await game.toMain();
  await press("btnMail");
  for (const whose of ["个人", "军团"]) await game.see(`八荒会盟${whose}排行奖励`);
});

test("a mission's go button leads out of the tent to where the deed is done", async () => {
  await visit("legion_bhhm_view/btnMission");
  await press(game.cell("list", 1).find("btnGo")!);
  // All three views on the way to the mission must be gone, or they would cover the place that the
  // button leads to.
  expect(["legion_bhhm_mission_view", "legion_bhhm_view", "legion_entrance_view"].filter((view) => game.find(view))).toEqual([]);
});

test("the aura is previewed during the event, and closing leads back from it", async () => {
  await visit("legion_bhhm_view/btnClick");
  // A preview changes only the page: a sale of 20 still yields 20 while the event runs.
  expect([tent("awardPro"), withAura(game.player, 20)]).toEqual(["八荒会盟活动结束后生效", 20]);
  await press("legion_bhhm_view/btnClose");
  await press("legion_bhhm_view/btnClick");
  // The command changes the tent during the second preview. That redraws the page for building, so
  // the next press on close leaves the tent instead of stepping back from the preview.
  await game.command("$tent 1");
  await press("legion_bhhm_view/btnClose");
  expect(game.find("legion_bhhm_view")).toBeNull();
});

test("the end closes the dialogs, puts out the event's dots and no others, and starts the aura; the next event lights them again", async () => {
  await get({ [PLANK]: 1, [CRYSTAL]: 5 });
  await visit("btnAward");
  expect(game.text("legion_bhhm_award_view/nodeMine")).toContain("未上榜");
  const dots = RedDotManager.Instance;
  // What is left of the legion's count after its direct children are taken off. It must be the
  // same before and after the end, which shows that putting out the event's dots did not upset the
  // parent's sum.
  const others = () =>
    dots.getRedPointCnt("Main|Legion") -
    [...dots.searchNode("Main|Legion")!.children.values()].reduce((sum, { redPointCnt }) => sum + redPointCnt, 0);
  const own = () => Object.entries(RedDotConfig).filter(([key, path]) => key.startsWith("LEGION_BHHM") && dots.getRedPointCnt(path) !== 0);
  const [before, closed] = [others(), vi.fn()];
  // Counts how often the end is announced; once is expected, though the phase goes on playing for
  // a while.
  EventManager.Instance.on(EventConfig.BHHM_CLOSE, closed);
  await game.command("$phase alliance over");
  await game.play(3);
  EventManager.Instance.off(EventConfig.BHHM_CLOSE, closed);
  expect([closed.mock.calls.length, game.find("legion_bhhm_award_view"), own(), others()]).toEqual([1, null, [], before]);

  // The aura adds a fifth, so 20 becomes 24. This call counts as a sale too, which is why the tent
  // reads 1/1800 afterwards.
  expect(withAura(game.player, 20)).toBe(24);
  await game.toMain();
  await visit();
  expect([tent("awardPro"), own()]).toEqual(["今日已获得 1/1800", []]);
  await game.command("$phase alliance before");
  // Jumps to two seconds before the start and lets the event begin by itself. The tent is still
  // open from the last visit and must turn back to its page for building.
  await game.jump({ seconds: game.server.calendar.run("alliance").startTs - game.server.now() - 2 });
  await game.until(() => isLit(RedDotConfig.LEGION_BHHM_ONE) && isLit(RedDotConfig.LEGION_BHHM_CJ_LEGION));
  await game.until(() => game.find("legion_bhhm_view/main"));
});

test("each board is asked for once while its dialog is open", async () => {
  const asked = vi.spyOn(RankPto, "rpc_server_fetch_rank_info");
  await visit("legion_bhhm_view/btnRank");
  // Opening the dialog asks for the players' board, and the first press on tab 1 asks for the
  // legions'. Going back to 0 and to 1 again must use what was already fetched.
  for (const tab of [1, 0, 1]) await press(game.cell("itemTap", tab));
  expect(asked.mock.calls).toEqual([[Rank_Type.BHHM_PLAYER], [Rank_Type.BHHM_LEGION]]);
  expect(game.text("nodeMine")).toMatch(/我的军团：\s*\d+\s+\d+/);
  asked.mockRestore();
});
