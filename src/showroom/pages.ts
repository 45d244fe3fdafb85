/*
 * Holds the table of the showroom's pages and the functions that fill them with sample data. A
 * page gets the root node of its layout, or of the kit, and shows its subject there or in a view
 * opened above it. The caller in `main.ts` waits for `show`, lets loads finish and game time pass,
 * and calls `end` before the next page comes. Layout nodes and ordinary views are removed by that
 * caller, so `end` is needed just for things that live elsewhere, such as music or cards on other
 * layers.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { AttItem } from "#core/widgets/att_item";
import type { RewardPreviewParams } from "#core/tips/capture_reward_pre_view";
import { CommonGameTap } from "#core/menus/common_game_tap";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { CommonTabItem } from "#core/menus/common_tab_item";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { FightTypeTapItem } from "#core/menus/fight_type_tap_item";
import { GeneralBagTap } from "#core/menus/general_bag_tap";
import { GeneralTapItem } from "#core/menus/general_tap_item";
import { MultiProgressBar } from "#core/widgets/multi_progress_bar";
import type { NoticeParams } from "#core/tips/notice_view";
import type { PageSelectOption } from "#core/menus/page_select_item";
import { PageSelectView } from "#core/menus/page_select_view";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { ResLoader } from "#core/resources/res_loader";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TextConfig } from "#core/catalogues/text_config";
import { TipsManager } from "#core/tips/tips_manager";
import { TypeTapItem } from "#core/menus/type_tap_item";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { app } from "#engine/scene/app";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import { Button, ButtonEvent } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { ItemBase } from "#items/icons/item_base";
import { familyPages } from "./family_pages";
import { CARD, CONTROLS, MENU } from "./menu";
import { showSlots } from "./slots";
import { rankPages } from "./rank_pages";

/** One page of the showroom; without a layout it lies over the kit. */
export interface Page {
  /**
   * Also the part of the address after `#` and the document's title. It must be unique, because
   * the first match is shown.
   */
  name: string;
  /**
   * Path of a prefab in the showroom bundle.
   */
  layout?: string;
  /**
   * A promise has to be returned, not dropped: the caller waits for it before it draws the page,
   * and reports its failure.
   */
  show?(page: Node): void | Promise<unknown>;
  /** Takes away what neither its layout nor the view manager does. */
  end?(): void;
  /** Seconds until there is something to see. */
  wait?: number;
}

/** Lets game time pass at once. */
export function pass(seconds: number): void {
  // Runs frames of a sixtieth of a second, so 0.3 seconds are 18 steps. A remainder still takes
  // one whole frame, since the loop goes on while more than zero is left.
  for (let frames = seconds * 60; frames > 0; frames--) app.step(1 / 60);
}

/**
 * Throws if the node is missing; a missing component shows up at the first use of the result.
 */
const part = <T extends Label | List | ProgressBar>(page: Node, path: string, type: new () => T): T => page.find(path)!.getComponent(type)!;

/** Presses the button of a drop-down or of an attribute's row. */
function press(owner: Node): void {
  // Emits the same event as a real click, with the button as argument, so the widget's own handler
  // does the opening.
  const node = owner.childByName("btnClick")!;
  node.emit(ButtonEvent.CLICK, node.getComponent(Button));
}

const TABS = ["全部", "宝箱", "材料", "碎片"];

/** Fills a row of tabs, whatever their kind; the second one is chosen. */
function fillTabs(list: List, render: (cell: Node, index: number) => void): void {
  // The order counts: the handlers are set first, then the count, and the selection last, when the
  // list has a second tab to choose.
  list.onRender = render;
  list.onSelect = () => {};
  list.count = TABS.length;
  list.selectedIndex = 1;
}

