/*
 * Tests the mailbox from the server's sending to what the window shows. Letters come from
 * `receive`, are opened by tap or directly with their record, and are then claimed, deleted or
 * scrolled; the outcome is read from MailPto, the items and the screen. Several tests tap at fixed
 * coordinates instead of on named nodes, to find out what a hasty second tap hits once the window
 * beneath it has changed. The rest deal with a full box, a broken connection, and the words and
 * links of senders.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Sprite } from "#engine/drawing/sprite";
import { ScrollView } from "#engine/lists/scroll_view";
import { parseRichText } from "#engine/text/rich_text_markup";
import { expect, test } from "vitest";
import { ItemPto } from "#items/item_pto";
import { type Letter, sendMail } from "#server/features/social/mail";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { MailPto, MailType } from "./mail_pto";
import { wordsOf } from "./mail_text";
import { mailCalls } from "./schema";

const game = useGame({ player: "veteran" });
/**
 * Asked for anew on each call, so the result is also right after a reconnect or a deletion.
 */
const mails = () => MailPto.getMailInfos(MailType.SYSTOM)!.mailList;
const titles = (): string[] => mails().map(({ title }) => title.msg);

/**
 * Sends on the server and steps the game once so that the letter reaches the client. The last
 * entry is returned, which relies on a new letter being added at the end.
 */
function receive(letter: Letter) {
  sendMail(game.player, letter);
  game.step();
  return mails().at(-1)!;
}

test("the box is ordered by urgency, claimed with one key, and cleared of what is done", async () => {
  await game.open(ViewConfig.MAIL);
  expect(titles()).toEqual(["维护补偿", "欢迎主公", "共讨董贼"]);
  const before = ItemPto.getItemCounts(101000);
  game.tap("btnGetOrRead");
  // Both compensation and welcome letters are done with after the claim, so they fall behind the
  // one that still waits; that one is also the only one to outlive the clearing below.
  expect([ItemPto.getItemCounts(101000) - before, titles()]).toEqual([500, ["共讨董贼", "维护补偿", "欢迎主公"]]);
  await game.toMain();
  await game.open(ViewConfig.MAIL);
  expect(RedDotManager.Instance.isRedDot(RedDotConfig.MAIL_TAG_0)).toBe(false);
  game.tap("btnRemove");
  await game.see("确认删除所有已读邮件");
  await game.play(0.5);
  game.tap("确 认");
  expect(titles()).toEqual(["共讨董贼"]);
  // The list is loaded again from the server, which proves that the deletion didn't happen in the
  // client alone.
  await game.reconnect();
  expect(titles()).toEqual(["共讨董贼"]);
});

test("a letter is read on opening; its button claims first and deletes then", async () => {
  const mailInfo = receive({ title: "薄礼", text: [34, "<b>虎牢"], reward: { 101001: 5 } });
  await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
  expect(game.text()).toContain("离开军团");
  // A double tap claims and deletes nothing yet.
  const { x, y } = middleOf(game.get("btnGet"));
  // Both taps go to the same point with no time between them, whatever lies there by then.
  for (let taps = 2; taps; taps--) game.tapAt(x, y);
  expect(titles()).toContain("薄礼");
  expect(mailInfo).toMatchObject({ isRead: 1, isPicked: 1 });
  await game.toMain();
  await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
  // The reward was claimed before the window was reopened, so the same button now deletes.
  game.tap("btnGet");
  expect(titles()).not.toContain("薄礼");
});

test("whoever taps on where he has opened a letter doesn't delete it", async () => {
  // These letters hold no reward, so their button deletes at once, and there are enough of them to
  // fill the list with rows.
  for (let letters = 8; letters; letters--) receive({ title: "密信", text: "今夜三更" });
  await game.open(ViewConfig.MAIL);
  game.tap(game.cell("mailList", 4));
  await game.play(1);
  const { x, y } = middleOf(game.get("mail_desc_view/btnGet"));
  game.tap("mail_desc_view/btnClose");
  await game.play(1);
  const before = mails().length;
  // The window is closed, so a tap where its button was lands on the list and opens another
  // letter.
  game.tapAt(x, y);
  await game.play(0.4);
  expect(game.find("mail_desc_view")).toBeTruthy();
  // The new letter's button is now under the finger, but so soon after opening the tap must not
  // count. A second later the same tap deletes.
  game.tapAt(x, y);
  expect(mails()).toHaveLength(before);
  await game.play(1);
  game.tapAt(x, y);
  expect(mails()).toHaveLength(before - 1);
});

test("title and text of a letter name the event that has ended", async () => {
  const mailInfo = receive({ title: "薄礼", text: [27, "披荆斩棘"], reward: { 101001: 5 } });
  await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
  // The `m` flag lets `^` match at the start of a line, and `[^]*` runs across line breaks, so
  // title and text are checked in one go.
  expect(game.text("mail_desc_view")).toMatch(/^披荆斩棘奖励补发$[^]*披荆斩棘已经结束/m);
});

