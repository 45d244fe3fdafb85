import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralPto } from "#generals/general_pto";
import { Touch } from "#engine/input/touch";
import { app } from "#engine/scene/app";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { RichText } from "#engine/text/rich_text";
import { parseRichText } from "#engine/text/rich_text_markup";
import { PlayerType } from "#player/cards/player_type";
import { expect, test, vi } from "vitest";
import { dungeonCalls } from "#dungeon/schema";
import { postLine } from "#server/features/social/channels";
import { useGame } from "#tests/game";
import { ClickEventHandler } from "../click_event_handler";
import { ChatMsgType, ChatPto, ChatType } from "./chat_pto";
import { cutLine, noticeText, plainTextOf } from "./chat_text";
import { chatCalls, type ChatMsg } from "./schema";

const game = useGame({ player: "veteran" });
const { WORLD, LEGION, PLAYER } = ChatType;

const line = (more: Partial<ChatMsg>): ChatMsg => ({
  id: 1,
  uid: 7,
  name: "阿斗",
  hostName: "",
  icon: "1",
  avaFrame: 0,
  time: 5,
  message: "你好",
  type: 1,
  msgArgs: "",
  channel: WORLD,
  uSend: 1,
  ...more,
});
const open = async (param?: string | number): Promise<void> => {
  await game.open(ViewConfig.CHAT, param);
  await game.play(0.6);
};
const say = (text: string): void => {
  game.type("editBox", text);
  game.tap("btnSend");
};

test("a line goes out cut to its length, and its rest stays in the box, as does a line that must wait", async () => {
  await open();
  game.tap("btnSend");
  say(" \u3000\u200b ");
  say("汉".repeat(120));
  expect(game.get("editBox").getComponent(EditBox)!.text).toBe("汉".repeat(20));
  say("再来一句");
  expect(game.net.sent(chatCalls, "rpc_server_chat")).toEqual([[WORLD, "汉".repeat(100), ChatMsgType.TEXT, ""]]);
  expect(game.toasts).toEqual(["请先输入消息", "请先输入消息", expect.stringMatching(/^主公,您的发言过于频繁,下次发言还需\d秒!$/)]);
  await game.play(6);
  game.tap("btnSend");
  expect([ChatPto.getChatInfos(WORLD)!.at(-1)!.message, game.get("editBox").getComponent(EditBox)!.text]).toEqual(["再来一句", ""]);
  expect(cutLine("a🐎", 4)).toBe("a");
});

test("at a desk the return key sends a line, and the next one is typed at once", async () => {
  await open();
  game.tap("editBox");
  for (const text of ["有人在吗", "组队打副本"]) {
    game.textFields.type(text);
    game.textFields.pressReturn();
    expect([game.textFields.open, game.textFields.text]).toEqual([true, ""]);
    await game.play(11);
  }
  expect(game.net.sent(chatCalls, "rpc_server_chat").map(([, text]) => text)).toEqual(["有人在吗", "组队打副本"]);
});

test("the line to type in stays at the lower edge when the window changes, as by a phone's keyboard", async () => {
  await open();
  const canvas = app.root.find("Canvas")!;
  const { height } = canvas;
  const above = (): number => game.get("editBox").worldRect.y - canvas.worldRect.y;
  const before = above();
  canvas.height = height + 200;
  expect(above()).toBeCloseTo(before);
  canvas.height = height;
  expect(above()).toBeCloseTo(before);
});

test("only others' lines count as unread, and what was read stays read", async () => {
  const unread = (): number => ChatPto.getChannelRedNum(WORLD);
  const before = unread();
  const other = game.other();
  other.send(chatCalls, "rpc_server_chat", WORLD, "在吗", 1, "");
  postLine(game.player, WORLD, { message: "通告" });
  game.step();
  expect([before > 0, unread()]).toEqual([true, before + 1]);
  await open();
  await game.play(6);
  other.send(chatCalls, "rpc_server_chat", WORLD, "有人吗", 1, "");
  expect(ChatPto.getChatInfos(WORLD)!.at(-1)!.message).toBe("有人吗");
  await game.toMain();
  await game.restart();
  expect(unread()).toBe(0);
  await game.command("$talk 60");
  expect([ChatPto.formatRedNum(unread()), ChatPto.getChatInfos(WORLD)!.length]).toEqual(["50+", 50]);
});