function showKit(page: Node): void {
  page.find("frame")!.getComponent(CommonPopupBg1)!.setTitle("背 包");
  // The flag is true for all tabs but the last, the same rule that `showTabs` expresses with
  // `last`.
  fillTabs(part(page, "tabs", List), (cell, i) => cell.getComponent(CommonTabItem)!.updateData(TABS[i]!, i < 3));
  const items = [
    [103004, 12],
    [101001, 900],
    [102000, 56],
    [101000, 3260],
    [250007, 8],
    [103011, 30],
  ] as const;
  // The position in the array picks the node, from `item0` to `item5`, so a further item needs a
  // further node in the layout.
  for (const [i, [id, count]] of items.entries()) page.find(`item${i}`)!.getComponent(ItemBase)!.updateData(id, count);
  // Matches the label below: 120 of 200 is 0.6.
  part(page, "barExp", ProgressBar).progress = 0.6;
  part(page, "lblExp", Label).text = "120/200";
  for (const name of ["red", "redUse"]) page.find(name)!.active = true;
}

/** The kit's main screen without its window, for pages that bring their own. */
function showScenery(page: Node): void {
  // Hiding is enough and nothing has to show these nodes again, because each page gets a freshly
  // instantiated layout.
  for (const name of ["panel", "toast", "btnHelp"]) page.childByName(name)!.active = false;
}

function showMenu(below: Node): Promise<unknown> {
  showScenery(below);
  // The tab for category 12 in the menu is bound to this dot, so it has something to show when the
  // window opens.
  setDot(RedDotConfig.TREASURE, true);
  return ViewManager.Instance.showView(MENU);
}

/** Tips start where the kit has its title. */
function showKitBelowTips(page: Node): void {
  showKit(page);
  for (const name of ["nodeTitle", "btnClose"]) page.find(name)!.active = false;
}

function showTabs(page: Node): void {
  // Gives the dot that is bound to the last tab of the `picture` row a count to show.
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.MAIL, 12);
  // The rows share the name `itemTap`, so each list is searched below the node of its kind.
  const list = (name: string): List => part(page.find(name)!, "itemTap", List);
  const last = TABS.length - 1;
  fillTabs(list("box"), (cell, i) => cell.getComponent(CommonTabItem)!.updateData(TABS[i]!, i < last));
  fillTabs(list("text"), (cell, i) => cell.getComponent(CommonGameTap)!.updateData(TABS[i]!, i < last, 150, i === 0));
  fillTabs(list("paper"), (cell, i) => cell.getComponent(GeneralBagTap)!.updateData(TABS[i]!, i < last, i === 0, 150));
  // Pictures and words alternate: tabs 0 and 2 get the icons ending in 01 and 03, tabs 1 and 3 get
  // text. The last tab, which carries the dot, is therefore one with text.
  fillTabs(list("picture"), (cell, i) => {
    const tab = cell.getComponent(FightTypeTapItem)!;
    if (i % 2) tab.updateLabelDate(TABS[i]!, 150);
    else tab.updateDate(`icon_common_sx0${i + 1}`, "common/atlas/common", 150, i === 0);
    if (i === last) tab.bindRed(RedDotConfig.MAIL, 99);
  });
  // Asks for `tab01` to `tab04` in the atlas that `main.ts` puts into the cache at the start,
  // before the first page is shown.
  fillTabs(list("type"), (cell, i) => cell.getComponent(TypeTapItem)!.updateDate(`tab0${i + 1}`, "showroom/atlas/tabs", 150, i === 0));
  fillTabs(list("icon"), (cell, i) =>
    cell
      .getComponent(GeneralTapItem)!
      .updateData(TABS[i]!, ["icon_bag", "icon_chest", "icon_wood", "icon_gem"][i], "common/atlas/icons", i === 0, i < last),
  );
}