test("whoever still taps for an attachment when the broken line is back doesn't delete the letter", async () => {
  const mailInfo = receive({ title: "薄礼", text: "笑纳", reward: { 101001: 5 } });
  await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
  const place = middleOf(game.get("btnGet"));
  // The request to claim never reaches the server, so the attachment is still there when the
  // connection breaks.
  game.net.lose(mailCalls, "rpc_server_mail_pick_reward");
  game.tap("btnGet");
  await game.play(1);
  game.server.control.drop();
  await game.tapOn(place, 15);
  // Removes just the socket errors that the dropped connection brings about; others stay in the
  // same array.
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
  expect([game.toasts.includes("已重连至游戏"), titles().includes("薄礼")]).toEqual([true, true]);
});

test("no two letters of one midnight say the same", async () => {
  for (const card of ["1", "2"]) await game.command(`$card ${card}`);
  await game.jump({ days: 1 });
  const letters = MailPto.getMailInfos(MailType.DAILY)!.mailList;
  const texts = letters.map(({ message }) => message.msg);
  // A set keeps one of each text, so a repeated letter would make the second list shorter.
  expect(texts).toEqual([...new Set(texts)]);
  // The reward travels as JSON text and has to be parsed; it may hold more items than the one
  // named here.
  expect(JSON.parse(letters.find(({ message }) => message.msg.includes("特权卡"))!.reward)).toMatchObject({ 101000: 900 });
});

test("a letter from before a reconnect shows its claim", async () => {
  const mailInfo = receive({ title: "薄礼", text: "请查收", reward: { 101001: 5 } });
  // `mailInfo` was taken before the reconnect, so the claim has to show even in a window that was
  // opened with the old record.
  await game.reconnect();
  await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
  game.tap("btnGet");
  await game.play(0.5);
  // This frame is the plate "删 除", so the button has gone over to deleting.
  expect(game.get("getImg").getComponent(Sprite)!.frame?.name).toBe("txt_main_txt04");
});

test("a full box drops its oldest mail, wherever it stands", async () => {
  // With the three letters of the start this makes 100, a full box, so each letter added below has
  // to push one out.
  await game.command("$mail 97");
  // Turns the list round in place, so that dropping simply the first or the last entry would fail
  // in one of the two directions.
  mails().reverse();
  MailPto.rpc_client_mail_add(MailType.SYSTOM, { ...mails()[0]!, glbkey: "new" });
  expect([mails().length, titles().includes("欢迎主公")]).toEqual([100, false]);
  mails().reverse();
  MailPto.rpc_client_mail_add(MailType.SYSTOM, { ...mails()[0]!, glbkey: "newer" });
  expect(titles()).not.toContain("共讨董贼");
  // The copies differ from their source in the key only; the one added before must not be taken
  // for the oldest.
  MailPto.rpc_client_mail_add(MailType.SYSTOM, { ...mails()[0]!, glbkey: "newest" });
  expect(mails().map(({ glbkey }) => glbkey)).toContain("newer");
});

test.each([
  ["https://example.com/a", 1],
  ["javascript:alert(1)", 0],
])("a player's words show as typed, and the link %s opens %i times", async (link, times) => {
  const mailInfo = receive({ title: "密信", text: "<b>密</b>", sender: "阿斗", link });
  // Parsed as rich text, the body still yields the tags as plain characters, so a sender can't
  // style his letter.
  expect(parseRichText(wordsOf(mailInfo).body)[0]!.text).toBe("<b>密</b>");
  await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
  expect(game.text()).toContain("发件人: 阿斗");
  game.tap("btnGo");
  // The host notes what it is asked to do, so the notes that begin with "open " count the links
  // opened.
  expect(game.host.fake.calls.filter((call) => call.startsWith("open "))).toHaveLength(times);
});

test("a long letter can be read to its end, and the next begins at its top", async () => {
  const letters = ["维护延长", "薄礼"].map((title) => receive({ title, text: "各位主公，服务器扩容，维护延长两个小时。\n".repeat(20) }));
  for (const mailInfo of letters) {
    await game.open(ViewConfig.MAIL_DESC, { mailInfo, sortType: MailType.SYSTOM });
    const text = game.get("descNode").getComponent(ScrollView)!;
    // The scroll range is the height of the text plus 60 of margin, less the height of the visible
    // part; `closeTo` with 0 digits forgives less than half a unit.
    expect([text.scrollY, text.maxScrollY]).toEqual([0, expect.closeTo(game.get("desc").height + 60 - text.node.height, 0)]);
    // Left at its end on purpose: if the position were kept, the next letter would not begin at 0.
    text.scrollToOffset({ x: 0, y: text.maxScrollY });
    game.tap("btnClose");
    await game.play(0.5);
  }
});
