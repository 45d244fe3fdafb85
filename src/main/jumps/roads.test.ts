import { expect, test } from "vitest";
import { openEvents } from "#activities/entrance/entrance_rows";
import { ShopType, type ViewEntry, ViewConfig, viewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { ViewManager } from "#core/views/view_manager";
import { timeOf } from "#draws/hub/challenges";
import { List } from "#engine/lists/list";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { ItemCategory } from "#items/item_const";
import type { ItemRow } from "#items/tables/items";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { MissionUtils } from "#missions/mission_utils";
import market from "#server/features/shop/market";
import { postLine } from "#server/features/social/channels";
import { EVENT_NAMES, EVENTS } from "#server/world/events";
import { MarketPto } from "#shop/market/market_pto";
import { welfareTabs } from "#shop/welfare_hub/welfare_tabs";
import { ChatType } from "#social/chat/chat_const";
import { shownBelow, useGame } from "#tests/game";
import { Monkey } from "#tests/playing/monkey";
import type { ButtonEntry } from "../hall/button_item";
import type { ModeInfo } from "../modes/copy_item";
import { ModeListView } from "../modes/mode_list_view";
import type { LimitChallengeRow } from "../modes/tables/limit_challenge";
import { SysOpenPto } from "../preview/sys_open_pto";
import { JumpViewUtils } from "./jump_view_utils";

const game = useGame({ player: "veteran" });

/** The forge lies on the main screen. */
const HOME = "main";
/** Where openers lead: a view, and its tab if it has some. Others need only lead away from the main screen. */
const PLACES: Record<string, string> = {
  gotoPass: "PassView",
  goToCapture: "CaptureView",
  goToPvpMatch: "PvpMatch",
  goToBuilding: "MilitaryView",
  gotoGeneral: "GeneralView 武将",
  gotoTreasure: "TreasureMenuView 宝物",
  gotoPassOnhook: "PassOnhookView",
  gotoShop: "WelfareView 黑市",
  gotoActivity: "ActivityView 超值礼包",
  gotoSign: "WelfareView 签到",
  gotoMine: "Mine",
  gotoBoxLv: "BoxLvView",
  gotoMission: "MissionView",
  gotoNewPeople: "NewPeopleGiftView",
  gotoCZGift: "ActivityCzView",
  gotoMonthCard: "MonthCardView",
  gotoZsCard: "MonthCardView",
  gotoHorseCatch: "HorseCatchView",
  gotoHorseOnhook: "HorseOnhookView",
  // It never opens.
  gotoTrial: "等级达到9999级开启",
  gotoHorseStrength: "GeneralView 坐骑",
  gotoPrintUp: "SealMain2",
  gotoForge: HOME,
  gotoTalent: "GeneralTalentView 天赋",
  gotoGift: "GiftRecView ￥6",
  gotoTreasureRecruit: "TreasureMenuView 鉴宝",
  gotoZhanFa: "GeneralTalentView 研究",
  gotoLegionRedPack: "LegionRedPacketView",
  gotoDefense: "DefensePavilionView",
  gotoManeuver: "ManeuverView",
  gotoTrialMJ: "TrialMingjiangView",
  gotoAlienInvade: "AlienInvadeView",
  goToRecurit: "RecruitView",
  gotoLegionBrawl: "LegionBrawlView",
  gotoDungeon: "DungeonView",
  gotoAdventure: "AdventureView",
  gotoQuickHook: "PassOnhookGetView",
  gotoLegionShop: "LegionShopView",
  gotoPassRank: "RankView",
  launchOpenDBDB: "ActDrawView 达标",
  launchOpenBLCB: "MillionForgeMenuView 炼兵",
  launchOpenQF: "ActTalentMenuView 祈福",
  launchOpenDB: "ActComplianceView 达标",
  launchOpenSWJG: "DefensePavilionView",
  launchOpenTFYZ: "YizhuPassView",
  launchOpenYW: "ManeuverView",
  launchOpenMJSL: "TrialMingjiangView",
  launchOpenMZRQ: "AlienInvadeView",
  launchOpenQXZB: "PvpMatch",
  launchOpenWK: "Mine",
  launchOpenDGTB: "DungeonView",
};

const views = (): ViewManager => ViewManager.Instance;
const rowsOf = <T>(table: string): [id: number, row: T][] =>
  Object.entries(views() && (TableManager.Instance.getWholeTable(table as never) as unknown as Record<string, T>)).map(([id, row]) => [
    Number(id),
    row,
  ]);

/** The newest view and its chosen tab. */
function place(): string {
  const view = views().getTopView()!;
  const tabs = shownBelow(view.node).flatMap((node) => {
    const list = /tap/i.test(node.name) ? node.getComponent(List) : null;
    const cell = list && list.selectedIndex >= 0 ? list.cellAt(list.selectedIndex) : null;
    return cell ? game.text(cell).split("\n").slice(0, 1) : [];
  });
  return [view.viewInfo!.viewName, tabs.filter(Boolean).at(-1)?.replaceAll(" ", "")].filter(Boolean).join(" ");
}

/** Follows a road: what opened at its end, or else the reason why not. */
async function follow(go: () => unknown): Promise<string> {
  const before = place();
  game.toasts.length = 0;
  go();
  await game.play(0.5);
  const end = place();
  return end === before && game.toasts.length ? game.toasts.join() : end;
}

async function setPhase(phase: string): Promise<void> {
  for (const event of EVENT_NAMES) if (phase in EVENTS[event].phases) game.server.setPhase(event, phase as never);
  await game.play(1);
  await game.toMain();
}

const REFUSAL = /开启$|未开启$|^请先|上限$/;

const arrives = (opener: string, end: string): boolean => (opener in PLACES ? end === PLACES[opener] : end !== HOME && !REFUSAL.test(end));

const JUMPS = [
  [TableConfig.INFO_JUMP, false],
  [TableConfig.INFO_LAUNCH_JUMP, true],
] as const;

test("every row of the jump tables leads to its screen, and taps lead back", async () => {
  // The raid runs in the evening.
  await game.command("$raid 1800");
  await game.toMain();
  const strays: string[] = [];
  for (const [table, launch] of JUMPS) {
    for (const [id, { funName }] of rowsOf<{ funName: string }>(table)) {
      const end = await follow(() => JumpViewUtils.gotoView(id, launch));
      if (!arrives(funName, end)) strays.push(`${id} ${funName}: ${end}`);
      await new Monkey(game, 1).goHome();
    }
  }
  expect(strays).toEqual([]);
});

test.each<{ player?: "newcomer"; phase?: string }>([{ player: "newcomer" }, { phase: "before" }, { phase: "over" }])(
  "what is closed says why and stays away: $player $phase",
  async ({ player, phase }) => {
    if (player) await game.beginAs(player);
    if (phase) await setPhase(phase);
    const strays: string[] = [];
    for (const [table, launch] of JUMPS) {
      for (const [id, { funName }] of rowsOf<{ funName: string }>(table)) {
        const end = await follow(() => JumpViewUtils.gotoView(id, launch));
        // Links into the game keep silent about what is closed.
        if (!arrives(funName, end) && !(launch ? end === HOME : REFUSAL.test(end))) strays.push(`${id} ${funName}: ${end}`);
        await game.toMain();
      }
    }
    expect(strays).toEqual([]);
  },
);

/** Where the missions of a type can be read: the view, what is tapped there, and the list. */
const TASKS: Partial<Record<Mission_Type, [ViewEntry, { tab?: string; params?: unknown }?]>> = {
  [Mission_Type.DAILY_TASK]: [ViewConfig.MISSION_VIEW],
  [Mission_Type.WEEK_TASK]: [ViewConfig.MISSION_VIEW, { tab: "itemTap/1" }],
  [Mission_Type.ZHZS_TASK]: [ViewConfig.START_UP],
  [Mission_Type.MILLION_FORGE_TASK]: [ViewConfig.MILLION_FORGE_MENU],
  [Mission_Type.GUY_HUNT_ACTIVE_TASK]: [ViewConfig.GUY_HUNT_MENU, { tab: "itemTap/1" }],
  [Mission_Type.TREA_HUNT_ACTIVE_TASK]: [ViewConfig.TREA_HUNT_MENU, { tab: "itemTap/1" }],
  [Mission_Type.WAR_SIMULATE_ACTIVE_TASK]: [ViewConfig.WAR_SIMULATE_MENU, { tab: "itemTap/1" }],
  [Mission_Type.FENGJIN_TASK]: [ViewConfig.FENGJIN, { tab: "itemTap/1" }],
  [Mission_Type.ACT_TALENT_TASK]: [ViewConfig.ACT_TALENT_MENU, { tab: "itemTap/1" }],
  [Mission_Type.ACT_HORSE_TASK]: [ViewConfig.ACT_HORSE_MENU, { tab: "itemTap/1" }],
  [Mission_Type.ACT_TKT_TASK]: [ViewConfig.WELFARE, { tab: "act_tkt_menu_view/itemTap/1", params: { selectType: 4 } }],
  [Mission_Type.PJZJ_TASK]: [ViewConfig.ACT_PJZJ, { tab: "itemTap/1" }],
  [Mission_Type.BHHM_MISSIPN]: [ViewConfig.LEGION_BHHM_MISSION],
};

test("a task's button leads to where the deed is done", async () => {
  const types = new Set(rowsOf<{ type: Mission_Type; jumpId?: number }>("info_mission").flatMap(([, row]) => (row.jumpId ? row.type : [])));
  const strays: string[] = [];
  for (const type of types) {
    const [entry, { tab, params } = {}] = TASKS[type] ?? [];
    if (!entry) throw new Error(`Where are the missions of type ${type}?`);
    const enter = async (): Promise<void> => {
      await game.toMain();
      await game.open(entry, params);
      if (tab) game.tap(game.cell(tab.slice(0, -2), Number(tab.at(-1))));
      await game.play(0.3);
    };
    await enter();
    const jumps = new Map(
      MissionPto.getMissionList(type).map((mission) => [MissionUtils.getMissionDesc(mission.id), mission.getConfig().jumpId]),
    );
    // One that closes the list, and one that lets it stay.
    const wanted = new Set([undefined, 1]);
    for (let i = 0; wanted.size && i < game.get("list").getComponent(List)!.count; i++) {
      const cell = game.cell("list", i);
      const button = shownBelow(cell).find(({ name }) => name === "btnGo");
      const deed = game.text(cell).split("\n")[0]!;
      const row = TableManager.Instance.getTable(TableConfig.INFO_JUMP, jumps.get(deed) ?? 0);
      if (button && !row) strays.push(`${Mission_Type[type]} ${deed} names no jump`);
      if (!button || !row || !wanted.delete(row.isStayView)) continue;
      const end = await follow(() => game.tap(button));
      if (!arrives(row.funName, end)) strays.push(`${Mission_Type[type]} ${deed}: ${end}`);
      await enter();
    }
    if (wanted.size === 2) strays.push(`${Mission_Type[type]} has no button`);
  }
  expect(strays).toEqual([]);
});

test("whatever data names a jump, the jump is there", () => {
  const ways = new Set(rowsOf(TableConfig.INFO_JUMP).map(([id]) => id));
  const lost: string[] = [];
  for (const [table, rows] of TableManager.Instance["list"]) {
    for (const [id, row] of Object.entries(rows)) {
      const {
        jumpId,
        showView,
        source = [],
        fail_go = [],
      } = row as { jumpId?: number; showView?: number; source?: number[]; fail_go?: number[] };
      for (const way of [jumpId, showView, ...source, ...fail_go]) if (way && !ways.has(way)) lost.push(`${table} ${id}: ${way}`);
    }
  }
  expect(lost).toEqual([]);
});

const CHALLENGES: Record<string, string> = {
  YZ: "YizhuPassView",
  JTJS: "LegionBattleMain",
  LEGION_BRAWL: "LegionBrawlView",
  DGTB: "DungeonView",
};

const TIMED = "本服冲榜 送2024抽 披荆斩棘 八荒会盟".split(" ");

test.each<{ player?: "newcomer"; phase?: string; has: string[]; lacks?: string[] }>([
  { has: [..."点将 首充 签到 超值礼包 福利 活动 限时挑战 日程 诸侯之始 每日福利 推送礼包 限时礼遇".split(" "), ...TIMED] },
  { phase: "over", has: ["点将", "活动", "限时挑战", "日程"], lacks: TIMED },
  { player: "newcomer", has: ["点将"], lacks: ["签到", "福利", ...TIMED] },
])("the main screen's lists lead on or say what is missing: $player $phase", async ({ player, phase, has, lacks = [] }) => {
  if (player) await game.beginAs(player);
  if (phase) await setPhase(phase);
  const strays: string[] = [];
  const check = async (what: string, cell: Node, ...ends: string[]): Promise<void> => {
    const end = await follow(() => game.tap(cell));
    if (!ends.includes(end.split(" ")[0]!)) strays.push(`${what}: ${end} in place of ${ends}`);
    await game.toMain();
  };
  const buttons = () => (MagicBoxPto.list as ButtonEntry[]).filter(({ unLock }) => unLock);
  const names = new Set(buttons().map(({ btnName }) => btnName));
  expect([has.filter((name) => !names.has(name)), lacks.filter((name) => names.has(name))]).toEqual([[], []]);
  for (const [i, { btnName, toView }] of buttons().entries())
    await check(btnName, game.cell("rightList", i), toView?.viewName ?? "LegionBhhmView");

  for (const hub of [ViewConfig.COPY, ViewConfig.LINGDI, ViewConfig.LILIAN]) {
    const { modes } = (await game.open(hub)).getComponent(ModeListView as never) as unknown as { modes: readonly ModeInfo[] };
    for (const [i, { lock, toView }] of modes.entries()) {
      await game.open(hub);
      await check(lock, game.cell("list", i), Tools.openLock(lock) || toView.viewName);
    }
  }
  for (const [, row] of rowsOf<LimitChallengeRow>("info_limit_challenge")) {
    const list = (await game.open(ViewConfig.LIMIT_CHALLENGE_VIEW)).find("list")!.getComponent(List)!;
    const cells = Array.from({ length: list.count }, (_, i) => () => game.cell("list", i));
    const cell = cells.find((cell) => game.text(cell()).startsWith(row.name))!;
    const lock = Tools.openLock(row.unlock);
    await check(
      row.name,
      cell().find("btnGo")!,
      lock || (timeOf(row).isOpen ? CHALLENGES[row.unlock]! : "挑战还未开始"),
      CHALLENGES[row.unlock]!,
    );
  }
  for (const [i, { table }] of openEvents().entries()) {
    await game.open(ViewConfig.ACTIVITY_ENTRANCE);
    await check(table.name, game.cell("list", i).find("btnGo")!, viewEntry(table.entrance)!.viewName);
  }
  expect(strays).toEqual([]);
});

test("the schedule says for each day what can be entered then", async () => {
  const events = TableManager.Instance.getWholeTable(TableConfig.INFO_PREDICTION)!;
  const buttons: Record<string, string> = { 夺宝奇兵: "送2024抽" };
  const buttonOf = (event: string): string => buttons[event] ?? event.replace(/^..达标/, "达标");
  const scheduled = new Set(Object.values(events).map(({ desc }) => buttonOf(desc)));
  // In the evening, when the raid runs.
  await game.jump({ hours: 8, minutes: 5 });
  for (let day = 0; day < 14; day++) {
    await game.jump({ days: 1 });
    SysOpenPto.rpc_server_prediction_info();
    await game.play(0.1);
    const { curDay, predictionList } = SysOpenPto;
    const running = predictionList.filter(({ startDay, endDay }) => startDay <= curDay && curDay <= endDay);
    const announced = new Set(running.map(({ id }) => buttonOf(events[id]!.desc)));
    const open = [
      ...openEvents().map(({ table }) => table.name),
      ...(MagicBoxPto.list as ButtonEntry[]).map(({ btnName }) => btnName),
      // This tab stays until the next login.
      ...welfareTabs().flatMap(({ iconTitle }) => (iconTitle === "点券翻倍" && !announced.has(iconTitle) ? [] : iconTitle!)),
      ...rowsOf<LimitChallengeRow>("info_limit_challenge").flatMap(([, row]) => (timeOf(row).isOpen ? row.name : [])),
    ];
    expect([day, [...announced].sort()]).toEqual([day, open.filter((name) => scheduled.has(name)).sort()]);
  }
});

test("who can't do what an event is about finds it neither in the schedule nor among the events", async () => {
  await game.beginAs("newcomer");
  const closed = ["研究达标", "鉴宝达标"];
  const events = TableManager.Instance.getWholeTable(TableConfig.INFO_PREDICTION)!;
  const announced = () => new Set(SysOpenPto.predictionList.map(({ id }) => events[id]!.desc));
  await game.command("$level 12");
  await game.jump({ days: 1 });
  expect([...announced()]).toEqual(["点将达标", "点券翻倍"]);
  await game.command("$level 45");
  await game.command("$mission 225");
  await game.jump({ days: 2 });
  expect([announced().has("套索达标"), closed.filter((name) => announced().has(name))]).toEqual([true, []]);
  // Tactics open on the fifth day.
  await game.jump({ days: 1 });
  expect(closed.filter((name) => announced().has(name))).toEqual(["研究达标"]);
});

/** What each place gives: the tables that name its items, and the items that only the server's rules name. */
const STOCKS: Record<string, { tables?: RegExp; rules?: number[]; shop?: ShopType }> = {
  gotoPass: { tables: /^info_pve_(pass|chapter)$/ },
  goToCapture: { tables: /^info_pvp_/, rules: [104000, 108002] },
  goToPvpMatch: { tables: /^info_match_/, rules: [108001] },
  gotoTreasure: { tables: /^info_treasure$/ },
  gotoPassOnhook: { tables: /^info_pve_(pass|chapter)$/ },
  gotoShop: { shop: ShopType.SECRET_ID },
  gotoActivity: { tables: /^info_(ios_iap|cz_gift|gift_optional)$/ },
  gotoSign: { tables: /^info_sign_daily/ },
  gotoMine: { tables: /^info_(mine_misc|ios_iap)$/ },
  gotoMission: { tables: /^info_(mission|mission_misc)$/, rules: [108004, 108005] },
  gotoHorseCatch: { tables: /^info_horse$/ },
  gotoHorseOnhook: { tables: /^info_horse_hook_misc$/ },
  gotoHorseStrength: { tables: /^info_horse_misc$/ },
  gotoPrintUp: { tables: /^info_print$/ },
  gotoForge: { tables: /^info_(box_sell_rand_reward|maneuver_misc)$/, rules: [101001, 102000] },
  gotoTreasureRecruit: { tables: /^info_treasure_recruit$/ },
  gotoZhanFa: { tables: /^info_zhanfa_/, rules: [103201] },
  gotoDefense: { tables: /^info_defence_war_/ },
  gotoManeuver: { tables: /^info_maneuver_/ },
  gotoTrialMJ: { tables: /^info_trial_mingjiang_/ },
  gotoAlienInvade: { tables: /^info_alien_invade_/ },
  goToRecurit: { tables: /^info_(recruit|generals$)/, rules: [200101] },
  gotoDungeon: { tables: /^info_dungeon_/ },
  gotoAdventure: { tables: /^info_adventure_place$/ },
  gotoLegionShop: { shop: ShopType.LEGION_ID },
};

test("the places that an item names have it, and the sources window leads there", async () => {
  const tables = [...TableManager.Instance["list"]].map(([name, rows]) => [name, JSON.stringify(rows)] as const);
  const stocks = new Map<string, Set<number>>();
  for (const [place, { tables: named, rules = [], shop }] of Object.entries(STOCKS)) {
    const numbers = tables.flatMap(([name, text]) => (named?.test(name) ? (text.match(/\d{6}/g) ?? []) : [])).map(Number);
    // The black market shows another choice each time.
    for (let restock = 0; shop && restock < 12; restock++) {
      MarketPto.rpc_server_market_update(shop);
      game.step();
      numbers.push(
        ...game.player
          .of(market)
          .get(shop)!
          .products.map(({ reward }) => reward.id),
      );
    }
    stocks.set(place, new Set([...numbers, ...rules]));
  }
  const faults: string[] = [];
  const untried = new Map<number, { item: number; row: number }>();
  for (const [item, { name, category, source = [] }] of rowsOf<ItemRow>("info_items")) {
    for (const [row, way] of source.entries()) {
      const place = TableManager.Instance.getTable(TableConfig.INFO_JUMP, way)!.funName;
      const isForged = place === "gotoForge" && category === ItemCategory.shenbing;
      if (!isForged && !stocks.get(place)?.has(item)) faults.push(`${item} ${name} is not to be had by ${place}`);
      if (!untried.has(way)) untried.set(way, { item, row });
    }
  }
  for (const [way, { item, row }] of untried) {
    await game.open(ViewConfig.GAIN_VIEW, item);
    const end = await follow(() => game.tap(game.cell("item_get_gain/list", row).find("btnGo")!));
    const place = TableManager.Instance.getTable(TableConfig.INFO_JUMP, way)!.funName;
    if (!arrives(place, end)) faults.push(`${item} ${place}: ${end}`);
    await game.toMain();
  }
  expect(faults).toEqual([]);
});

/** Touches the first shown link with this parameter. */
function tapLink(param: string): void {
  for (const node of shownBelow(app.root)) {
    const text = node.getComponent(RichText);
    if (!text?.text.includes(param)) continue;
    const { x, y, width, height } = node.worldRect;
    for (let at = 0; at * 100 < width * height; at++) {
      const columns = Math.ceil(width / 10);
      const point = { x: x + 5 + (at % columns) * 10, y: y + 5 + Math.floor(at / columns) * 10 };
      if (text.linkAt(node.toLocal(point))?.param === param) return game.tapAt(point.x, point.y);
    }
  }
  throw new Error(`No link "${param}" is shown:\n${game.text()}`);
}

test("the links of every chat template lead on, and old ones say what has become of them", async () => {
  const read = async (template: number, links: object, param: string): Promise<string> => {
    postLine(game.player, ChatType.WORLD, { template, values: ["甲", "乙"], links: { ...links } });
    await game.open(ViewConfig.CHAT);
    game.tap("本服");
    await game.play(0.3);
    const end = await follow(() => tapLink(param));
    await game.toMain();
    return end;
  };
  const ends: Record<string, string> = { uid: "PlayerInfoView", itemId: "ItemCommonTips", dungeonInvite: "已发送申请" };
  const links = rowsOf<{ message: string }>("info_message_id").flatMap(([id, { message }]) =>
    [...message.matchAll(/param="([^"]+)"/g)].map((match) => [id, match[1]!] as const),
  );
  const kinds = new Map(links.map(([id, param]) => [param, id]));
  expect(kinds.size).toBeGreaterThan(3);
  const { uid } = game.player;
  for (const [param, id] of kinds) {
    const [kind, value] = param.split(/[:,]/) as [string, string];
    const row = kind === "jumpView" && TableManager.Instance.getTable(TableConfig.INFO_JUMP, Number(value));
    const end = await read(id, { uid, itemId: 101000, team: { teamId: 1005 } }, param);
    expect([param, end]).toEqual([param, row ? PLACES[row.funName] : ends[kind]]);
  }
  const invitation = [...kinds].find(([param]) => param.startsWith("dungeonInvite"))!;
  const invite = (teamId: number) => read(invitation[1], { team: { teamId } }, invitation[0]);
  await game.beginAs("veteran");
  expect(await invite(99999)).toBe("该队伍已解散");
  await setPhase("over");
  expect(await invite(1005)).toBe("当前不在组队阶段");
  await game.beginAs("newcomer");
  expect(await invite(1005)).toBe("地宫探宝在等级达到100级且开服12天后开启");
});