function showLists(page: Node): void {
  // Keeps ids such as 103004 and 103011. At least one has to be left, since the cells below take a
  // remainder by the length of this list.
  const goods = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_ITEMS) ?? {}).filter((id) => id.startsWith("1030"));
  const outer = part(page, "outer", List);
  // Sets the whole row from its index, including a new inner renderer, because that one depends on
  // the index of the outer row.
  outer.onRender = (row, i) => {
    part(row, "lblName", Label).text = `第${i + 1}章奖励`;
    const inner = part(row, "inner", List);
    // Each row starts three goods further than the one above, and the remainder leads back to the
    // beginning at the end of the goods. Amounts rise by 10 from cell to cell.
    inner.onRender = (cell, j) => cell.getComponent(ItemBase)!.updateData(goods[(i * 3 + j) % goods.length]!, 10 * (j + 1));
    // Gives 4, 6, 8, 10 and 12 cells and then starts over, so rows of different length follow each
    // other.
    inner.count = 4 + (i % 5) * 2;
  };
  // Set last, when the renderer is ready.
  outer.count = 30;
}

/**
 * Returns the opened dialog, not the kit below it, so that other pages can go on and press
 * something in it.
 */
async function showControls(below: Node): Promise<Node> {
  showScenery(below);
  const page = (await ViewManager.Instance.showView(CONTROLS))!;
  // Mixes options with a colour, one without and one with a lock, so that each look appears in the
  // opened list.
  const options: PageSelectOption[] = [
    { str: "稀有", color: "#79b2ff" },
    { str: "无双", color: "#be96ff" },
    { str: "传说", color: "#eb9b54" },
    { str: "未选择" },
    { str: "连开十次", lockType: 1, lock: 5 },
  ];
  const selects = [0, 1, 2, 3].map((i) => page.find(`select${i}`)!.getComponent(PageSelectView)!);
  const fold = page.find("btnPage")!.getComponent(Button)!;
  // One button serves all four drop-downs, so a click on it folds up whichever is open.
  fold.node.on("click", () => {
    for (const select of selects) select.setArrow(false);
  });
  for (const [i, select] of selects.entries()) {
    select.setSelectHandler(null, () => {}, fold);
    // The first drop-down gets -1, which is no index of an option; the other three get 0, 1 and 2
    // and so differ in text and colour.
    select.setInfos(options, i - 1);
  }
  // Numbers and finished texts are both accepted as `num`. Just the third row has a description,
  // which the page `description` opens through `att2`.
  const rows = [
    { name: "攻击", num: 12840 },
    { name: "防御", num: "+5%", color: "#3f7a2c" },
    { name: "暴击伤害", num: "150%", color: "#ffd25e", desc: "暴击时造成的伤害倍率，对建筑无效。每级提高5%，最高提高至300%。" },
  ];
  for (const [i, row] of rows.entries()) page.find(`att${i}`)!.getComponent(AttItem)!.updateData(row);
  const bars = page.find("barBoth")!.getComponent(MultiProgressBar)!;
  bars.setBarLength(412);
  bars.updateProgress(0.8, 0.35);
  // What folds open lies over what follows it.
  page.find("selects")!.siblingIndex = Number.POSITIVE_INFINITY;
  return page;
}

/** So that the largest and the smallest ones fit their cell too. */
const EFFECT_SCALES = [
  [/_ck2_/, 0.33],
  [/_(kuang|quan|tihuan|huang)/, 0.9],
] as const;

async function showEffects(page: Node): Promise<void> {
  // Paths come with their folder in front. It is cut off here, so that a slash left in the name
  // marks a subfolder, which the filter below relies on.
  const paths = (await loadBundle("res")).list("effect", "prefab").map((path) => path.replace("effect/", ""));
  // The folders hold the battle's effects, which only a battle can play.
  const names = paths.filter((name) => !name.includes("/"));
  const list = part(page, "list", List);
  list.onRender = (cell, i) => {
    // The prefix is dropped for the label alone; the effect itself is still asked for by its full
    // name.
    part(cell, "lblName", Label).text = names[i]!.replace("tx_ui_", "");
    const place = cell.find("place")!;
    // The first pattern that fits decides, so a name with both `_ck2_` and `_kuang` gets 0.33.
    // Names that fit none get 0.45.
    place.scale = EFFECT_SCALES.find(([kind]) => kind.test(names[i]!))?.[1] ?? 0.45;
    EffectManager.Instance.showEft(names[i]!, 0, null, EffectType.ACTION, place);
  };
  list.count = names.length;
}

