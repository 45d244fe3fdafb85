/*
 * Fills the showroom's dialogs and its draw page with made-up rows, so that the shared faces can
 * be seen in their various states. `familyPages` turns five of the fillers into pages that clear
 * the kit, set up the player, open a dialog and fill it; the draw page has its own layout and sets
 * up the player itself. The fillers look up nodes by name, so the names used here have to match
 * the prefabs. The bag and the server time are shared by the whole program, and nothing here sets
 * them back afterwards.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { TimeUtils } from "#core/time/time_utils";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import type { Component, ComponentClass } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ChatFace, chatWords } from "#families/chat_face";
import { countDown } from "#families/countdown";
import { DrawFace } from "#families/draw_face";
import { type Gift, GiftFace } from "#families/gift_face";
import { type Goods, GoodsFace } from "#families/goods_face";
import { type LogEntry, LogFace } from "#families/log_face";
import { OddsFace } from "#families/odds_face";
import { FREE } from "#families/price";
import { showRewards } from "#families/rewards";
import { ChestBarFace, ChestFace, chestStatus } from "#families/score_chests";
import { type Task, TaskFace } from "#families/task_face";
import { ResItem } from "#items/icons/res_item";
import { ItemId, ItemPto } from "#items/item_pto";
import { ChatMsgType, ChatPto, ChatType } from "#social/chat/chat_pto";
import { CONTROLS } from "./menu";
import type { Page } from "./pages";

/**
 * The moment that `bePlayer` sets as server time. Deadlines and log times are offsets from it, so
 * the pages don't depend on the real date.
 */
const NOW = 1_800_000_000;
const { UNMET, CLAIMABLE, CLAIMED } = RewardStatus;
const { yuanbao, jinBi, dailyActivity } = ItemId;
const TOKEN = 103010;

/**
 * A missing node throws right here, while a missing component comes back as null and fails at its
 * first use by the caller.
 */
const at = <T extends Component>(page: Node, name: string, type: ComponentClass<T>): T => page.find(name)!.getComponent(type)!;

/**
 * Connects a list with its rows through the `show` of the face on each cell. The renderer is in
 * place before the count, so cells that the count brings up already find it.
 */
function fill<T>(page: Node, name: string, face: ComponentClass<Component & { show(row: T): void }>, rows: T[]): void {
  const list = at(page, name, List);
  // The row is looked up by index when a cell is rendered, so `rows` must keep its length as long
  // as the list is in use.
  list.onRender = (cell, i) => cell.getComponent(face)!.show(rows[i]!);
  list.count = rows.length;
}

/** A player who can afford some of what is on show. */
function bePlayer(): void {
  ServerClock.serverTime = NOW;
  // The amounts lie between the prices on show: 3260 covers goods for 1280 but not the gift for
  // 6800, and 6 of `TOKEN` cover one draw but not ten.
  const bag = { [yuanbao]: 3260, [jinBi]: 1_284_000, [TOKEN]: 6 };
  ItemPto.rpc_client_item_list(Object.entries(bag).map(([id, amount]) => ({ id: Number(id), amount })));
}

/**
 * Each chest's status is derived from the score and from `took`, the thresholds whose chests were
 * already claimed. `items` runs parallel to `thresholds` and needs the same length; without it the
 * chests get no item.
 */
function showChests(page: Node, value: number, took: number[], thresholds: number[], items?: number[]): void {
  at(page, "iconScore", SpriteExtends).loadSpriteFrame(UrlConfig.getItemIconById(dailyActivity));
  at(page, "nodeChests", ChestBarFace).show(value, thresholds, (chest, threshold) => {
    // The callback hands over the threshold and not its index, so the index is searched; a
    // repeated threshold would get the item of the first one. On the draw page 20 has index 2,
    // which gives 40 of `TOKEN`.
    const item = items && { id: items[thresholds.indexOf(threshold)]!, amount: threshold * 2 };
    chest.getComponent(ChestFace)!.show({ text: threshold, status: chestStatus(threshold, { value, took }), item });
  });
}

function showTasks(page: Node): void {
  // With a score of 85 the chest at 30 is taken, the one at 70 is reached but not taken, and 110
  // and 150 are still ahead.
  showChests(page, 85, [30], [30, 70, 110, 150]);
  // The rows mix the three statuses with what a task may leave out: `canGo` is set on just one of
  // the two unmet tasks, and the last task has no progress.
  fill<Task>(page, "list", TaskFace, [
    { text: "在锻造台锻造20次", progress: [20, 20], rewards: { [yuanbao]: 50, [dailyActivity]: 15 }, status: CLAIMABLE },
    { text: "参与3次群雄争霸", progress: [1, 3], rewards: { [jinBi]: 20000, 103000: 10, [dailyActivity]: 20 }, status: UNMET, canGo: true },
    {
      text: "战力达到500万",
      progress: [3_482_190, 5_000_000],
      rewards: { [yuanbao]: 300, [TOKEN]: 5, 103011: 2, 103004: 8 },
      status: UNMET,
    },
    { text: "每日登录", progress: [1, 1], rewards: { [dailyActivity]: 10 }, status: CLAIMED },
    { text: "通关第三章", rewards: { 103003: 5, 103004: 2 }, status: CLAIMED },
  ]);
}

