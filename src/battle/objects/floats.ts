/* Which number or word rises above an object that is hurt or healed. */
import type { Vec2 } from "#engine/scene/geometry";
import { BasicPto } from "#player/basic_pto";
import { FloatType, HurtFromType, HurtType, MechanismType, MechFontKeys } from "../battle_const";
import type { HurtCmd } from "../commands";
import { BattleFloatTipsLayer } from "../shows/battle_float_tips_layer";

function wordOf({ invin, mecha = 0 }: HurtCmd): MechFontKeys | undefined {
  // The first match wins, so `invin` hides whatever `mecha` holds.
  if (invin) return MechFontKeys.MS;
  // With `JY_EXCAPE` also set, this word is dropped, but the hit can still count as a miss below.
  if (mecha & MechanismType.JY && !(mecha & MechanismType.JY_EXCAPE)) return MechFontKeys.JY;
  return mecha & MechanismType.MISS ? MechFontKeys.SB : undefined;
}

/** The hits that float with a word, even for a player who hides the numbers. */
function specialOf({ mecha = 0, dfrom }: HurtCmd): [FloatType, MechFontKeys] | undefined {
  // Tested before the source of the hit, so a critical strike back floats as critical.
  if (mecha & MechanismType.CRIT) return [FloatType.Crit, MechFontKeys.BJ];
  if (dfrom === HurtFromType.STRIKE_BACK) return [FloatType.StrikeBack, MechFontKeys.FJ];
  return dfrom === HurtFromType.ADDITION ? [FloatType.Addition, MechFontKeys.ZJ] : undefined;
}

export function floatHurt(cmd: HurtCmd, at: Vec2, small: boolean, own: boolean): void {
  const layer = BattleFloatTipsLayer.ins;
  if (!layer) return;
  const word = wordOf(cmd);
  // A word replaces all numbers of the hit, and comes before the player's setting is asked.
  if (word) return layer.mechFloat(word, at, small);
  // Also drops the shield's number when the hit itself is zero, missing or too small.
  if (!cmd.val || cmd.val < layer.minFloatValue) return;
  const special = specialOf(cmd);
  if (special) layer.hurtFloat(special[0], `${special[1]}${cmd.val}`, at, small, own);
  // Has to follow the special float, which ignores this setting; the plain and shield numbers
  // below obey it.
  if (BasicPto.isHideHurtFloat) return;
  if (!special) layer.hurtFloat(cmd.dtype === HurtType.REAL ? FloatType.Real : FloatType.Normal, `${cmd.val}`, at, small, own);
  if (cmd.shieldVal) layer.hurtFloat(FloatType.Sheild, `${cmd.shieldVal}`, at, small);
}

export function floatRecover(value: number, at: Vec2, small: boolean): void {
  const layer = BattleFloatTipsLayer.ins;
  // A value equal to the minimum still floats.
  if (layer && value >= layer.minFloatValue && !BasicPto.isHideHurtFloat) layer.hurtFloat(FloatType.Recover, `${value}`, at, small);
}
