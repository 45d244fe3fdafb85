import { table } from "#content/table";

/** When a feature opens, and what happens then. Conditions that are absent don't apply. */
export interface LockRow {
  /** Features that open together are announced in this order. */
  id: number;
  /** The player's level. */
  unlockCondition?: number;
  /** The place in the chain of main missions. */
  unlockMission?: number;
  /** The server's day. */
  unlockWorldDay?: number;
  /** System-open guide; starts after the notice, or at once without one. */
  guide?: number;
  /** Text and icon of the unlock notice. */
  preViewDesc?: string;
  preViewIcon?: string;
  /** Jump-table id of a screen that opens by itself. */
  showView?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    lock_lv: LockRow;
  }
}

type Rule = Omit<LockRow, "id">;

const always: Rule = {};
const never: Rule = { unlockCondition: 9999 };
const level = (unlockCondition: number, unlockWorldDay?: number): Rule => ({ unlockCondition, unlockWorldDay });
const mission = (unlockMission: number, unlockWorldDay?: number): Rule => ({ unlockMission, unlockWorldDay });
const notice = (preViewDesc: string, guide?: number): Rule => ({ preViewDesc, guide });

/** In the order of their announcement. */
const RULES: [code: string, ...rules: Rule[]][] = [
  ["DJ", level(1), { guide: 1 }],
  ["YJ", level(1)],
  ["WJ", level(1), notice("武将已可培养，提升星级让队伍更加强大！", 30)],
  ["LB", level(1), { guide: 3 }],
  ["YTTX", mission(4), notice("征战天下，攻克城池获取丰厚奖励！", 5)],
  ["DZT", mission(8), { guide: 6 }],
  ["WT", mission(12), { guide: 8 }],
  ["GCLD", always, notice("攻打其他主公的城池，掠夺资源！", 9)],
  ["RCRW", always, notice("完成日常任务，领取活跃奖励！", 10)],
  ["HD", level(10)],
  ["ZXRW", level(1)],
  ["TJ", level(1)],
  ["HY", always],
  ["LT", level(14)],
  ["SD", level(8)],
  ["GJ", mission(46), notice("征收赋税已开启，离线也能获得收益！", 11)],
  ["KQ", mission(60), notice("派遣矿工采集资源，还可抢夺他人矿点！", 12)],
  ["JY", mission(30), notice("培养将印，为全体武将提升属性！", 18)],
  ["JS", mission(73), notice("解锁并训练新的兵种，壮大你的军队！", 14)],
  ["CF", mission(73)],
  ["QXZB", level(80, 7), notice("群雄争霸开启，与各路主公一较高下！")],
  ["LEGION", level(14), notice("加入军团，与盟友并肩作战！", 17)],
  ["TALENT", mission(100), notice("领悟天赋，激发武将潜能！", 26)],
  ["HORSE", mission(160, 3), notice("驯服名驹，随武将驰骋沙场！", 19)],
  ["ZZ", mission(4)],
  ["CHECKIN", level(12)],
  ["BW", level(80, 7), notice("收集宝物，获得强大的属性加成！", 23)],
  ["ZF", mission(174, 5), notice("研究战法，运筹帷幄决胜千里！", 28)],
  ["SWJG", mission(130), notice("守卫剑阁，抵御一波又一波的敌军！", 29)],
  ["YW", level(60), notice("沙场演武开启，每周争夺演武排名！", 33)],
  ["MJSL", level(45), notice("挑战名将，赢取名将试炼奖励！", 34)],
  ["MZRQ", level(50), notice("蛮族入侵，率军迎击获取伤害奖励！", 35)],
  ["YL", level(31), notice("游历四方，寻访各地珍宝！", 36)],
  ["TJZR", level(12), notice("参考合适的武将阵容搭配进行培养，事半功倍！", 38)],
  ["BFSL", never, notice("挑战兵法试炼，逐层领取奖励！")],
  ["LD", mission(30)],
  ["LL", mission(60)],
  ["ZCRW", always],
  ["RANK", always],
  ["YQ", always],
  ["BHHM", always],
  ["ZS", level(30)],
  ["GeneralFrame", level(30)],
  ["SB", level(1)],
  ["SBJL", level(10)],
  ["SBXL", level(10)],
  ["IMPERIAL_SEAL", level(20)],
  ["JYMK", level(80, 6)],
  ["ZQXL", level(90, 10)],
  ["ZQJX", level(100, 12)],
  ["JBP", level(20)],
  ["YZ", level(25)],
  ["XSTZ", level(25)],
  ["JTJS", level(14)],
  ["LEGION_BRAWL", level(76, 6)],
  ["DGTB", level(100, 12)],
  ["MXCB", level(3)],
  ["DB", level(10)],
  ["DBDB", level(20)],
  ["PJZJ", level(20)],
  ["BLXM", mission(160, 3)],
  ["FJGS", level(20)],
  ["CQHD", level(20)],
  ["BLCB", level(20)],
  ["MSXF", level(20)],
  ["LYTB", level(80, 7)],
  ["SPYW", mission(174, 5)],
  ["HUODONG", level(10)],
  ["FL", level(8)],
  ["GNYL", level(5)],
  ["ZHZS", level(6)],
  ["XRLB", level(5), { showView: 14 }],
  ["CZLB", level(10), { showView: 15 }],
  ["SCLB", level(3)],
  ["XSTSLB", level(12)],
  ["YK", level(8)],
  ["YKZSK", level(8)],
  ["JRTQK", level(10)],
  ["JSCZLB", level(10)],
  ["DJTCZLB", level(20)],
  ["ZGTSLB", level(30)],
  ["ZXCZLB", level(15)],
  ["CZHKLB", level(10)],
  ["ZXLB", level(10)],
  ["XSLY", level(10)],
  ["SGL", level(15)],
  ["SGLLB", never],
  ["LC", level(10)],
  ["MRJL", level(8)],
  ["MRQD", level(8)],
  ["MRCZ", level(10)],
  ["DQFB", level(10)],
  ["TFYB", level(25)],
  ["CZ", level(10)],
  ["ZY", level(10)],
  ["GG", level(1)],
  ["ACTIVITY_ADVERTISEMENT", level(10)],
  ["QFLT", never],
  ["DYSZ", level(10)],
];

const rows = RULES.map(([code, ...rules], index): [string, LockRow] => {
  const row: LockRow = Object.assign({ id: index + 1 }, ...rules);
  if (row.preViewDesc) row.preViewIcon = `icon_func_${code.toLowerCase()}`;
  return [code, row];
});

export default table("lock_lv", Object.fromEntries(rows));
