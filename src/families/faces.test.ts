/*
 * Builds pages of the showroom bundle and drives the faces in them as a screen would: `put` gives
 * a face, the test calls its `show` or `follow`, and the visible parts, texts and requests are
 * compared. What the player owns and what is said in chat comes in through the same `rpc_client_`
 * handlers that take the server's messages. Several tests show one face different data in turn, so
 * that anything left over from the state before is noticed.
 */
import { afterEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import "#core/components";
import { ServerClock } from "#core/time/server_clock";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import { app } from "#engine/scene/app";
import { type Component, type ComponentClass, nameOfComponent } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { build, type NodeData } from "#engine/scene/prefab";
import { List } from "#engine/lists/list";
import { ItemId, ItemPto } from "#items/item_pto";
import { PayPto } from "#sdk/pay_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { ChatMsgType, ChatPto, ChatType } from "#social/chat/chat_pto";
import "#items/icons/res_item";
import { ChatFace, chatWords } from "./chat_face";
import { DrawFace, SkipFace, skipsAnimation } from "./draw_face";
import { type Gift, GiftFace } from "./gift_face";
import { GoodsFace } from "./goods_face";
import { LogFace } from "./log_face";
import { OddsFace } from "./odds_face";
import { FREE, giftPrice } from "./price";
import { ChestBarFace, ChestFace, chestStatus, claimableChests } from "./score_chests";
import { TaskFace } from "./task_face";

const game = useGame({ server: true, mayStay: /./ });
const { UNMET, CLAIMABLE, CLAIMED } = RewardStatus;
const { yuanbao } = ItemId;
const answer = "rpc_client_item_use";

// Both are shared by all tests in this file: a spy left on `PayPto` or an open card would change
// what a later purchase does.
afterEach(() => {
  vi.restoreAllMocks();
  YuekaPto["_isOpenMonth"] = false;
});

/**
 * Takes the components off the page's root only, so the faces further down keep theirs. The copy
 * leaves the loaded prefab as it was, which matters as some pages are put up more than once.
 */
const withoutScript = (root: NodeData): NodeData => ({ ...root, comps: [] });

/** Puts a page of the showroom on the screen and gives its first face of a kind, from its list if it has one. */
async function put<T extends Component>(page: string, face: ComponentClass<T>): Promise<T> {
  const prefab = await (await loadBundle("showroom")).load<PrefabAsset>(page, "prefab");
  const node = app.root.find("Canvas")!.addChild(build(withoutScript(prefab.data.root), page));
  const list = node.find("list")?.getComponent(List);
  // One row is enough for a face. The frame is stepped before the search, as the face may sit in
  // that row.
  if (list) list.count = 1;
  game.step();
  return node.getComponentsInChildren(face)[0] ?? expect.unreachable(`"${page}" has no ${nameOfComponent(face)}`);
}

/**
 * Gives the names in the order asked for, not in that of the tree. A part under a hidden parent
 * counts as hidden, and a name that isn't there makes the test fail.
 */
const shown = (node: Node, names: string): string =>
  names
    .split(" ")
    .filter((name) => node.find(name)!.activeInHierarchy)
    .join(" ");

const own = (amount: number): void => ItemPto.rpc_client_item_list([{ id: yuanbao, amount }]);

test("a reused task row shows exactly one of go, claim, claimed and unmet", async () => {
  const face = await put("tasks", TaskFace);
  for (const [status, canGo, parts] of [
    [CLAIMABLE, true, "btnGet red"],
    [UNMET, true, "btnGo"],
    [CLAIMED, true, "imgGet"],
    [UNMET, false, "nodeNot"],
  ] as const) {
    // The same face goes through all four states, so each must also hide what the one before had
    // shown.
    face.show({ text: "锻造", progress: [30, 120_000], rewards: [{ key: yuanbao, value: 77 }], status, canGo });
    expect(shown(face.node, "btnGo btnGet red imgGet nodeNot")).toBe(parts);
  }
  await game.settle();
  expect(game.text(face.node)).toMatch(/30\/12万\n77/);
});

test("chests stand at their thresholds, are kept while those stay, and shine while they can be claimed", async () => {
  const face = await put("tasks", ChestBarFace);
  // The threshold serves twice: as the chest's text and as the score from which it can be claimed.
  const show = (value: number, took: number[], thresholds: number[]): void =>
    face.show(value, thresholds, (chest, text) =>
      chest.getComponent(ChestFace)!.show({ text, status: chestStatus(text, { value, took }) }),
    );
  // Writes each chest as "place,effects": its place as a share of the strip, then how many effects
  // shine on it. "0.5,1" is a shining chest in the middle.
  const chests = () => face.strip.children.map((chest) => [chest.x / face.strip.width, chest.find("nodeEft")!.children.length]).join(" ");
  // Thresholds come unsorted. At 50 of 100 the bar is half full; 25 has been taken, 50 is just
  // reached and shines, 100 is still to come.
  show(50, [25], [100, 25, 50]);
  await game.settle();
  expect([face.bar.progress, chests()]).toEqual([0.5, "0.25,0 0.5,1 1,0"]);
  const [, second] = face.strip.children;
  // Without 25, the chest of 50 moves from second to first place and must be the same node. A
  // value of 160 fills the bar to 1 and no further.
  show(160, [50], [50, 100]);
  await game.settle();
  expect([face.bar.progress, chests(), face.strip.children[0] === second]).toEqual([1, "0.5,0 1,1", true]);
  // Evenly spaced, four chests take a quarter of the bar each. 30 is past 20 and halfway to 40, so
  // 0.25 + 0.125 = 0.375.
  face.even = true;
  show(30, [], [20, 40, 400, 800]);
  expect(face.bar.progress).toBe(0.375);
  // 30 is taken and 150 not reached; 110 counts when met exactly, and the result is in ascending
  // order.
  expect(claimableChests([110, 70, 30, 150], { value: 110, took: [30] })).toEqual([70, 110]);
  await game.settle();
});

const gift = (more: Partial<Gift>): Gift => ({ name: "礼包", price: FREE, rewards: {}, bought: 0, limit: 1, ...more });

// `does` names the one way the purchase must take, empty for none. Where `parts` is left out, the
// visible parts aren't compared.
test.each([
  { case: "free", gift: {}, text: "免费", parts: "btnClick red lblLimit", does: "send" },
  { case: "sold out", gift: { bought: 1 }, text: "免费", parts: "getImg", does: "" },
  { case: "unlimited", gift: { bought: 9, limit: -1 }, text: "免费", parts: "btnClick red", does: "send" },
  { case: "advert", gift: { price: giftPrice(2, { id: 9 }) }, text: "免费", parts: "btnClick iconRes red lblLimit", does: "playAd" },
  { case: "advert with a card", card: true, gift: { price: giftPrice(2, { id: 9 }) }, text: "免费", does: "vipPlayAd" },
  { case: "item", gift: { price: giftPrice(3, { id: yuanbao, num: 100 }) }, text: "100", parts: "btnClick iconRes lblLimit", does: "send" },
  { case: "too dear", gift: { price: giftPrice(3, { id: yuanbao, num: 101 }) }, text: "101", does: "" },
  {
    case: "money",
    gift: { price: giftPrice(4, { id: "yuanbao_30" }) },
    text: "￥30",
    parts: "btnClick lblLimit",
    does: "order yuanbao_30",
  },
])("a pack that is $case", async ({ card = false, gift: more, text, parts, does }) => {
  const done: string[] = [];
  vi.spyOn(RewardAdHandler, "playAd").mockImplementation(() => void done.push("playAd"));
  vi.spyOn(RewardAdHandler, "vipPlayAd").mockImplementation(() => void done.push("vipPlayAd"));
  vi.spyOn(PayPto, "createOrder").mockImplementation((id) => void done.push(`order ${id}`));
  YuekaPto["_isOpenMonth"] = card;
  // Exactly the price of the "item" case and one less than that of "too dear".
  own(100);
  const face = await put("gifts", GiftFace);
  face.show(gift(more));
  expect(face.price.text).toBe(text);
  if (parts) expect(shown(face.node, "btnClick iconRes red lblLimit getImg")).toBe(parts);
  face.buy({ send: () => done.push("send"), answer });
  // The button rests only after `send`, which has an answer to wait for; adverts, orders and
  // refused purchases leave it ready.
  expect([done.join(), face.button.interactable]).toEqual([does, does !== "send"]);
  await game.settle();
  game.step(6);
});

test("a price turns red and back as items go and come, also while it is hidden", async () => {
  own(10);
  const face = await put("draws", DrawFace);
  const price = () => `${face.price.text} ${face.price.color.toLowerCase()}`;
  face.show({ cost: { id: yuanbao, amount: 10 }, withOwned: true });
  own(9);
  expect(price()).toBe("9/10 #e54121");
  // Amounts that change while the face is hidden must show once it is back, with the colour to
  // match.
  face.node.active = false;
  own(12);
  face.node.active = true;
  expect(price()).toBe("12/10 #fff263");
  await game.settle();
});

test("goods that sold out while their button rested take no more taps, and locked ones can't be bought", async () => {
  const face = await put("goods", GoodsFace);
  const goods = { reward: { id: yuanbao, amount: 5 }, cost: { id: yuanbao, amount: 0 } };
  const send = vi.fn();
  // `send` counts taps on the button as well as requests, so a tap that gets through would make it
  // two.
  face.button.node.on("click", send);
  face.show(goods);
  face.buy({ send, answer });
  face.show({ ...goods, soldOut: true });
  game.step(6);
  // Taps the place on the screen rather than the node, so the tap lands only if the button can
  // still take it.
  const { x, y } = face.button.node.worldPosition;
  game.tapAt(x, y);
  face.show({ ...goods, lock: "二级解锁" });
  face.buy({ send, answer });
  expect([send.mock.calls.length, shown(face.node, "btnGet imgLock imgSellOut")]).toEqual([1, "imgLock"]);
  await game.settle();
});

test("the skip tick keeps itself in the storage, and all ticks of its key agree", async () => {
  const first = await put("draws", SkipFace);
  const second = await put("draws", SkipFace);
  for (const expected of [true, false]) {
    // Only the second is tapped; the first has to follow through the shared key. The first tap
    // turns the tick on, the next one off.
    game.tap(second.node);
    expect([skipsAnimation(first.key), first.tick.active, second.tick.active]).toEqual([expected, expected, expected]);
  }
});

test("a log shows what players wrote as they wrote it, and nothing as still to come", async () => {
  const face = await put("logs", LogFace);
  // The player's value holds a tag and a `%d`: the tag must be escaped and the `%d` must not
  // swallow the 5, while the template's own `<b>` stays markup. A time 2 s ahead reads as just
  // now.
  face.show({ head: 1, name: "甲", template: "<b>%s</b>夺走%d", values: ["<on click='x'>%d", 5], time: ServerClock.serverTime + 2 });
  expect([face.text.text, face.age.text]).toEqual(["<b>&lt;on click=&apos;x&apos;&gt;%d</b>夺走5", "刚刚"]);
  await game.settle();
});

test("chances have their shortest form, and one of 0 has no bar", async () => {
  const face = await put("odds", OddsFace);
  // Chances are parts of 10,000: 8667 gives 86.67%. Trailing zeros go, and 937.9999999 is rounded
  // to 9.38%.
  for (const [chance, text] of [
    [8667, "86.67%"],
    [1000, "10%"],
    [937.9999999, "9.38%"],
    [0, "0%"],
  ] as const) {
    face.show({ quality: 4, chances: [chance] });
    expect([game.text(face.node).trim(), face.node.find("bg1")!.active]).toEqual([`紫色\n${text}`, chance > 0]);
  }
});

test("a chat strip shows the newest line of its channels and counts what is unread in them", async () => {
  const face = await put("draws", ChatFace);
  const { DUNGEON, DUNGEON_TEAM, WORLD } = ChatType;
  const sender = { id: 1, uid: 7, name: "", hostName: "", icon: "", avaFrame: 0, uSend: 1, type: ChatMsgType.TEXT, msgArgs: "" };
  const say = (channel: string, time: number, message: string) => ChatPto.rpc_client_chat(channel, [{ ...sender, channel, time, message }]);
  for (const channel of [DUNGEON, DUNGEON_TEAM, WORLD]) ChatPto.rpc_client_chat_init(channel, []);
  face.follow([DUNGEON, DUNGEON_TEAM], (message) => chatWords(message, 4));
  expect([face.line.text, face.badge.active]).toEqual(["", false]);
  say(DUNGEON_TEAM, 5, "来\r\n人啊快");
  // Has the same time as the line before and arrives later, yet the team's line stays, because its
  // channel comes later in `follow`.
  say(DUNGEON, 5, "同时");
  say(WORLD, 9, "别处");
  // The line break becomes a single blank, which counts among the four characters. The world's
  // line is newer but not followed, so it is neither shown nor counted.
  expect([face.line.text, face.unread.text]).toEqual(["来 人啊", "2"]);
});