function showGifts(page: Node): void {
  // `text` turns the time left into the label's words. It starts at 37,250 seconds, which is 10
  // hours, 20 minutes and 50 seconds.
  countDown(at(page, "lblTime", Label), NOW + 37_250, { text: (left) => `${TimeUtils.CD2Str(left)}后刷新` });
  // The common part of gifts that can be bought once and haven't been yet.
  const one = { bought: 0, limit: 1 };
  // Covers the price kinds free, advert, item and money, gifts that are partly or fully bought,
  // and one without rewards.
  fill<Gift>(page, "list", GiftFace, [
    { ...one, name: "每日免费礼包", price: FREE, rewards: { [yuanbao]: 100, 103000: 10 } },
    { name: "犒军礼包", price: { by: "advert", id: 9 }, rewards: { [jinBi]: 50000, 103003: 5, 103004: 2 }, bought: 1, limit: 3 },
    {
      ...one,
      name: "名将招贤礼包",
      price: { by: "item", id: yuanbao, amount: 6800 },
      rewards: { [TOKEN]: 10, 103011: 20, 103000: 200, 250007: 1 },
    },
    { name: "30元超值礼包", price: { by: "money", productId: "yuanbao_30" }, bought: 0, limit: -1 },
    { name: "百炼礼包", price: { by: "item", id: yuanbao, amount: 200 }, rewards: { 103000: 60, 103003: 10 }, bought: 1, limit: 1 },
    { ...one, name: "粮草礼包", price: { by: "item", id: jinBi, amount: 120_000 }, rewards: { 103004: 12 } },
  ]);
}

function showGoods(page: Node): void {
  // 280,000 seconds are a little over three days, so this countdown has days to show, unlike the
  // one of the gifts.
  countDown(at(page, "lblTime", Label), NOW + 280_000, { text: (left) => getTimeDesc(left, TimeType.TIME_4) });
  at(page, "res", ResItem).setResType(yuanbao);
  // Builds a row with a price in `yuanbao` and a default stock text. `more` is spread last and
  // replaces both where needed: 103003 brings a cost in `jinBi`, so the price of 0 passed for it
  // has no effect.
  const goods = (id: number, amount: number, price: number, more: Partial<Goods> = {}): Goods => ({
    reward: { id, amount },
    cost: { id: yuanbao, amount: price },
    stock: "限购：3",
    ...more,
  });
  fill(page, "list", GoodsFace, [
    goods(jinBi, 20000, 0, { stock: "限购：1" }),
    goods(103000, 50, 400, { percent: 80 }),
    goods(TOKEN, 10, 24000, { percent: 50 }),
    goods(103003, 5, 0, { cost: { id: jinBi, amount: 125_000 }, stock: "" }),
    goods(103004, 12, 680),
    goods(103011, 20, 1280, { stock: "限兑2次" }),
    goods(250007, 1, 3000, { lock: "本轮乱斗功勋3700解锁" }),
    goods(102000, 500, 150, { soldOut: true }),
    goods(108001, 1, 100, { soldOut: true }),
  ]);
}

function showLogs(page: Node): void {
  // `ago` counts seconds back from `NOW`. Without `won` the field stays undefined, for entries
  // that are neither a victory nor a defeat.
  const entry = (head: number, name: string, ago: number, template: string, values: (string | number)[], won?: boolean): LogEntry => ({
    head,
    frame: 1,
    name,
    template,
    values,
    time: NOW - ago,
    won,
  });
  // The ages on this page spread from 20 seconds over 25 minutes, two and a half hours and 25
  // hours to more than four days, so the time texts differ.
  fill(page, "list", LogFace, [
    entry(1, "常山赵子龙", 20, "挑战成功，排名升至第<color=#3f7a2c>%d</color>名", [128], true),
    entry(4, "江东小霸王", 1500, "防守失败，排名降至第<color=#b3261a>%d</color>名", [164], false),
  ]);
  // The next three entries go to single faces outside the list, each found by its own node name.
  at(page, "revenge", LogFace).show(entry(2, "燕人张翼德", 9000, "攻破了你的城池，夺走<color=#b3261a>%d</color>战功", [36], false));
  // The value put in for `%s` has a tag of its own, which shows how the face treats markup inside
  // a value.
  at(page, "plain", LogFace).show(entry(6, "卧龙先生", 90_000, "<color=#a03604>%s</color>抢夺了你的三级铁矿，被守军击退", ["<b>奉先</b>"]));
  at(page, "found", LogFace).show(
    entry(3, "锦帆甘兴霸", 400_000, "在<color=#a03604>%s</color>击败了守陵力士，与队友一同获得了丰厚的奖励", ["地宫二层"]),
  );
  showRewards(at(page, "listItem", List), { [yuanbao]: 60, 103000: 20, 103004: 3 });
}

