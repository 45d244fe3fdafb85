/*
 * Runs the social screens with one player, joined for a while by a second in another window. The
 * mailbox needs one player; chat, gifts and private talk pass between both, and each side awaits
 * what the other has done. Friendships carry over: gifts makes the two friends, and inPrivate
 * talks and then parts them. After the second window closes come the invitations and the mini
 * game's screens. The phone comes last, as it changes the browser's user agent and size and
 * restarts the game.
 */
import { personOf } from "#server/world/people";
import { type Play, walk } from "../page";

/**
 * Does not wait for the message to arrive; callers look for its text afterwards, for the most part
 * in the other window.
 */
async function say(play: Play, text: string): Promise<void> {
  await play.type("editBox", text);
  await play.tap("btnSend");
}

async function channels(play: Play, other: Play): Promise<void> {
  await play.tap("btnChat");
  await say(play, "天下英雄，今日何在");
  // The second window opens its chat after the message was sent, then waits for the end of its
  // text.
  await other.tap("btnChat");
  await other.see("今日何在");
  await play.tap("btnSmile");
  await play.look("social-chat-world", "emoList");
  await play.tap("btnEmoClose");
  await play.tap("军团");
  await play.see("快来抢红包啦");
  await play.tap("btnSmile");
  await play.tapCell("emoList", 3);
  await play.look("social-chat-legion", "仅显示聊天");
}

/**
 * Needs the friendship that gifts has made, since it opens the first card in the second window's
 * list of friends.
 */
async function inPrivate(play: Play, other: Play): Promise<void> {
  await other.command("$whisper 3");
  await other.tap("btnFriend");
  await other.tapCell("friendList", 0, "btnHead");
  await other.look("social-friend-card", "删除好友");
  await other.tap("私聊");
  await other.find("playerList");
  await say(other, "主公别来可好？今夜青梅正熟，不如一同煮酒论英雄");
  await play.tap("btnChat");
  await play.tap("私聊");
  await play.see("青梅正熟");
  await say(play, "恭敬不如从命");
  await other.look("social-chat-private", "恭敬不如从命");
  // Closing the chat uncovers the list of friends again, so the next tap needs no btnFriend.
  await other.close();
  await other.tapCell("friendList", 0, "btnHead");
  await other.tap("删除好友");
  await other.look("social-friend-parting", "是否删除好友");
  await other.tap("btnSure");
  // The list was emptied in gifts and then gained one friend, so parting brings it back to 0.
  await other.see("0/50");
  await play.toMain();
}

async function gifts(play: Play, other: Play): Promise<void> {
  await other.toMain();
  await play.toMain();
  // Starts the second window without friends, which makes its later counts certain.
  await other.command("$friends 0");
  await other.tap("btnFriend");
  await other.see("0/50");
  // An empty list says so a moment later.
  await other.pass(1);
  await other.look("social-friends-none");
  await other.tapCell("itemTap", 1);
  // The next tap takes the first suggestion, so the player has to be suggested, and at the top,
  // for the request to reach them.
  await other.see(personOf(play.player).name);
  await other.tapCell("recList", 0, "btnGet");
  await other.see("已申请");
  await play.tap("btnFriend");
  await play.tap("btnApply");
  await play.look("social-friends-apply", personOf(other.player).name);
  // The path tells this list from the one of the same name in the friends' window behind it. The
  // fourth request has to be the second player's, as the gifts below pass between the two.
  await play.tapCell("friend_apply_view/friendList", 3, "btnGet");
  await play.close();
  await play.look("social-friends", "9/50");
  await other.tapCell("itemTap", 0);
  await other.tap("赠 送");
  await other.see("已赠送");
  await play.tap("btnSure");
  // The player's side is finished before the second window takes its gift, which must have been
  // sent by then.
  await play.see("4/20");
  await other.tap("领 取");
  await other.see("1/20");
  await other.toMain();
  await play.tapCell("itemTap", 1);
  await play.tap("btnRefresh");
  await play.see("可刷新剩余时间");
  await play.tapCell("recList", 1, "btnGet");
  await play.look("social-friends-suggested", "已申请");
  await play.toMain();
  await play.open("FRIEND_REC");
  await play.look("social-friends-suggested-dialog", "换一批");
  await play.close();
  // Fills the list to its limit of 50 for the last look. The second window's list is not touched
  // by this, and inPrivate still finds its friend there.
  await play.command("$friends 50");
  await play.open("FRIEND");
  await play.look("social-friends-full", "50/50");
  await play.toMain();
}

async function mail(play: Play): Promise<void> {
  await play.tap("btnMail");
  await play.look("social-mail", "维护补偿");
  await play.tap("维护补偿");
  await play.look("social-mail-letter", "发件人: 系统");
  await play.close();
  await play.tapCell("tapList", 2);
  await play.tap("版本更新公告");
  await play.look("social-mail-notice", "btnGo");
  await play.toMain();
  await play.command("$mail 100");
  await play.tap("btnMail");
  await play.look("social-mail-full", "军需补给 1");
  await play.toMain();
}