function showSounds(page: Node): void {
  // Pairs of key and clip in the order of the catalogue; the renderer and the selection use the
  // same index into them.
  const clips = Object.entries(AudioConfig);
  const list = part(page, "list", List);
  list.onRender = (cell, i) => {
    const [key, clip] = clips[i]!;
    part(cell, "lblName", Label).text = key.toLowerCase().replaceAll("_", " ");
    part(cell, "lblClip", Label).text = clip;
  };
  list.onSelect = (_cell, i) => {
    const clip = clips[i]![1];
    // The beginning of the clip's name decides: `bgm` clips go to the music player, the others are
    // played as sounds.
    if (clip.startsWith("bgm")) AudioManager.ins.playMusic(clip, true);
    else AudioManager.ins.playSound(clip);
  };
  list.count = clips.length;
}

function stopSounds(): void {
  // The page doesn't remember what was chosen, so each clip of the catalogue is stopped by name
  // when the page ends.
  for (const clip of Object.values(AudioConfig)) AudioManager.ins.stopMusic(clip);
}

/** The cards that lie on the layers of the screen. */
const cards: Node[] = [];

async function showLayers(): Promise<void> {
  // Wraps the callback in a promise, so that a failed load rejects and ends up with the caller of
  // the page.
  const prefab = await new Promise<PrefabAsset>((resolve, reject) => {
    ResLoader.load("showroom", "card", "prefab", (error, asset) => (error ? reject(error) : resolve(asset)));
  });
  // The layers are siblings, so the parent of the dialog layer gives access to the others by name.
  const canvas = ViewManager.Instance.dialogNode.parent!;
  // This card is opened as a real view and not just added to its layer, because the dark mask
  // comes with the view.
  const dialog = (await ViewManager.Instance.showView(CARD))!;
  // The keys are the node names of the layers, and their order gives the number on each card. It
  // isn't read from the scene, so it has to follow the order of the layers there.
  const texts: Record<string, string> = {
    content: "全屏界面",
    dialog: "弹窗",
    guide: "引导",
    loading: "加载",
    topNode: "公告",
    tips: "飘字",
    force: "战力变化",
  };
  // The seven cards run from -138, 430 for the first to 138, -458 for the last.
  for (const [i, [name, text]] of Object.entries(texts).entries()) {
    const card = name === "dialog" ? dialog : canvas.childByName(name)!.addChild(instantiate(prefab));
    // The dialog's card is left out, since the view manager closes it with the other views;
    // destroying it in `end` as well would interfere with that.
    if (card !== dialog) cards.push(card);
    // Stairs, so that each card covers the foot of the one below.
    card.setPosition(-138 + i * 46, 430 - i * 148);
    part(card, "lblName", Label).text = `第${i + 1}层 ${name}`;
    part(card, "lblText", Label).text = text;
  }
}

const reward: RewardPreviewParams = {
  title: "日常活跃度达到60可领取",
  reward: { 101000: 50, 101001: 20000, 103000: 10, 103003: 5 },
  status: 1,
};
/**
 * Each string becomes one line of the text, and the empty ones leave a gap between the sections.
 */
const notice: NoticeParams = {
  text: [
    "亲爱的主公：",
    "　　服务器将于<color=#a03604>今日 23:00</color> 进行例行维护，预计需要一小时，期间无法登录游戏。",
    "",
    "<color=#985a3c>【更新内容】</color>",
    "1. 群雄争霸开启新赛季，段位奖励提升。",
    "2. 驯马场新增名驹“爪黄飞电”。",
    "3. 军团红包每日可领取次数增加。",
    "4. 优化锻造台自动开箱的筛选条件。",
    "",
    "<color=#985a3c>【维护补偿】</color>",
    "　　维护结束后，将通过邮件发放<color=#a03604>元宝 x200</color>，请主公及时领取。",
  ].join("\n"),
  params: "https://example.com/",
};

