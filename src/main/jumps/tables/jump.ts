import { table } from "#content/table";

/** A screen that data rows name by number. */
export interface JumpRow {
  /** The opener of `JumpViewUtils`. */
  funName: string;
  /** The unlock code that greys the row in lists of sources. */
  openId?: string;
  /** Guides that start on the opened screen. */
  guideIds?: number[];
  /** A frame of "common/atlas/array". */
  Icon: string;
  desc?: string;
  /** 1 when the list that jumped stays open. */
  isStayView?: number;
}

/** A screen that the app's launch parameters name. */
export interface LaunchJumpRow {
  funName: string;
  openId?: string;
  desc?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    jump: JumpRow;
    launch_jump: LaunchJumpRow;
  }
}

type Options = Pick<JumpRow, "openId" | "guideIds" | "isStayView">;

const jumps: [id: number, funName: string, desc?: string, options?: Options][] = [
  [1, "gotoPass", "通关一统天下关卡", { openId: "YTTX", guideIds: [28, 29] }],
  [2, "goToCapture", "挑战攻城掠地", { openId: "GCLD" }],
  [3, "goToPvpMatch", "挑战群雄争霸", { openId: "QXZB" }],
  [4, "goToBuilding", "建筑", { openId: "JS", isStayView: 1 }],
  [5, "gotoGeneral", "武将", { openId: "DJ", guideIds: [6] }],
  [6, "gotoTreasure", "提升宝物", { openId: "BW" }],
  [7, "gotoPassOnhook", "征收赋税", { openId: "GJ", guideIds: [27], isStayView: 1 }],
  [8, "gotoShop", "黑市购买", { openId: "SD" }],
  [9, "gotoActivity", "购买超值礼包", { openId: "HD" }],
  [10, "gotoSign", "签到", { openId: "CHECKIN" }],
  [11, "gotoMine", "参与矿区争夺", { openId: "KQ" }],
  [12, "gotoBoxLv", "提升锻造台", { openId: "DJ", guideIds: [20, 21, 22] }],
  [13, "gotoMission", "日常任务获得", { openId: "RCRW" }],
  [14, "gotoNewPeople"],
  [15, "gotoCZGift"],
  [16, "gotoMonthCard"],
  [17, "gotoZsCard"],
  [18, "gotoHorseCatch", "驯马场捕获"],
  [19, "gotoHorseOnhook", "草场巡视领取", { guideIds: [118] }],
  [20, "gotoTrial", "挑战兵法试炼"],
  [21, "gotoHorseStrength", "坐骑培养", { openId: "HORSE" }],
  [22, "gotoPrintUp", "强化将印", { openId: "JY" }],
  [23, "gotoForge", "获取神兵", { guideIds: [14] }],
  [24, "gotoTalent", "天赋培养", { openId: "TALENT", guideIds: [79] }],
  [25, "gotoGift", undefined, { openId: "XSTSLB" }],
  [26, "gotoTreasureRecruit", "鉴宝获得", { openId: "BW", guideIds: [119] }],
  [27, "gotoZhanFa", "战法研究", { openId: "ZF", guideIds: [85] }],
  [28, "gotoLegionRedPack"],
  [29, "gotoDefense", "防守闯关", { openId: "SWJG", guideIds: [95] }],
  [30, "gotoManeuver", "演武挑战", { openId: "YW", guideIds: [91] }],
  [31, "gotoTrialMJ", "挑战名将", { openId: "MJSL", guideIds: [93] }],
  [32, "gotoAlienInvade", "讨伐蛮族", { openId: "MZRQ", guideIds: [94] }],
  [33, "goToRecurit", "进入点将台", { guideIds: [2] }],
  [34, "gotoLegionBrawl", undefined, { openId: "LEGION_BRAWL" }],
  [44, "gotoDungeon", "参与地宫探宝"],
  [45, "gotoAdventure", "游历四方", { openId: "YL", guideIds: [109] }],
  [46, "gotoQuickHook", undefined, { openId: "GJ", isStayView: 1 }],
  [47, "gotoLegionShop", "贡献兑换"],
  [48, "gotoPassRank", undefined, { openId: "RANK", isStayView: 1 }],
];

const launches: [name: string, options?: Omit<LaunchJumpRow, "funName">][] = [
  ["DBDB", { openId: "DBDB", desc: "启动后跳转到活动" }],
  ["BLCB"],
  ["QF"],
  ["DB"],
  ["SWJG", { openId: "SWJG" }],
  ["TFYZ"],
  ["YW", { openId: "YW" }],
  ["MJSL", { openId: "MJSL" }],
  ["MZRQ", { openId: "MZRQ" }],
  ["QXZB", { openId: "QXZB" }],
  ["WK", { openId: "KQ" }],
  ["DGTB"],
];

export default [
  table<JumpRow>(
    "jump",
    Object.fromEntries(
      jumps.map(([id, funName, desc, options]): [number, JumpRow] => [id, { funName, Icon: `icon_jump_${id}`, desc, ...options }]),
    ),
  ),
  table<LaunchJumpRow>(
    "launch_jump",
    Object.fromEntries(
      launches.map(([name, options], i): [number, LaunchJumpRow] => [1001 + i, { funName: `launchOpen${name}`, ...options }]),
    ),
  ),
];