async function invitations(play: Play): Promise<void> {
  // Only platforms share.
  await play.run((game) => void (game("sdk/sdk").SDK.sdkImpl = new Proxy({}, { get: () => () => {} })));
  // With 3 friends invited, the dialog below names the fourth. miniGame looks for the same 3, so
  // it has to run after this.
  await play.command("$invite 3");
  await play.tap("btnFriend");
  await play.tapCell("itemTap", 1);
  await play.look("social-friends-invite", "邀请好友");
  await play.tap("btnInvite");
  await play.look("social-invite-dialog", "邀请4名好友");
  await play.toMain();
}

async function miniGame(play: Play): Promise<void> {
  // Only the mini game has this tab.
  await play.run((game) => void (game("social/friends/friend_invite_pto").FriendInvitePto.isShow = () => true));
  await play.open("WELFARE", { selectType: 6 });
  await play.look("social-invite", "已邀请： 3名");
  await play.toMain();
  // Both views go the same way: open, look for the text in the third place, and return.
  for (const [view, name, awaited] of [
    ["WECHAT_SHARE", "share", "每日首次"],
    ["WECHAT_SUBSCRIPT_SETUP", "reminders", "资源抢夺提醒"],
  ] as const) {
    await play.open(view);
    await play.look(`social-${name}`, awaited);
    await play.toMain();
  }
  await play.open("WECHAT_SHORTCUT", { type: 2 });
  await play.tap("btnRight");
  await play.look("social-guide", "添加到桌面");
  await play.tap("btnRight");
  await play.look("social-guide-reward", "手机桌面");
}

/** Many phones make the page lower for their keyboard; the game keeps its size, and what is typed stays in sight. */
async function onPhone(play: Play): Promise<void> {
  const { page } = play;
  // The browser's own protocol is needed for the user agent and for touches whose start and end
  // are sent apart, with a change of the page in between. Such sessions exist only in Chromium
  // browsers.
  const phone = await page.context().newCDPSession(page);
  await phone.send("Emulation.setUserAgentOverride", { userAgent: "Mozilla/5.0 (Linux; Android 13) Mobile" });
  // Comes after the new user agent, so that the game starts up with it. It also leaves the guide
  // that miniGame has left open.
  await play.restart();
  await play.tap("btnChat");
  await play.tap("editBox");
  // Lowering the page from its full height stands in for the keyboard coming up.
  await page.setViewportSize({ width: 750, height: 800 });
  // The value of the block's last line is the answer. At a height of 800, the field's lower edge
  // has to lie between 750 and 800, just above the keyboard, while the canvas is still as wide as
  // the page.
  const isInSight = (): Promise<boolean> =>
    page.evaluate(`{
      const [field, stage] = ["input", "canvas"].map((kind) => document.querySelector(kind).getBoundingClientRect());
      stage.width === innerWidth && field.bottom < innerHeight && field.bottom > innerHeight - 50;
    }`);
  await play.until(isInSight, true);
  await play.type("editBox", "三更造饭，五更出发");
  // The keyboard goes, and the game sinks, while the finger is still on the button.
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number }[]) =>
    phone.send("Input.dispatchTouchEvent", { type, touchPoints });
  // The place is read while the page is low; once it grows again, the button is no longer under
  // that point.
  const [x, y] = await play.place("btnSend");
  await touch("touchStart", { x, y });
  await page.setViewportSize({ width: 750, height: 1340 });
  // The finger may lift only after the canvas is back at the top, or the tap would end before the
  // game has moved.
  await play.until(() => page.evaluate("document.querySelector('canvas').getBoundingClientRect().top"), 0);
  // The end of a touch carries no points, as the protocol demands.
  await touch("touchEnd");
  // The emptied box is the sign that the message went out, although the button moved away under
  // the finger.
  await play.until(() => play.run((game) => game("engine/scene/app").app.root.find("editBox").getComponent("EditBox").text), "");
  await play.look("social-chat-phone", "五更出发");

  // Other phones push the page up instead: when it sinks, the finger lies higher on it.
  const [left, top] = await play.place("btnSmile");
  // The value is laid over the browser's own property on this one object. It must be configurable,
  // or the delete below could not uncover the real one.
  await page.evaluate('Object.defineProperty(visualViewport, "offsetTop", { value: 300, configurable: true })');
  await touch("touchStart", { x: left, y: top });
  await page.evaluate("delete visualViewport.offsetTop");
  // As the offset falls from 300 to 0, a finger that rests on the glass is 300 higher on the page.
  await touch("touchMove", { x: left, y: top - 300 });
  await touch("touchEnd");
  // The emotes open only if the touch still counts as a tap after that jump.
  await play.until(() => play.shows("emoNode"), true);
}

export default walk("two players chat, become friends and exchange gifts; the mailbox; the mini game's screens", async (play) => {
  await mail(play);
  const other = await play.secondWindow("caocao");
  await channels(play, other);
  await gifts(play, other);
  await inPrivate(play, other);
  await other.page.close();
  await invitations(play);
  await miniGame(play);
  await onPhone(play);
});
