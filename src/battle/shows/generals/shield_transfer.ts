import { parseObject } from "#core/data/json";
import type { FightObject } from "../../objects/fight_object";
import { BattleEffectManager } from "../battle_effect_manager";

export const TP1_SPEC_KEY = "shield_trans";
export const ZD_HD = "tx_jn_hd_qiu_zd";

/** A shield flies from one object to another. The object layer shows it too, when the general who sends it has fallen. */
export function showShieldTransfer(args: string, objects: { getObjByFid(fid: number): FightObject | undefined } | undefined): void {
  const ids = parseObject(args);
  const [from, to] = Array.isArray(ids) ? ids.map((id: number) => objects?.getObjByFid(id)) : [];
  if (from && to && !to.isDie) BattleEffectManager.ins.onObjShoot2Target(from, to, ZD_HD, true);
}
