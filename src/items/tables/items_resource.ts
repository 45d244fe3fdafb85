/*
 * Lists the ways to obtain items, with the text the sources list shows and the jump each leads to.
 * Items don't name these rows by id: their `source` holds jump ids, and the items test looks for a
 * row here with that `jumpId`. A new source in the catalogue therefore needs a row here too.
 */
import { table } from "#content/table";

/** A way to obtain items, as the sources list shows it. */
export interface ItemSourceRow {
  title: string;
  desc: string;
  /** 1 for recommended ones. */
  recommend?: number;
  /** A row of the jump table; absent when the way isn't open yet. */
  jumpId?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    items_resource: ItemSourceRow;
  }
}

/**
 * Recommended ways may lack a jump, as 4 to 7 do.
 */
const way = (title: string, desc: string, jumpId?: number): ItemSourceRow => ({ title, desc, recommend: 1, jumpId });
/**
 * Here the jump is required. The ids of these rows are 200 plus the jump, so 226 leads to jump 26;
 * the recommended ones don't keep to this, as 8 leads to 13.
 */
const other = (title: string, desc: string, jumpId: number): ItemSourceRow => ({ title, desc, jumpId });

export default table<ItemSourceRow>("items_resource", {
  1: way("一统天下", "攻克关卡，获得大量资源", 1),
  2: way("攻城略地", "掠夺其他主公的城池", 2),
  3: way("群雄争霸", "与各路主公一较高下", 3),
  4: way("挂机", "离线也能获得收益"),
  5: way("武将升星", "提升星级时获得奖励"),
  6: way("点将台", "招揽武将时获得"),
  7: way("政务", "处理政务时获得"),
  8: way("任务", "完成日常任务获得", 13),
  100: way("活动", "参与限时活动获得", 9),
  206: other("宝物", "提升宝物时获得", 6),
  207: other("征收赋税", "离线也能积累收益", 7),
  208: other("黑市", "在黑市中购买", 8),
  210: other("签到", "每日签到领取", 10),
  211: other("矿区", "采集或争夺矿点", 11),
  218: other("驯马场", "用套马索捕获坐骑", 18),
  219: other("草场巡视", "派坐骑巡视草场", 19),
  221: other("坐骑培养", "放生传说坐骑", 21),
  222: other("将印", "强化将印时获得", 22),
  223: other("锻造", "击鼓锻造，出售多余的神兵", 23),
  226: other("鉴宝", "用鉴宝石鉴别宝物", 26),
  227: other("战法研究", "用战法残页研究战法", 27),
  229: other("防守闯关", "守住城池，领取过关奖励", 29),
  230: other("演武", "参加沙场演武", 30),
  231: other("名将试炼", "挑战历代名将", 31),
  232: other("蛮族入侵", "击退入侵的蛮族", 32),
  233: other("点将", "用求贤令招揽武将", 33),
  244: other("地宫探宝", "与队友一同探索地宫", 44),
  245: other("游历", "游历四方，寻访各地珍宝", 45),
  247: other("军团商店", "用军团贡献兑换", 47),
});
