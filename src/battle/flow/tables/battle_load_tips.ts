import { table } from "#content/table";

declare module "#core/data/table_manager" {
  interface TableRows {
    /** Advice for players from one level to another, both included. */
    battle_load_tips: { minLv: number; maxLv: number; tips: string };
  }
}

const TOP = 999;

const advice: [minLv: number, maxLv: number, tips: string][] = [
  [1, 15, "点击战场下方的空地即可派出武将，长按可连续派兵"],
  [1, 15, "盾将在前抵挡伤害，弓将与扇将在后方才能安心输出"],
  [1, 30, "武将怒气蓄满后会自动施放技能"],
  [1, 30, "战力不足时，不妨回城锻造更好的神兵"],
  [1, TOP, "摧毁敌方中军大营即可获得一星"],
  [1, TOP, "城墙挡得住去路，挡不住弓箭，留意墙后的防御塔"],
  [10, TOP, "同阵营的武将一同上阵，可激活阵容光环"],
  [10, TOP, "士兵可以替武将吸引防御塔的火力"],
  [16, TOP, "战斗统计会告诉你，哪位武将最值得培养"],
  [16, TOP, "为武将升星，可解锁更强的技能效果"],
  [25, TOP, "冰井台会冻结来犯之敌，炼狱塔则越烧越旺"],
  [25, TOP, "合理布置城墙与防御塔，城池才能固若金汤"],
  [30, TOP, "加入军团，与盟友一同讨伐强敌"],
  [80, TOP, "将印铭刻可以存在多条相同类型的属性"],
];

export default table("battle_load_tips", Object.fromEntries(advice.map(([minLv, maxLv, tips], i) => [i + 1, { minLv, maxLv, tips }])));