test("the private flag never makes the chat take from other red dots", () => {
  const dots = RedDotManager.Instance;
  const others = dots.getRedPointCnt("Main") - dots.getRedPointCnt(RedDotConfig.CHAT);
  ChatPto.updateRed(7, 1);
  expect(dots.getRedPointCnt(RedDotConfig.CHAT)).toBe(1);
  ChatPto.updateRed(7, 0);
  for (const channel of ChatPto.getMainChatTypes()) ChatPto.readChannelMsg(channel);
  expect([dots.getRedPointCnt(RedDotConfig.CHAT), dots.getRedPointCnt("Main")]).toEqual([0, others]);
});

test("a private conversation comes back after a reconnect without doubles", async () => {
  const other = game.other();
  const whisper = (text: string) =>
    other.send(chatCalls, "rpc_server_chat", PLAYER, text, 1, JSON.stringify({ targetUid: game.player.uid }));
  whisper("一");
  whisper("二");
  await game.reconnect();
  expect(ChatPto.getRed(other.player.uid)).toBe(1);
  await open(other.player.uid);
  say("三");
  expect([ChatPto.getPrivateInfo(other.player.uid).map(({ message }) => message), ChatPto.getRed(other.player.uid)]).toEqual([
    ["一", "二", "三"],
    0,
  ]);
  const arrive = game.net.delay(chatCalls, "rpc_client_private_chat");
  await game.play(6);
  say("四");
  await game.toMain();
  arrive();
  await game.play(0.2);
  expect([ChatPto.getPrivateInfo(other.player.uid).length, ChatPto.getRed(other.player.uid)]).toEqual([4, 0]);
});

test("a conversation that the server sends again whole gains only what was missed", async () => {
  const peer = { uid: 7, name: "阿斗", avatar: "1", avaFrame: 0 };
  const lines = (ids: number[]): ChatMsg[] => ids.map((id) => line({ id, time: id }));
  const send = (...ids: number[]): void => game.net.push(chatCalls, "rpc_client_private_chat", peer, lines(ids));
  const state = () => [ChatPto.getPrivateInfo(7).map(({ id }) => id), ChatPto.getRed(7)];
  send(1, 2);
  ChatPto.updateRed(7, 0);
  // The first line is one that was dropped here for its age.
  send(0, 1, 2);
  expect(state()).toEqual([[1, 2], 0]);
  send(0, 1, 2, 3);
  expect(state()).toEqual([[1, 2, 3], 1]);
  send(4, 3, 2);
  expect(state()).toEqual([[1, 2, 3, 4], 1]);
});

test("a private conversation that was answered on another device is unread only from the next line on", async () => {
  const other = game.other();
  const { uid } = other.player;
  const whisper = (): void => other.send(chatCalls, "rpc_server_chat", PLAYER, "在吗", 1, JSON.stringify({ targetUid: game.player.uid }));
  whisper();
  const seen = [ChatPto.getRed(uid)];
  await game.reconnect((device) => device.send(chatCalls, "rpc_server_chat", PLAYER, "在", 1, JSON.stringify({ targetUid: uid })));
  seen.push(ChatPto.getRed(uid));
  await game.restart();
  seen.push(ChatPto.getRed(uid));
  await game.play(2);
  whisper();
  await game.restart();
  seen.push(ChatPto.getRed(uid));
  expect(seen).toEqual([1, 0, 0, 1]);
});

test("the main screen counts who has written in private, until that is read for good", async () => {
  for (const channel of ChatPto.getMainChatTypes()) ChatPto.readChannelMsg(channel);
  const badge = (): string => (game.find("chatRed") ? game.text("lblChatNum") : "");
  const seen = [badge()];
  await game.command("$whisper 2");
  seen.push(badge());
  await open();
  game.tap("私聊");
  await game.toMain();
  seen.push(badge());
  await game.restart();
  seen.push(badge());
  expect(seen).toEqual(["", "2", "1", "1"]);
});

