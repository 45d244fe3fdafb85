/*
 * Supplies the help text of the battle statistics: the colour legend, then what damage counts.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";

export default rules({
  [TextConfig.BATTLE_STATISC]: [
    "红色：造成的伤害\n蓝色：承受的伤害\n绿色：治疗\n灰色：护盾（蓝色旁为吸收的伤害，绿色旁为获得的护盾）",
    "伤害仅统计武将对武将的部分，士兵与城防不计入。",
  ].join("\n"),
});
