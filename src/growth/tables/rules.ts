/*
 * Supplies the rule texts of the growth pages, grouped under their TextConfig entries. Times,
 * limits and costs are read from the tables that hold them, so a number changed there changes the
 * text as well.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc as help } from "#legion/tables/legion_help_misc";
import { misc as forge } from "../forge/tables/magic_box_misc";
import { misc as seals } from "../seals/tables/print";
import { misc as research } from "../tactics/tables/zhanfa";

/**
 * Takes the amount of the first entry in drawCost: { 103006: 20 } gives 20. A second resource
 * would not appear in the text.
 */
const [pages] = Object.values(research.drawCost);
/**
 * The guarantee's count is a key of the rule, hence the string "80".
 */
const [guarantee] = Object.keys(research.guaranteeRule);

export default rules({
  [TextConfig.BOX_LV]: [
    "出售神兵可获得金钱，金钱用于升级锻造台。",
    `升级需要时间，每枚加速令可缩短${forge.speedUpTime / 60}分钟。`,
    `锻造台达到${help.helpGrade}级后，升级时可请军团成员协助加速。`,
  ],
  [TextConfig.TALENT]: [
    "消耗天赋石可领悟随机品质的天赋，装备后为对应职业的武将提升属性。",
    "领悟次数越多，层数越高，天赋的等级也越高。",
    "消耗潜能玉石可提升潜能，潜能越高，天赋的品质越好。",
    "同一职业的天赋均达到指定品质后，解锁天赋技能。",
    "不需要的天赋可以出售，获得金钱。",
  ],
  [TextConfig.PRINT]: [
    "将印的属性对全体武将生效。",
    "将印拥有基础属性与特殊属性。",
    "消耗陨铁可提升将印等级，增加基础属性。",
    "消耗玉髓可提升将印品阶，增加基础属性与特殊属性。",
  ],
  [TextConfig.SEAL_RUNE]: [
    "消耗金钱与陨铁进行铭刻，可获得随机属性；锁定属性可防止变更，但会增加消耗。",
    "每个职业单独铭刻，属性对该职业上阵的武将生效。",
    `每次铭刻还会提升将印的基础属性，最多${seals.runeTimesMax}次。`,
  ],
  [TextConfig.ZHANFA]: [
    "收集战法碎片可激活、升级战法，为对应职业的武将提升属性。",
    "每个职业可上阵一种战法，上阵效果在战斗中自动生效。",
    "同一职业的战法总等级达到要求后，激活套装属性。",
  ],
  [TextConfig.ZHANFA_DRAW]: [
    `每次研究消耗${pages}张战法残页，随机获得战法碎片。`,
    `每日可免费研究${research.dailyFreeCnt}次。`,
    `最多研究${guarantee}次，必定出现红色战法。`,
  ],
});