/**
 * The arrow keys follow this order, and the first page is also shown when the address names none.
 * `showScenery` is handed to the page families as an argument, so `family_pages.ts` needs nothing
 * but a type from here.
 */
export const pages: Page[] = [
  { name: "kit", show: showKit },
  {
    name: "confirm",
    // The comma runs both calls in turn and returns the result of the second, so the dialog opens
    // above a kit that is already filled.
    show: (page) => (
      showKit(page),
      SureTipView.openSureTip({
        text: "是否花费<color=#a03604>50元宝</color>立即刷新商店？",
        tipsStr: "今日还可刷新3次",
        showTickKey: "showroom",
      })
    ),
  },
  {
    name: "message",
    // A dialog with a single button and no close button, in contrast to the one before.
    show: (page) => (
      showKit(page),
      SureTipView.openSureTip({
        title: "网络异常",
        text: "与服务器的连接已断开，\n请检查网络后重新登录。",
        btnCount: 1,
        hideCloseBtn: true,
        showMask: true,
        sureStr: "重新登录",
      })
    ),
  },
  {
    name: "toasts",
    // The four tips are requested at once; the wait of 1.05 seconds gives them 63 frames to appear
    // before the page is drawn.
    show(page) {
      showKitBelowTips(page);
      for (const text of ["道具不足", "等级达到20级开启", "<color=#90ff5f>领取成功</color>", "冷却中，请稍后再试"])
        TipsManager.Instance.showTips(text);
    },
    wait: 1.05,
  },
  {
    name: "gains",
    // Shows gained items and the change of force together, so both kinds of tips can be seen at
    // the same time.
    show(page) {
      showKitBelowTips(page);
      TipsManager.Instance.showItemTips([
        { id: 101000, amount: 50 },
        { id: 101001, amount: 20000 },
      ]);
      TipsManager.Instance.showForceTips(3482190, 12840);
    },
    wait: 0.6,
  },
  { name: "menu", show: showMenu },
  { name: "tabs", layout: "tabs", show: showTabs },
  { name: "lists", layout: "lists", show: showLists },
  { name: "slots", layout: "slots", show: showSlots },
  { name: "controls", show: showControls },
  {
    name: "dropdown",
    // `showControls` has to finish first, because the drop-down gets its handler and options
    // there.
    async show(below) {
      const page = await showControls(below);
      press(page.find("select1")!);
    },
  },
  { name: "reward", show: (page) => (showScenery(page), ViewManager.Instance.showView(ViewConfig.CAPTURE_REWARD_PRE, reward)) },
  { name: "rules", show: (page) => (showKit(page), ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.MATCH)) },
  { name: "notice", show: (page) => (showScenery(page), ViewManager.Instance.showView(ViewConfig.NOTICE, notice)) },
  {
    name: "description",
    async show(below) {
      const page = await showControls(below);
      // Once the dialog has risen into its place.
      pass(0.3);
      // The third row is the one with a description to open.
      press(page.find("att2")!);
    },
  },
  ...familyPages(showScenery),
  { name: "effects", layout: "effects", show: showEffects, wait: 0.3 },
  ...rankPages(showScenery),
  { name: "sounds", layout: "sounds", show: showSounds, end: stopSounds },
  {
    name: "waiting",
    show: (page) => (showScenery(page), ViewManager.Instance.showWaittingView()),
    wait: 0.6,
    // Pairs with the call in `show`, so that the waiting view doesn't stay above the next page.
    end: () => ViewManager.Instance.closeWaittingView(),
  },
  {
    name: "layers",
    show: (page) => (showScenery(page), showLayers()),
    end() {
      // `splice(0)` empties the shared array while handing out its cards, so a second visit starts
      // with none and no card is destroyed twice.
      for (const card of cards.splice(0)) card.destroy();
    },
  },
];