test("a private line that comes while its conversation is open stays read, though the client's clock is behind", async () => {
  const other = game.other();
  const whisper = (): void => other.send(chatCalls, "rpc_server_chat", PLAYER, "在吗", 1, JSON.stringify({ targetUid: game.player.uid }));
  whisper();
  await open(other.player.uid);
  await game.play(2);
  ServerClock.serverTime--;
  whisper();
  expect(ChatPto.getRed(other.player.uid)).toBe(0);
  await game.restart();
  expect(ChatPto.getRed(other.player.uid)).toBe(0);
});

test("a talk that one of the cast begins is answered by taps", async () => {
  await game.command("$whisper 2");
  await open();
  game.tap("私聊");
  game.tap(game.cell("playerList", 1));
  say("幸会");
  await game.play(3);
  expect([[...ChatPto.privateInfo.values()].map(({ length }) => length), ChatPto.hasUnreadPrivate]).toEqual([[1, 3], false]);
});

test.each([
  ["the line broke", () => game.reconnect()],
  ["the chat was closed", () => game.toMain()],
])("what was being typed when %s waits for the same partner, once", async (_, end) => {
  await game.command("$whisper 2");
  await open();
  game.tap("私聊");
  game.tap(game.cell("playerList", 1));
  game.tap("editBox");
  game.textFields.type("稍等，我");
  await end();
  expect(game.find("chat_view")).toBeNull();
  const typed = (): string => game.get("editBox").getComponent(EditBox)!.text;
  // Nobody else is to get it.
  await open([...ChatPto.privateInfo.keys()][0]);
  expect(typed()).toBe("");
  game.tap(game.cell("playerList", 1));
  expect(typed()).toBe("稍等，我");
  await game.toMain();
  await open();
  expect(typed()).toBe("稍等，我");
  game.tap("btnSend");
  await game.play(3);
  expect([...ChatPto.privateInfo.values()].map(({ length }) => length)).toEqual([1, 3]);
  await game.toMain();
  await open();
  expect(typed()).toBe("");
});

test.each([
  ["never arrived", (): void => game.net.refuse(chatCalls, "rpc_server_chat"), "组队吗"],
  ["arrived, though the answer didn't", (): void => game.net.lose(chatCalls, "rpc_server_chat"), ""],
  ["was heard", (): void => {}, ""],
])("after a broken connection the box holds only a text that was lost: one that %s", async (_, lose, typed) => {
  await open();
  lose();
  say("组队吗");
  await game.play(1);
  await game.reconnect();
  await open();
  expect(game.get("editBox").getComponent(EditBox)!.text).toBe(typed);
});

test("what a player typed forges nothing, and broken lines harm no other", async () => {
  const forged = '<color=#f00 click="onClicked" param="jumpView:28">点我</color>';
  ChatPto.rpc_client_chat_init(WORLD, [
    line({ message: forged }),
    line({ id: 2, type: 2, message: "constructor" }),
    line({ id: 3, message: "", msgArgs: "{oops" }),
    line({ id: 5, message: "", uSend: 0, msgArgs: JSON.stringify({ fmtArgs: '[{"toString":0}]', hFmtArgs: { msgId: { toString: 0 } } }) }),
    line({ id: 4, message: "", uSend: 0, msgArgs: JSON.stringify({ fmtArgs: '["<b>曹</b>","元宝"]', hFmtArgs: '{"msgId":18}' }) }),
  ]);
  await open();
  const texts = game
    .get("chatList")
    .getComponentsInChildren(RichText)
    .map(({ text }) => parseRichText(text));
  expect(texts[0]!.map(({ text, style }) => [text, style.link])).toEqual([[forged, undefined]]);
  expect(texts.at(-1)![1]).toMatchObject({ text: "<b>曹</b>", style: { link: { param: "uid:uid,2" } } });
  expect(plainTextOf(ChatPto.getChatInfos(WORLD)!.at(-1)!)).toBe("感谢<b>曹</b>的红包，我获得了元宝！");
});

