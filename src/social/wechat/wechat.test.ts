/*
 * Plays the daily share, a guide, the reminder switches and the invitations on a fake platform.
 * The tests open the views, tap and drag in them, and check red dots, visible nodes and the data
 * behind them. News from the server or the platform is played by calling the client's handler,
 * emitting the event or running a game command.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SwitchButton, SwtichType } from "#core/widgets/switch_button";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { FriendInvitePto } from "../friends/friend_invite_pto";
import { MailPto, MailType } from "../mail/mail_pto";

const game = useGame({ player: "veteran", platform: "wechat" });
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

test("the daily share reaches the platform, and its reward the mailbox", async () => {
  // A mock, so that the query handed to the platform can be checked below.
  const shared = (game.host.fake.wechat.shareAppMessage = vi.fn());
  expect(isRed(RedDotConfig.WMG_DIALY_SHARE)).toBe(true);
  await game.open(ViewConfig.WECHAT_SHARE);
  // Opening the view is enough to put the dot out; no share is needed.
  expect(isRed(RedDotConfig.WMG_DIALY_SHARE)).toBe(false);
  game.tap("btnShare");
  await game.until(() => game.find("imgReward"));
  expect(shared).toHaveBeenCalledWith(expect.objectContaining({ query: `inviteFrom=${game.player.uid}` }));
  // The button is hidden, so `find` gives null, and the last system mail carries the reward from
  // the table.
  expect([game.find("btnShare"), MailPto.getMailInfos(MailType.SYSTOM)!.mailList.at(-1)!.reward]).toEqual([null, '{"101000":1000}']);
  await game.jump({ days: 1 });
  expect(isRed(RedDotConfig.WMG_DIALY_SHARE)).toBe(true);
});

test("a guide turns its pages, marks what is done on the last, and begins again at news", async () => {
  WechatGamePto.rpc_client_wx_mini_game_info(0, 1, 0);
  await game.open(ViewConfig.WECHAT_SHORTCUT, { type: 2 });
  // The visible ones among the three tell the page: the right arrow alone means the first, the
  // left arrow with the seal the last page of a finished guide.
  const shown = (): string[] => ["btnLeft", "btnRight", "imgReward"].filter((name) => game.find(name));
  expect(shown()).toEqual(["btnRight"]);
  // The desktop guide has three steps: the drag leads to the second and the tap to the third.
  game.drag("listStep", { x: -400 });
  await game.until(() => game.find("btnLeft"));
  game.tap("btnRight");
  expect(shown()).toEqual(["btnLeft", "imgReward"]);
  // The same news once more redraws the open view, which goes back to its first page.
  WechatGamePto.rpc_client_wx_mini_game_info(0, 1, 0);
  expect(shown()).toEqual(["btnRight"]);
});

test("a reminder's switch subscribes, and a refusal turns it back", async () => {
  await game.open(ViewConfig.WECHAT_SUBSCRIPT_SETUP);
  // The first switch of the first group, whose key is `daily_r`.
  const knob = game.cell("list", 0).getComponentsInChildren(SwitchButton)[0]!;
  game.tap(knob.node);
  await game.until(() => WechatGamePto.getWxSubscriptsStatus().includes("daily_r"));
  // Plays the platform's refusal; the switch must turn back without a redraw of the list.
  EventManager.Instance.emit(EventConfig.WECHAT_SUBSCRIPT_ITEM_CLOSE, "daily_r");
  expect(knob.curSwitch).toBe(SwtichType.LEFT);
});

test("invitations are claimed quest by quest, and the page goes with the last", async () => {
  await game.command("$invite 1");
  expect([RedDotConfig.WECHAT_INVITE_REWARD, RedDotConfig.WECHAT_INVITE_LOGIN].map(isRed)).toEqual([true, true]);
  await game.open(ViewConfig.WELFARE, { selectType: 6 });
  await game.see("已邀请： 1名");
  game.tap("btnGet");
  // One invitation makes one quest claimable. Once it is claimed, the dot and the button go, but
  // the page stays for the other quests.
  expect([isRed(RedDotConfig.WECHAT_INVITE), game.find("btnGet"), FriendInvitePto.isShow()]).toEqual([false, null, true]);
  await game.command("$invite 10");
  // Quest 1 was claimed with the button, so the loop starts at 2.
  for (let idx = 2; idx <= 10; idx++) FriendInvitePto.rpc_server_friend_invite_quest_get(idx);
  game.step();
  expect(FriendInvitePto.isShow()).toBe(false);
});