/**
 * Shows the same five qualities twice: with one chance and an icon in `list`, and with a name and
 * two chances side by side in `both`.
 */
function showOdds(page: Node): void {
  const qualities = [2, 3, 4, 5, 8];
  // Both rows run parallel to `qualities`, and each adds up to 10,000, so 4667 stands for 46.67
  // percent. The 0 and the 333 at the end show a quality that one of the two draws can't give.
  const [normal, premium] = [
    [7000, 2000, 950, 50, 0],
    [1000, 4667, 3000, 1000, 333],
  ];
  const names = ["普通", "精英", "卓越", "传说", "无双"];
  fill(
    page,
    "list",
    OddsFace,
    qualities.map((quality, i) => ({ quality, chances: [premium[i]], icons: [ItemPto.getTable(TOKEN)!.icon] })),
  );
  fill(
    page,
    "both",
    OddsFace,
    qualities.map((quality, i) => ({ quality, name: names[i], chances: [normal[i], premium[i]] })),
  );
}

function showDraws(page: Node): void {
  // This page isn't opened through the dialog wrapper below, so it has to set up bag and clock
  // itself, before faces read them.
  bePlayer();
  countDown(at(page, "lblTime", RichText), NOW + 190_000, { text: (left) => `<color=#90ff5f>${TimeUtils.CD2Str(left)}</color>后活动结束` });
  // With a score of 24 the chest at 5 is taken, 10 and 20 are reached, and 50 and 100 are not.
  // Here the chests get items as well.
  showChests(page, 24, [5], [5, 10, 20, 50, 100], [yuanbao, 103000, TOKEN, 103011, 250007]);
  for (const [name, first] of [
    ["first", true],
    ["second", false],
  ] as const) {
    // Both bars have buttons of the same names, so the buttons are looked up below their bar and
    // not below the page.
    const bar = page.find(name)!;
    at(bar, "btn1", DrawFace).show({ cost: { id: TOKEN, amount: 1 }, free: first ? "本次免费" : "", withOwned: true });
    // Ten draws cost 10 of `TOKEN` while the bag holds 6, so this button shows a price that the
    // player can't pay.
    at(bar, "btn10", DrawFace).show({ cost: { id: TOKEN, amount: 10 }, withOwned: !first });
    at(bar, "btn1", DrawFace).red.active = first;
  }
  at(page, "tall", GiftFace).show({ name: "自选礼包", price: { by: "money", productId: "yuanbao_68" }, bought: 0, limit: 1 });
  showRewards(at(page, "chosen", List), { [TOKEN]: 20, 103011: 40 });
  const channel = ChatType.LEGION;
  const sender = { id: 1, uid: 7, name: "燕人张翼德", hostName: "", icon: "", avaFrame: 0, uSend: 1 };
  // The channel starts empty and the button follows it before the message comes in, so the text
  // takes the way of a new message.
  ChatPto.rpc_client_chat_init(channel, []);
  at(page, "btnChat", ChatFace).follow([channel], (message) => `[军团] ${message.name}：${chatWords(message, 14)}`);
  ChatPto.rpc_client_chat(channel, [
    { ...sender, channel, time: NOW, type: ChatMsgType.TEXT, message: "今晚八点攻城，都来！", msgArgs: "" },
  ]);
}

/** The families that rooms share, each in all its states; `clear` empties the page below a dialog. */
export function familyPages(clear: (below: Node) => void): Page[] {
  // Each key serves as page name, as end of the view name and as path of the prefab, so a new
  // dialog needs a prefab called like its key.
  const dialogs = { tasks: showTasks, gifts: showGifts, goods: showGoods, logs: showLogs, odds: showOdds };
  return [
    ...Object.entries(dialogs).map(([name, show]) => ({
      name,
      async show(below: Node) {
        clear(below);
        bePlayer();
        // The filler needs the node of the opened view, so it runs after `showView` has finished.
        // Only name and path differ from `CONTROLS`; the component stays the same.
        show((await ViewManager.Instance.showView({ ...CONTROLS, viewName: `Showroom_${name}`, path: name }))!);
      },
    })),
    { name: "draws", layout: "draws", show: showDraws },
  ];
}