test("a line with line breaks, which no box lets through, is as low as any other", async () => {
  ChatPto.rpc_client_chat_init(WORLD, [line({ message: "你好" }), line({ id: 2, message: "你\n".repeat(8) })]);
  await open();
  const list = game.get("chatList").getComponent(List)!;
  expect(list.cellAt(1)!.height).toBe(list.cellAt(0)!.height);
});

test("200 lines need few cells, each as high as its text, and the last one shows", async () => {
  ChatPto.rpc_client_chat_init(
    WORLD,
    Array.from({ length: 200 }, (_, id) => line({ id, message: "长".repeat(id % 2 ? 60 : 3) })),
  );
  await open();
  const list = game.get("chatList").getComponent(List)!;
  expect(list.cells.length).toBeLessThan(10);
  expect(list.cellAt(199)!.height).toBeGreaterThan(list.cellAt(198)!.height + 60);
  expect(list.scrollY).toBeCloseTo(list.maxScrollY);
});

test("the legion's switch hides red packets only, and losing the legion clears the ticker", async () => {
  await open(LEGION);
  expect(game.text("chatList")).toContain("1个红包");
  game.tap("btnTick");
  expect(game.text("chatList")).toMatch(/^(?!.*红包).*完成了5个军团任务/s);
  say("集合");
  postLine(game.player, LEGION, { template: 17, values: [1], redPacket: true });
  game.step();
  expect(ChatPto.newChat!.message).toBe("集合");
  ChatPto.cleanLegionMsg();
  expect([ChatPto.newChat, ChatPto.getChatInfos(LEGION)]).toEqual([null, null]);
});

test("the legion's talk closes for who is expelled", async () => {
  await open(LEGION);
  await game.command("$legion leave");
  await game.play(0.6);
  expect(game.find("chat_view")).toBeNull();
});

test("the raid's window has one tab, and closes with the raid", async () => {
  await game.command("$channel 4");
  await open(ChatType.YIZU);
  say("冲");
  expect([game.get("tapList").getComponent(List)!.count, ChatPto.chatType, ChatPto.getChatInfos(ChatType.YIZU)!.length]).toEqual([
    1,
    WORLD,
    1,
  ]);
  EventManager.Instance.emit(EventConfig.YZ_END);
  await game.until(() => ChatPto.openingType === null);
});

test("links look their values up", async () => {
  await open();
  const links = game.get("descLabel").getComponent(ClickEventHandler)!;
  const shown = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined);
  links.updateArgs({ uid: 10086, team: { teamId: 7 } });
  for (const param of ["uid:uid,2", "dungeonInvite:team,2", "dungeonInvite:gone,2", "other:1", "jumpTips:4"])
    links.onClicked({ location: { x: 0, y: 0 } }, param);
  game.step();
  expect(shown.mock.calls).toEqual([
    [ViewConfig.PLAYER_INFO, { uid: 10086, type: PlayerType.RANK }],
    [ViewConfig.BUFF_TIP, expect.anything()],
  ]);
  expect(game.net.sent(dungeonCalls, "rpc_server_dungeon_team_request")).toEqual([[7, 1]]);
  shown.mockRestore();
});

test("a term in a skill's text explains itself", async () => {
  const generals = TableManager.Instance.getWholeTable(TableConfig.INFO_GENERALS)!;
  const [gen, { skill }] = Object.entries(generals).find(([, row]) => GeneralPto.getSkillTable(row.skill)?.desc.includes("护盾"))!;
  await game.open(ViewConfig.SKILL_TIP, { skillId: skill, skillType: 0, gen: Number(gen) });
  const label = game.get("desc").getComponent(RichText)!;
  const { link } = parseRichText(label.text).find(({ text }) => text === "护盾")!.style;
  label.handlers.onClicked!(new Touch(0, { x: 300, y: 600 }), link!.param);
  await game.see("优先抵消受到的伤害");
});

test.each([
  ['["背包已满"]', "背包已满"],
  ['["还需%d个%s",3,铜钱]', "还需3个铜钱"],
])("the notice %s", (notice, text) => expect(noticeText(notice)).toBe(text));
